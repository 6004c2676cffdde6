#include "ui/dialogs/ExecutionCheck.h"

#include "base/ports/Loop.h"
#include "model/FXDataModel.h"
#include "model/account/Account.h"
#include "model/order/Order.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"

namespace ui {

namespace {

bool isIn(const model::Table* table, std::string_view field, const std::string& id) {
    return table && !id.empty() && table->findRow(field, id);
}

}  // namespace

void ExecutionCheck::add(const model::Order& order) {
    // Where trades net, an order may only have closed others.
    const auto& account = order.account();
    if (!order.isOpeningOrder() || order.isNetQuantity() || !account || account->getString("hedging") != "Y")
        return;
    mOrders.push_back({order.orderId(), order.tradeId(), order.currency()});
    wait();
}

void ExecutionCheck::wait() {
    mTimer = mSession.dataModel().loop().after(patience, [this] { look(); });
}

bool ExecutionCheck::isFilled(const Entry& order) const {
    const auto& model = mSession.dataModel();
    return isIn(model.openPositions(), "tradeId", order.tradeId) ||
           isIn(model.openPositions(), "openOrderId", order.orderId) ||
           isIn(model.closedPositions(), "tradeId", order.tradeId);
}

void ExecutionCheck::look() {
    const auto& model = mSession.dataModel();
    const bool isKnown = mSession.tradingChannelStatus() == net::TransportStatus::Initialized &&
                         model.openPositions()->status() == model::TableStatus::Ready &&
                         model.closedPositions()->status() == model::TableStatus::Ready;
    if (!isKnown) return wait();
    for (const auto& order : std::exchange(mOrders, {})) {
        if (!isFilled(order)) mTell(order.symbol);
    }
}

}  // namespace ui

#include "net/session/remote/RemoteCommandFactory.h"

#include <utility>

#include "base/Base64.h"
#include "base/Digests.h"
#include "model/FXDataModel.h"
#include "model/history/CommandHistoryRegistry.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"
#include "net/session/TradingCommand.h"

namespace net {

using model::CommandType;
using model::MarketSide;

namespace {

MarketSide sideOfRow(const model::Row& row) { return row.getBoolean("isBuy") ? MarketSide::BUY : MarketSide::SELL; }

bool isPositionRow(const model::Row& row) { return row.table().type() == model::TableType::OpenPositions; }

std::string idOfRow(const model::Row& row) { return row.getString(isPositionRow(row) ? "tradeId" : "orderId"); }

// By the row's own link. A search by trade id could find the entry order itself, or an order of another row.
std::string stopLimitOrderId(const model::Row& row, bool isStop) {
    return row.getObject(isStop ? "stopOrderId" : "limitOrderId").toText();
}

}  // namespace

void RemoteCommandFactory::release(const model::FXDataModel& dataModel) {
    if (mDataModel == &dataModel) mDataModel = nullptr;
}

ICommandFactory::Command RemoteCommandFactory::makeCommand(Request request, CommandType type) {
    return request ? std::make_shared<TradingCommand>(std::move(request), type) : nullptr;
}

ICommandFactory::Command RemoteCommandFactory::makeRecorded(
    Request request, CommandType type,
    const std::function<void(model::CommandHistoryRegistry&, const Command&)>& record) const {
    auto command = mDataModel ? makeCommand(std::move(request), type) : nullptr;
    if (command) record(*mDataModel->commandRegistry(), command);
    return command;
}

std::shared_ptr<model::Offer> RemoteCommandFactory::findOffer(std::string_view symbol) const {
    return mDataModel && !symbol.empty() ? mDataModel->mainGroup().get<model::OffersTable>()->findOffer(symbol)
                                         : nullptr;
}

model::RowRef RemoteCommandFactory::findOrder(std::string_view orderId) const {
    return mDataModel && !orderId.empty() ? mDataModel->orders()->findRow("orderId", orderId) : nullptr;
}

bool RemoteCommandFactory::isAboveMarket(const model::Offer& offer, MarketSide side, double rate) {
    return rate > (side == MarketSide::BUY ? offer.buy() : offer.sell());
}

std::string RemoteCommandFactory::passwordDigest(std::string_view password) {
    return base::toHex(base::md2(password));
}

std::string RemoteCommandFactory::pinDigest(std::string_view pin) { return base::toBase64(base::md5(pin)); }

ICommandFactory::Command RemoteCommandFactory::openTrade(const MarketOrderTerms& terms) {
    const auto offer = findOffer(terms.symbol);
    if (!offer) return nullptr;
    return makeRecorded(writeOpenTrade(terms, *offer), CommandType::OpenTrade, [&](auto& log, auto& command) {
        log.addCreateMarketOrderRecord(command, terms.rate, terms.symbol, terms.side, terms.amount, terms.accountId,
                                       terms.marketRange, terms.execution, terms.timeInForce);
    });
}

ICommandFactory::Command RemoteCommandFactory::closeTrade(const CloseTradeTerms& terms) {
    const auto position = mDataModel ? mDataModel->openPositions()->findRow("tradeId", terms.tradeId) : nullptr;
    if (!position) return nullptr;
    const auto symbol = position->getString("currency");
    const auto side = opposite(sideOfRow(*position));
    auto priced = terms;
    priced.rate = marketPrice(symbol, side, terms.rate, terms.marketRange, terms.execution);
    return makeRecorded(writeCloseTrade(priced, *position, side), CommandType::CloseTrade,
                        [&](auto& log, auto& command) {
                            log.addClosePositionRecord(command, priced.rate, symbol, side, terms.amount,
                                                       position->getString("accountId"));
                        });
}

ICommandFactory::Command RemoteCommandFactory::createEntryOrder(const EntryOrderTerms& terms) {
    const auto offer = findOffer(terms.symbol);
    if (!offer) return nullptr;
    return makeRecorded(writeEntryOrder(terms, *offer), CommandType::CreateEntry, [&](auto& log, auto& command) {
        log.addCreateEntryOrderRecord(command, terms.rate, terms.symbol, terms.side, terms.amount, terms.accountId,
                                      terms.timeInForce);
    });
}

ICommandFactory::Command RemoteCommandFactory::changeStopLimit(const StopLimitTerms& terms) {
    const auto& row = terms.row;
    if (!row) return nullptr;
    const auto record = [&](model::CommandHistoryRegistry& log, const Command& command) {
        log.addStopLimitChangedRecord(command, isPositionRow(*row), terms.isStop, idOfRow(*row), terms.rate,
                                      row->getString("currency"));
    };
    const auto orderId = stopLimitOrderId(*row, terms.isStop);
    if (orderId.empty()) {
        const auto side = opposite(sideOfRow(*row));
        const std::int32_t waitingSide = terms.isStop == (side == MarketSide::BUY) ? 1 : -1;
        return makeRecorded(writeStopLimit(terms, side, waitingSide), CommandType::CreateStopLimit, record);
    }
    const auto order = findOrder(orderId);
    if (!order) return nullptr;
    return makeRecorded(
        writeChangeOrder(
            {.order = order, .rate = terms.rate, .pegType = terms.pegType, .trailingStep = terms.trailingStep}),
        CommandType::ChangeOrder, record);
}

ICommandFactory::Command RemoteCommandFactory::deleteStopLimit(const model::RowRef& row, bool isStop) {
    const auto order = row ? findOrder(stopLimitOrderId(*row, isStop)) : nullptr;
    if (!order) return nullptr;
    return makeRecorded(writeDeleteOrder(*order), CommandType::DeleteOrder, [&](auto& log, auto& command) {
        log.addStopLimitDeletedRecord(command, isPositionRow(*row), isStop, idOfRow(*row));
    });
}

ICommandFactory::Command RemoteCommandFactory::createChangeRateCommand(const OrderRateTerms& terms) {
    return makeCommand(writeChangeOrder(terms), CommandType::ChangeOrder);
}

ICommandFactory::Command RemoteCommandFactory::changeOrderRate(const OrderRateTerms& terms) {
    const auto& order = terms.order;
    auto command = order && mDataModel ? createChangeRateCommand(terms) : nullptr;
    if (!command) return nullptr;
    auto& log = *mDataModel->commandRegistry();
    const auto symbol = order->getString("currency");
    if (order->getBoolean("isNetQuantity")) {
        log.addNetPositionOrderRecord(command, order->getString("accountId"), terms.rate, symbol, false);
    } else {
        log.addEntryOrderChangedRecord(command, order->getString("orderId"), terms.rate, symbol, terms.amount,
                                       order);
    }
    return command;
}

ICommandFactory::Command RemoteCommandFactory::deleteOrder(const model::RowRef& order) {
    if (!order) return nullptr;
    return makeRecorded(writeDeleteOrder(*order), CommandType::DeleteOrder, [&](auto& log, auto& command) {
        log.addRemovedOrderRecord(command, order->getNumber("rate"), order->getString("currency"),
                                  sideOfRow(*order), order->getInt("lot"), order->getString("accountId"),
                                  order->getString("type"), order);
    });
}

ICommandFactory::Command RemoteCommandFactory::createNetCloseOrder(const NetCloseOrderTerms& terms) {
    const auto offer = findOffer(terms.symbol);
    if (!offer) return nullptr;
    return makeRecorded(writeNetClose(terms, *offer), CommandType::CreateNetCloseOrder,
                        [&](auto& log, auto& command) {
                            log.addCloseAllPositionsRecord(command, terms.accountId, terms.rate, terms.symbol);
                        });
}

ICommandFactory::Command RemoteCommandFactory::createNetEntryOrder(const NetEntryOrderTerms& terms) {
    const auto offer = findOffer(terms.symbol);
    if (!offer) return nullptr;
    return makeRecorded(writeNetEntry(terms, *offer), CommandType::CreateNetEntryOrder,
                        [&](auto& log, auto& command) {
                            log.addNetPositionOrderRecord(command, terms.accountId, terms.rate, terms.symbol, true);
                        });
}

ICommandFactory::Command RemoteCommandFactory::addOrderToOCO(std::string_view orderId, std::int32_t ocoId) {
    return makeRecorded(writeAddToOCO(orderId, ocoId), CommandType::AddToOCO,
                        [&](auto& log, auto& command) { log.addAddToOCORecord(command, orderId, ocoId); });
}

ICommandFactory::Command RemoteCommandFactory::removeOrderFromOCO(std::string_view orderId, std::int32_t ocoId) {
    return makeRecorded(writeRemoveFromOCO(orderId, ocoId), CommandType::RemoveFromOCO,
                        [&](auto& log, auto& command) { log.addRemoveFromOCORecord(command, orderId); });
}

}  // namespace net

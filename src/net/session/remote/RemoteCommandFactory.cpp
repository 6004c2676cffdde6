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

ICommandFactory::Command RemoteCommandFactory::closeTrade(std::string_view tradeId, double rate,
                                                          std::int32_t amount, double marketRange,
                                                          model::ExecutionType execution,
                                                          model::TimeInForceType timeInForce) {
    const auto position = mDataModel ? mDataModel->openPositions()->findRow("tradeId", tradeId) : nullptr;
    if (!position) return nullptr;
    const auto symbol = position->getString("currency");
    const auto side = opposite(sideOfRow(*position));
    const Closing closing{
        side, marketPrice(symbol, side, rate, marketRange, execution), amount, marketRange, execution, timeInForce};
    return makeRecorded(writeCloseTrade(*position, closing), CommandType::CloseTrade,
                        [&](auto& log, auto& command) {
                            log.addClosePositionRecord(command, closing.price, symbol, side, amount,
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

ICommandFactory::Command RemoteCommandFactory::changeStopLimit(const model::RowRef& row, bool isStop, double rate,
                                                               std::int32_t pegType, std::int32_t trailingStep) {
    if (!row) return nullptr;
    const auto record = [&](model::CommandHistoryRegistry& log, const Command& command) {
        log.addStopLimitChangedRecord(command, isPositionRow(*row), isStop, idOfRow(*row), rate,
                                      row->getString("currency"));
    };
    const Rate terms{rate, pegType, trailingStep};
    const auto orderId = stopLimitOrderId(*row, isStop);
    if (orderId.empty()) {
        const auto side = opposite(sideOfRow(*row));
        const std::int32_t waitingSide = isStop == (side == MarketSide::BUY) ? 1 : -1;
        return makeRecorded(writeStopLimit(*row, side, waitingSide, terms), CommandType::CreateStopLimit, record);
    }
    const auto order = findOrder(orderId);
    return order ? makeRecorded(writeChangeOrder(*order, 0, terms), CommandType::ChangeOrder, record) : nullptr;
}

ICommandFactory::Command RemoteCommandFactory::deleteStopLimit(const model::RowRef& row, bool isStop) {
    const auto order = row ? findOrder(stopLimitOrderId(*row, isStop)) : nullptr;
    if (!order) return nullptr;
    return makeRecorded(writeDeleteOrder(*order), CommandType::DeleteOrder, [&](auto& log, auto& command) {
        log.addStopLimitDeletedRecord(command, isPositionRow(*row), isStop, idOfRow(*row));
    });
}

ICommandFactory::Command RemoteCommandFactory::createChangeRateCommand(const model::Row& order, double rate,
                                                                       std::int32_t pegType, std::int32_t amount,
                                                                       std::int32_t trailingStep) {
    return makeCommand(writeChangeOrder(order, amount, {rate, pegType, trailingStep}), CommandType::ChangeOrder);
}

ICommandFactory::Command RemoteCommandFactory::changeOrderRate(const model::RowRef& order, double rate,
                                                               std::int32_t pegType, std::int32_t amount,
                                                               std::int32_t trailingStep) {
    auto command =
        order && mDataModel ? createChangeRateCommand(*order, rate, pegType, amount, trailingStep) : nullptr;
    if (!command) return nullptr;
    auto& log = *mDataModel->commandRegistry();
    const auto symbol = order->getString("currency");
    if (order->getBoolean("isNetQuantity")) {
        log.addNetPositionOrderRecord(command, order->getString("accountId"), rate, symbol, false);
    } else {
        log.addEntryOrderChangedRecord(command, order->getString("orderId"), rate, symbol, amount, order);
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

ICommandFactory::Command RemoteCommandFactory::createNetCloseOrder(std::string_view accountId,
                                                                   std::string_view symbol, MarketSide closingSide,
                                                                   double rate, model::ExecutionType execution,
                                                                   double marketRange, model::TimeInForceType) {
    const auto offer = findOffer(symbol);
    if (!offer) return nullptr;
    return makeRecorded(writeNetClose({accountId, *offer, closingSide, rate}, execution, marketRange),
                        CommandType::CreateNetCloseOrder, [&](auto& log, auto& command) {
                            log.addCloseAllPositionsRecord(command, accountId, rate, symbol);
                        });
}

ICommandFactory::Command RemoteCommandFactory::createNetEntryOrder(std::string_view accountId,
                                                                   std::string_view symbol, MarketSide side,
                                                                   double rate, model::CloseOrderType kind,
                                                                   std::int32_t trailingStep) {
    const auto offer = findOffer(symbol);
    if (!offer) return nullptr;
    return makeRecorded(
        writeNetEntry({accountId, *offer, side, rate}, kind, trailingStep), CommandType::CreateNetEntryOrder,
        [&](auto& log, auto& command) { log.addNetPositionOrderRecord(command, accountId, rate, symbol, true); });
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

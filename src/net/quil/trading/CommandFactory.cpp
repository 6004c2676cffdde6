/*
 * Turns what a trader wants into commands by filling a TradingRequest with named text parameters
 * and wrapping it through createCommand. Many builders first look up an offer, position or order
 * in the session's tables and return null when it is missing, so a caller must test the result.
 * Nothing is sent from here, and log records are added when a command is built, so a command that
 * fails later has its record all the same. The helpers at the top hold the shared rules for rates,
 * pegs and trailing steps, while the ELS and contingency methods alter requests that were built
 * before.
 */
#include "net/quil/trading/CommandFactory.h"

#include <algorithm>
#include <cmath>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "model/FXDataModel.h"
#include "model/commands/Parties.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "model/history/CommandHistoryRegistry.h"
#include "model/offer/OffersTable.h"
#include "model/tables/Table.h"
#include "net/quil/trading/CommandId.h"
#include "net/quil/trading/ICommandFactorySession.h"
#include "net/quil/trading/MailText.h"
#include "net/quil/trading/SecondaryOrders.h"

namespace net::quil {

namespace {

using model::CommandType;
using model::ExecutionType;
using model::MarketSide;
using model::PegBaseType;
using model::TimeInForceType;

// Adds the parties that an order request carries. sendMessage does without them and builds its
// request directly.
TradingRequestRef orderRequest(std::int32_t commandId) {
    auto request = std::make_shared<TradingRequest>(commandId);
    request->setParties(model::Parties::instance().build());
    return request;
}

std::string rowText(const model::Row& row, std::string_view field) { return row.getObject(field).toText(); }

std::string sideText(MarketSide side) { return side == MarketSide::BUY ? "B" : "S"; }

MarketSide sideOf(const model::Row& row) { return row.getBoolean("isBuy") ? MarketSide::BUY : MarketSide::SELL; }

// With the decimals of the row's instrument.
std::string rateText(double rate, const model::Row& row) {
    // The clamp keeps the count of decimals within what toFixed is given here: a precision of -1
    // becomes 0 and one of 25 becomes 20.
    return base::toFixed(rate, std::clamp(row.ratePrecision(), 0, 20));
}

// The rate that the trader saw. No order depends on it.
std::string seenRateText(double rate, const model::Row& row) {
    // A NaN or infinite rate becomes "0" here because it is information only. The rates that an
    // order depends on go through rateText without this replacement.
    return std::isfinite(rate) ? rateText(rate, row) : "0";
}

// A buyer deals at the offer's buy rate and a seller at its sell rate, so the same offer gives two
// different rates.
double currentRate(const model::Offer& offer, MarketSide side) {
    return side == MarketSide::BUY ? offer.buy() : offer.sell();
}

// Whether a new order waits above or below the market.
std::string waitingSide(const model::Offer& offer, MarketSide side, double rate) {
    // With a buy rate of 1.2000, a buy order at 1.2050 gives "1" and one at 1.1950 gives "-1". A
    // rate equal to the market counts as below it.
    return rate > currentRate(offer, side) ? "1" : "-1";
}

// These two kinds leave the rate to the market, so the callers skip the plain Rate parameter for
// them.
bool isAtStatedRate(ExecutionType execution) {
    return execution != ExecutionType::ATBEST && execution != ExecutionType::MARKETRANGE;
}

// A step of 0 leaves the parameter out altogether. A negative step is still written, unlike in
// setTrailingOfAll.
void setTrailing(TradingRequest& request, std::string_view name, std::int32_t step) {
    if (step != 0) request.setParameter(name, base::toText(step));
}

// One step for the order and for its stop and limit alike. Zero and negative steps write nothing,
// so in a change request the trailing stays unmentioned.
void setTrailingOfAll(TradingRequest& request, std::int32_t step) {
    if (step <= 0) return;
    for (const auto* name : {"TrailUpdatePips", "TrailUpdatePipsS", "TrailUpdatePipsL"}) {
        request.setParameter(name, base::toText(step));
    }
}

// The two names take the suffix differently: "S" gives PRICE_OFFSET_PIPS_S but PEG_TYPES, with no
// underscore in the second. The offset is in pips and written with one decimal, so 12 becomes
// "12.0".
void setPeg(TradingRequest& request, double offset, std::int32_t pegType, const std::string& suffix = {}) {
    const std::string offsetName = suffix.empty() ? "PRICE_OFFSET_PIPS" : "PRICE_OFFSET_PIPS_" + suffix;
    request.setParameter(offsetName, base::toFixed(offset, 1));
    request.setParameter("PEG_TYPE" + suffix, base::toText(pegType));
}

// The stop ("S") or limit ("L") that comes with a new order.
void setAttached(TradingRequest& request, const std::string& suffix, const CloseOrderTerms& terms,
                 const model::Offer& offer) {
    // For a pegged order the value is an offset in pips and not a rate, so it must not be
    // formatted with the instrument's decimals. An offset of 0 is valid here and is sent.
    if (terms.pegType != PegBaseType::Undefined) return setPeg(request, terms.value, terms.pegType, suffix);
    // Without a peg, 0 means that no such order is wanted. The parameter is still written, but
    // empty.
    request.setParameter("Rate" + suffix, terms.value != 0 ? rateText(terms.value, offer) : "");
}

// Stage "O" marks an order that opens, in contrast to the "C" of closeTrade and createStopLimit.
// It closes no trade, so TradeID stays empty.
void setOpening(TradingRequest& request, std::string_view accountId, const model::Offer& offer, MarketSide side) {
    request.setParameter("AcctID", accountId);
    request.setParameter("Stage", "O");
    request.setParameter("OfferID", base::toText(offer.offerId()));
    request.setParameter("TradeID", "");
    request.setParameter("BuySell", sideText(side));
}

// A range of 0 means that no range was asked for. With ATBEST none of the other members has an
// effect.
struct MarketRate {
    double rate;
    double range;  // in pips
    ExecutionType execution;
    TimeInForceType timeInForce;
};

// How far the execution may be from the rate. `priced` is the row that knows the decimals; the offer may be
// missing.
void setMarketRate(TradingRequest& request, const MarketRate& market, const model::Row& priced,
                   const model::Offer* offer) {
    const auto& [rate, range, execution, timeInForce] = market;
    // At best means at whatever the market gives, so neither a rate nor bounds are written.
    if (execution == ExecutionType::ATBEST) return;
    if (range != 0) {
        // Pips become a rate distance: with a pip of 0.0001 and a range of 3, a rate of 1.2000
        // gives Rate2 1.1997 and RATE3 1.2003. Without an offer the pip counts as 0, and both
        // bounds fall on the rate itself.
        const double distance = (offer ? offer->pip() : 0) * range;
        request.setParameter("Rate2", rateText(rate - distance, priced));
        request.setParameter("RATE3", rateText(rate + distance, priced));
        return;
    }
    request.setParameter("Rate", rateText(rate, priced));
    // An order that must be filled at once or dropped goes without the quote's id. The others name
    // the quote that the rate came from, or an empty id when there is no offer.
    if (timeInForce != TimeInForceType::IOC && timeInForce != TimeInForceType::FOK) {
        request.setParameter("RateId", offer ? offer->quoteId() : "");
    }
}

// Mentions just what is to change: an amount or an unpegged rate of 0 or less is left out. With a
// peg the rate is an offset in pips, so 0 and negative values are sent. The order in the terms
// must not be null.
TradingRequestRef changeOrderRequest(const OrderRateTerms& terms) {
    const auto& order = *terms.order;
    auto request = orderRequest(CommandId::ChangeOrder);
    request->setParameter("AcctID", rowText(order, "accountId"));
    request->setParameter("OrderID", rowText(order, "orderId"));
    if (terms.amount > 0) request->setParameter("Quantity", base::toText(terms.amount));
    if (terms.pegType != PegBaseType::Undefined) {
        setPeg(*request, terms.rate, terms.pegType);
    } else if (terms.rate > 0) {
        request->setParameter("Rate", rateText(terms.rate, order));
    }
    setTrailingOfAll(*request, terms.trailingStep);
    return request;
}

// Deleting, accepting and grouping an order need no more than its account and its id, both read
// from the row.
TradingRequestRef existingOrderRequest(std::int32_t commandId, const model::Row& order) {
    auto request = orderRequest(commandId);
    request->setParameter("AcctID", rowText(order, "accountId"));
    request->setParameter("OrderID", rowText(order, "orderId"));
    return request;
}

bool isOpenPosition(const model::Row& row) { return row.table().type() == model::TableType::OpenPositions; }

// A stop or limit belongs either to an open position, named by its trade, or to a waiting order,
// named by its own id. The log needs the one that fits the row's table.
std::string stopLimitOwner(const model::Row& row) {
    return rowText(row, isOpenPosition(row) ? "tradeId" : "orderId");
}

// Null for a null command and for one whose request is of another type, so callers can test a
// single pointer. The command keeps owning the request, and the pointer must not outlive it.
TradingRequest* requestOf(const ICommandFactory::Command& command) {
    return command ? dynamic_cast<TradingRequest*>(command->request().get()) : nullptr;
}

// A type outside these three gives an empty status and no error.
std::string_view subscriptionText(std::int32_t type) {
    switch (type) {
        case model::SymbolSubscriptionType::Subscribed:
            return "T";
        case model::SymbolSubscriptionType::Unsubscribed:
            return "D";
        case model::SymbolSubscriptionType::OnlyOffers:
            return "V";
    }
    return "";
}

}  // namespace

// Null when there is no offers table, the symbol is empty or no offer matches. The cast relies on
// the table kept under Offers being an OffersTable.
std::shared_ptr<model::Offer> CommandFactory::findOffer(std::string_view symbol) const {
    const auto* offers = static_cast<const model::OffersTable*>(table(model::TableType::Offers));
    return offers && !symbol.empty() ? offers->findOffer(symbol) : nullptr;
}

// An empty id is not looked up, since an order column may be empty in a row and must not match
// one.
model::RowRef CommandFactory::findOrder(std::string_view orderId) const {
    const auto* orders = table(model::TableType::Orders);
    return orders && !orderId.empty() ? orders->findRow("orderId", orderId) : nullptr;
}

// Null both when the row names no such order and when the named one is not in the orders table.
// changeStopLimit has to tell these two cases apart and reads the id itself.
model::RowRef CommandFactory::findStopLimitOrder(const model::Row& row, bool isStop) const {
    return findOrder(rowText(row, isStop ? "stopOrderId" : "limitOrderId"));
}

// Uses the session without a test, so call it only once a session is known to be there. Methods
// that don't depend on a table lookup, such as changeOrderRate and deleteOrder, test session()
// first for this reason.
model::CommandHistoryRegistry& CommandFactory::log() const { return *session()->dataModel().commandRegistry(); }

// Builds an opening order at the market. An unknown symbol gives null, since without the offer
// there is neither an id nor a precision to write.
ICommandFactory::Command CommandFactory::openTrade(const MarketOrderTerms& terms) {
    const auto offer = findOffer(terms.symbol);
    if (!offer) return nullptr;
    auto request = orderRequest(CommandId::CreateOrder);
    setOpening(*request, terms.accountId, *offer, terms.side);
    request->setParameter("Quantity", base::toText(terms.amount));
    // With ATBEST or MARKETRANGE the rate in the terms goes to the log but not into this
    // parameter.
    if (terms.rate != 0 && isAtStatedRate(terms.execution)) {
        request->setParameter("Rate", rateText(terms.rate, *offer));
    }
    // With a range this adds the two bounds beside any Rate written above; without one it may
    // write Rate again, with the same text.
    setMarketRate(*request, {terms.rate, terms.marketRange, terms.execution, terms.timeInForce}, *offer,
                  offer.get());
    // The market's own rate for this side, not the one in the terms, which may be 0.
    request->setParameter("aClientRate", seenRateText(currentRate(*offer, terms.side), *offer));
    request->setParameter("GTC", code(terms.timeInForce));
    request->setParameter("Side", "");
    setAttached(*request, "S", terms.stop, *offer);
    setAttached(*request, "L", terms.limit, *offer);
    setTrailing(*request, "TrailUpdatePipsS", terms.stop.trailingStep);

    auto command = createCommand(std::move(request), CommandType::OpenTrade);
    log().addCreateMarketOrderRecord(command, terms.rate, terms.symbol, terms.side, terms.amount, terms.accountId);
    return command;
}

// Closes a position by an order in the opposite direction that names its trade. Everything but the
// amount, rate and execution comes from the position's row, so the trade must still be in the
// table.
ICommandFactory::Command CommandFactory::closeTrade(const CloseTradeTerms& terms) {
    const auto* positions = table(model::TableType::OpenPositions);
    const auto position = positions ? positions->findRow("tradeId", terms.tradeId) : nullptr;
    if (!position) return nullptr;
    const auto symbol = rowText(*position, "currency");
    const auto accountId = rowText(*position, "accountId");
    // Closing a bought position means selling: "B" in the position becomes "S" in the request, and
    // the log gets the same side.
    const auto side = opposite(sideOf(*position));
    auto request = orderRequest(CommandId::CreateOrder);
    request->setParameter("Stage", "C");
    request->setParameter("TradeID", terms.tradeId);
    request->setParameter("OfferID", rowText(*position, "offerId"));
    request->setParameter("AcctID", accountId);
    request->setParameter("BuySell", sideText(side));
    request->setParameter("Quantity", base::toText(terms.amount));
    if (terms.rate != 0 && isAtStatedRate(terms.execution)) {
        request->setParameter("Rate", rateText(terms.rate, *position));
    }
    // The position supplies the decimals, so a missing offer is no obstacle here. The raw pointer
    // stays valid because the temporary that owns it lives until the end of this call.
    setMarketRate(*request, {terms.rate, terms.marketRange, terms.execution, terms.timeInForce}, *position,
                  findOffer(symbol).get());
    // A position's close rate is what the trader saw, so no offer is needed for it.
    request->setParameter("aClientRate", seenRateText(position->getNumber("close"), *position));
    request->setParameter("GTC", code(terms.timeInForce));

    auto command = createCommand(std::move(request), CommandType::CloseTrade);
    log().addClosePositionRecord(command, terms.rate, symbol, side, terms.amount, accountId);
    return command;
}

// Builds an order that waits for its rate, which is therefore written in every case. The stop, the
// limit and the order itself each have their own trailing step.
ICommandFactory::Command CommandFactory::createEntryOrder(const EntryOrderTerms& terms) {
    const auto offer = findOffer(terms.symbol);
    if (!offer) return nullptr;
    auto request = orderRequest(CommandId::CreateOrder);
    setOpening(*request, terms.accountId, *offer, terms.side);
    request->setParameter("Quantity", base::toText(terms.amount));
    request->setParameter("Rate", rateText(terms.rate, *offer));
    request->setParameter("GTC", code(terms.timeInForce));
    // Depends on the offer at this moment: the same rate may give the other value once the market
    // has passed it.
    request->setParameter("Side", waitingSide(*offer, terms.side, terms.rate));
    request->setParameter("aClientRate", seenRateText(terms.rate, *offer));
    // An expiry counts only together with GTD. With any other time in force it is dropped, and GTD
    // without a date sends no EXPIRE_DT.
    if (terms.timeInForce == TimeInForceType::GTD && terms.expiry) {
        request->setParameter("EXPIRE_DT",
                              base::Convertor::toDateTimeString(terms.expiry, base::Convertor::ServerDatePattern));
    }
    setAttached(*request, "S", terms.stop, *offer);
    setAttached(*request, "L", terms.limit, *offer);
    setTrailing(*request, "TrailUpdatePips", terms.trailingStep);
    setTrailing(*request, "TrailUpdatePipsS", terms.stop.trailingStep);
    setTrailing(*request, "TrailUpdatePipsL", terms.limit.trailingStep);

    auto command = createCommand(std::move(request), CommandType::CreateEntry);
    log().addCreateEntryOrderRecord(command, terms.rate, terms.symbol, terms.side, terms.amount, terms.accountId);
    return command;
}

// Closes by net quantity: NET_QTY_FLG stands in for an amount, so no Quantity is written and the
// log gets none either.
ICommandFactory::Command CommandFactory::createNetCloseOrder(const NetCloseOrderTerms& terms) {
    const auto offer = findOffer(terms.symbol);
    if (!offer) return nullptr;
    auto request = orderRequest(CommandId::CreateOrder);
    setOpening(*request, terms.accountId, *offer, terms.side);
    if (isAtStatedRate(terms.execution)) request->setParameter("Rate", rateText(terms.rate, *offer));
    setMarketRate(*request, {terms.rate, terms.marketRange, terms.execution, terms.timeInForce}, *offer,
                  offer.get());
    request->setParameter("GTC", code(terms.timeInForce));
    request->setParameter("aClientRate", seenRateText(terms.rate, *offer));
    request->setParameter("NET_QTY_FLG", "Y");
    // Sent empty, not left out, because a net close has no waiting side, stop, limit or trailing
    // step of its own.
    for (const auto* name : {"Side", "RateS", "RateL", "TrailStep"}) request->setParameter(name, "");

    auto command = createCommand(std::move(request), CommandType::CreateNetCloseOrder);
    log().addCloseAllPositionsRecord(command, terms.accountId, terms.rate, terms.symbol);
    return command;
}

// The waiting counterpart of createNetCloseOrder, again without a Quantity. Its time in force is
// fixed to GTC, as the terms offer no choice.
ICommandFactory::Command CommandFactory::createNetEntryOrder(const NetEntryOrderTerms& terms) {
    const auto offer = findOffer(terms.symbol);
    if (!offer) return nullptr;
    auto request = orderRequest(CommandId::CreateOrder);
    setOpening(*request, terms.accountId, *offer, terms.side);
    request->setParameter("Rate", rateText(terms.rate, *offer));
    request->setParameter("GTC", code(TimeInForceType::GTC));
    request->setParameter("Side", waitingSide(*offer, terms.side, terms.rate));
    request->setParameter("aClientRate", seenRateText(terms.rate, *offer));
    setTrailingOfAll(*request, terms.trailingStep);
    request->setParameter("NET_QTY_FLG", "Y");
    for (const auto* name : {"RateId", "RateS", "RateL"}) request->setParameter(name, "");

    auto command = createCommand(std::move(request), CommandType::CreateNetEntryOrder);
    // The final true marks a new order; changeOrderRate logs the same kind of record with false.
    log().addNetPositionOrderRecord(command, terms.accountId, terms.rate, terms.symbol, true);
    return command;
}

// Creates the stop or limit if the row has none, and otherwise changes the existing one. When the
// row names an order that the orders table does not hold, neither happens and the result is null,
// with no record. The row in the terms must not be null.
ICommandFactory::Command CommandFactory::changeStopLimit(const StopLimitTerms& terms) {
    if (!session()) return nullptr;
    const auto& row = *terms.row;
    // By the order itself: a pegged one may stand at 0, and a second one would close more than there is.
    const bool isNew = rowText(row, terms.isStop ? "stopOrderId" : "limitOrderId").empty();
    Command command;
    if (isNew) {
        command = createStopLimit(terms);
    } else if (const auto order = findStopLimitOrder(row, terms.isStop)) {
        command = createCommand(
            changeOrderRequest(
                {.order = order, .rate = terms.rate, .pegType = terms.pegType, .trailingStep = terms.trailingStep}),
            CommandType::ChangeOrder);
    }
    // createStopLimit writes no record of its own, so both ways are logged here, once.
    if (command) {
        log().addStopLimitChangedRecord(command, isOpenPosition(row), terms.isStop, stopLimitOwner(row), terms.rate,
                                        rowText(row, "currency"));
    }
    return command;
}

// Builds the stop or limit as a closing order against the row's side, for the row's whole lot. The
// caller must have made sure that there is none yet.
ICommandFactory::Command CommandFactory::createStopLimit(const StopLimitTerms& terms) const {
    const auto& row = *terms.row;
    const auto side = opposite(sideOf(row));
    auto request = orderRequest(CommandId::CreateOrder);
    request->setParameter("OfferID", rowText(row, "offerId"));
    request->setParameter("AcctID", rowText(row, "accountId"));
    request->setParameter("TradeID", rowText(row, "tradeId"));
    request->setParameter("Stage", "C");
    request->setParameter("BuySell", sideText(side));
    request->setParameter("Quantity", rowText(row, "lot"));
    if (terms.pegType != PegBaseType::Undefined) {
        // For a peg the rate member holds the offset in pips, so no Rate parameter is written.
        setPeg(*request, terms.rate, terms.pegType);
    } else {
        request->setParameter("Rate", rateText(terms.rate, row));
    }
    setTrailing(*request, "TrailUpdatePips", terms.trailingStep);
    request->setParameter("aClientRate", seenRateText(terms.rate, row));
    // Follows from the kind of order, without the market's rate. A stop that buys and a limit that
    // sells wait above, giving "1"; a stop that sells and a limit that buys wait below, giving
    // "-1".
    request->setParameter("Side", terms.isStop == (side == MarketSide::BUY) ? "1" : "-1");
    request->setParameter("GTC", code(TimeInForceType::GTC));
    return createCommand(std::move(request), CommandType::CreateStopLimit);
}

// Null when there is nothing to delete. The record names the owner of the stop or limit, while the
// request names the order itself.
ICommandFactory::Command CommandFactory::deleteStopLimit(const model::RowRef& row, bool isStop) {
    const auto order = findStopLimitOrder(*row, isStop);
    if (!order) return nullptr;
    auto command = createCommand(existingOrderRequest(CommandId::DeleteOrder, *order), CommandType::DeleteOrder);
    log().addStopLimitDeletedRecord(command, isOpenPosition(*row), isStop, stopLimitOwner(*row));
    return command;
}

// Takes the row as given, without looking it up again, so it must not be null.
ICommandFactory::Command CommandFactory::changeOrderRate(const OrderRateTerms& terms) {
    if (!session()) return nullptr;
    const auto& order = *terms.order;
    auto command = createCommand(changeOrderRequest(terms), CommandType::ChangeOrder);
    const auto symbol = rowText(order, "currency");
    // A net order is logged by account and symbol, without an amount. Any other is logged by its
    // order id and the amount in the terms.
    if (order.getBoolean("isNetQuantity")) {
        log().addNetPositionOrderRecord(command, rowText(order, "accountId"), terms.rate, symbol, false);
    } else {
        log().addEntryOrderChangedRecord(command, rowText(order, "orderId"), terms.rate, symbol, terms.amount);
    }
    return command;
}

ICommandFactory::Command CommandFactory::deleteOrder(const model::RowRef& order) {
    if (!session()) return nullptr;
    auto command = createCommand(existingOrderRequest(CommandId::DeleteOrder, *order), CommandType::DeleteOrder);
    // The record copies the order's rate, side, lot and type from the row now, while the row is at
    // hand.
    log().addRemovedOrderRecord(command, order->getNumber("rate"), rowText(*order, "currency"), sideOf(*order),
                                order->getInt("lot"), rowText(*order, "accountId"), rowText(*order, "type"));
    return command;
}

// Looks the order up by id and gives null if it is gone. Unlike the other order commands it leaves
// no record.
ICommandFactory::Command CommandFactory::acceptOrder(std::string_view orderId) {
    const auto order = findOrder(orderId);
    if (!order) return nullptr;
    return createCommand(existingOrderRequest(CommandId::AcceptOrder, *order), CommandType::AcceptOrder);
}

ICommandFactory::Bunch CommandFactory::createOCOBulk() {
    auto bunch = std::make_shared<model::TradingCommandBunch>();
    bunch->setContingencyType(model::ContingencyType::OCO);
    return bunch;
}

// The id is not used and the bunch gets no contingency type. The commands put into it carry their
// own, set by createOCOCommand.
ICommandFactory::Bunch CommandFactory::modifyOCOBulk(std::int32_t) {
    return std::make_shared<model::TradingCommandBunch>();
}

// Serves both joining and leaving a group; the contingency type tells them apart. Logging is left
// to the two callers, which record different things.
ICommandFactory::Command CommandFactory::createOCOCommand(std::string_view orderId, std::int32_t contingencyType,
                                                          std::int32_t ocoId, CommandType type) const {
    const auto order = findOrder(orderId);
    if (!order) return nullptr;
    auto request = existingOrderRequest(CommandId::ManageOCO, *order);
    request->setContingencyType(contingencyType);
    // An id of 0 or less is left out, so the request names no existing group.
    if (ocoId > 0) request->setParameter("CONTINGENCY_ID", base::toText(ocoId));
    return createCommand(std::move(request), type);
}

ICommandFactory::Command CommandFactory::addOrderToOCO(std::string_view orderId, std::int32_t ocoId) {
    auto command = createOCOCommand(orderId, model::ContingencyType::OCO, ocoId, CommandType::AddToOCO);
    if (command) log().addAddToOCORecord(command, orderId, ocoId);
    return command;
}

// The order leaves whatever group it is in, so the id is ignored: NoContingency says it all, and
// the 0 keeps CONTINGENCY_ID out of the request.
ICommandFactory::Command CommandFactory::removeOrderFromOCO(std::string_view orderId, std::int32_t) {
    auto command = createOCOCommand(orderId, model::ContingencyType::NoContingency, 0, CommandType::RemoveFromOCO);
    if (command) log().addRemoveFromOCORecord(command, orderId);
    return command;
}

ICommandFactory::Bunch CommandFactory::createELSBunch() {
    auto bunch = std::make_shared<model::TradingCommandBunch>();
    bunch->setContingencyType(model::ContingencyType::ELS);
    return bunch;
}

// Ties a stop and a limit to a primary order that is about to be sent. Call it before the commands
// are posted, since their requests are written into messages when sent. A missing stop or limit
// reaches link as a null request, and without a primary nothing is done.
void CommandFactory::initELSRequest(const Command& primary, const Command& stop, const Command& limit,
                                    std::int32_t stopPegType, std::int32_t limitPegType,
                                    std::int32_t contingencyType) {
    auto* request = requestOf(primary);
    auto* transport = session() ? session()->messageTransport() : nullptr;
    if (!request || !transport) return;  // without a transport none of them will be sent
    SecondaryOrders::link(*request, {requestOf(stop), stopPegType}, {requestOf(limit), limitPegType},
                          contingencyType, *transport);
}

// For a stop or limit whose primary order already exists, so that order's id serves as the
// contingency id.
void CommandFactory::initSecondaryELSOrder(const Command& command, std::string_view primaryOrderId,
                                           std::int32_t pegType) {
    auto* request = requestOf(command);
    if (!request) return;
    request->setParameter("CONTINGENCY_ID", primaryOrderId);
    request->setParameter("CONTINGENCY_TYPE", base::toText(model::ContingencyType::ELS));
    // The rate is adjusted to the primary's side and rate. If the primary is not in the orders
    // table, the link is still set and the rate stays as it was.
    if (const auto primary = findOrder(primaryOrderId)) {
        SecondaryOrders::adjustRate(*request, pegType, rowText(*primary, "side"), primary->getNumber("rate"));
    }
}

void CommandFactory::setContingencyType(const Command& command, std::int32_t contingencyType) {
    if (auto* request = requestOf(command))
        request->setParameter("CONTINGENCY_TYPE", base::toText(contingencyType));
}

// The old password is not used. The log call is given the command and no password of its own.
ICommandFactory::Command CommandFactory::changePassword(std::string_view, std::string_view newPassword) {
    if (!session()) return nullptr;
    auto request = orderRequest(CommandId::ChangePassword);
    request->setParameter("Psw", newPassword);
    auto command = createCommand(std::move(request), CommandType::ChangePassword);
    log().addChangePasswordRecord(command);
    return command;
}

ICommandFactory::Command CommandFactory::changeSubscription(std::string_view symbol,
                                                            std::int32_t subscriptionType) {
    if (!session()) return nullptr;
    const auto offer = findOffer(symbol);
    auto request = orderRequest(CommandId::ChangeSubscription);
    // A symbol without an offer does not end the call, unlike in openTrade: the request goes out
    // with the id -1 and the record keeps the symbol.
    request->setParameter("OfferID", base::toText(offer ? offer->offerId() : -1));
    request->setParameter("Status", subscriptionText(subscriptionType));
    auto command = createCommand(std::move(request), CommandType::ChangeSubscription);
    log().addSubscribeRecord(command, symbol, subscriptionType);
    return command;
}

// Needs no session, adds no parties and leaves no record. The subject and the text go through
// encodeMailText with their own limits, 1000 and 4000.
ICommandFactory::Command CommandFactory::sendMessage(std::string_view to, std::string_view text, std::int32_t type,
                                                     std::int32_t feature, std::string_view subject) {
    constexpr std::size_t longestSubject = 1000;
    constexpr std::size_t longestText = 4000;
    auto request = std::make_shared<TradingRequest>(CommandId::SendMessage);
    request->setParameter("Type", base::toText(type));
    request->setParameter("Feature", base::toText(feature));
    request->setParameter("To", to);
    request->setParameter("Subject", encodeMailText(subject, longestSubject));
    request->setParameter("Text", encodeMailText(text, longestText));
    return createCommand(std::move(request), CommandType::SendMessage);
}

}  // namespace net::quil

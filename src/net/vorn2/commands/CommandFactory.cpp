/*
 * Turns trading terms and session actions into request messages. The methods choose the message
 * type, the letter codes and the fields, look up the offer or the order where one is needed, and
 * hand the result to write, which has the codec make the message, fills it and wraps it in a
 * TransportRequest. The public methods then make a command of that request. A null request means
 * that it could not be built, and init has to come first, because write returns null without a
 * codec.
 */
#include "net/vorn2/commands/CommandFactory.h"

#include <string>
#include <utility>

#include "base/Convertor.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "model/history/CommandHistoryRegistry.h"
#include "model/offer/Offer.h"
#include "net/vorn2/commands/CommandBunch.h"

namespace net::vorn2 {

using model::CommandType;
using model::ExecutionType;
using model::MarketSide;

namespace {

constexpr std::string_view orderMessage = "OrderReq";

// The value of the enumeration is used directly as an index, so it must stay within 0 to 3, and a
// change in the enumeration's order must be repeated in the table.
std::string_view openingOrderType(ExecutionType execution) {
    constexpr std::string_view types[] = {"OM", "OR", "SW", "L"};  // in the order of the enumeration
    return types[static_cast<int>(execution)];
}

// Closing has its own codes: LIMIT shares L with opening, ATBEST gives CM, and every other
// execution falls through to CR.
std::string_view closingOrderType(ExecutionType execution) {
    if (execution == ExecutionType::LIMIT) return "L";
    return execution == ExecutionType::ATBEST ? "CM" : "CR";
}

// The range of a limit execution is a part of its price.
double rangeToSend(double marketRange, ExecutionType execution) {
    return execution == ExecutionType::LIMIT ? 0 : marketRange;
}

// A limit to buy waits below the market, hence -1, and a limit to sell waits above it, hence 1.
// The sign agrees with the MarketSide that the entry orders derive from isAboveMarket.
std::int32_t limitWaitingSide(MarketSide side) { return side == MarketSide::BUY ? -1 : 1; }

std::string_view subscriptionCode(std::int32_t type) {
    using Type = model::SymbolSubscriptionType;
    return type == Type::Subscribed ? "T" : type == Type::Unsubscribed ? "D" : type == Type::OnlyOffers ? "V" : "";
}

}  // namespace

void CommandFactory::init(model::FXDataModel& dataModel, std::shared_ptr<const IMessageDecoder> codec) {
    bind(dataModel);
    mCodec = std::move(codec);
}

CommandFactory::Request CommandFactory::write(std::string_view type, const RequestFields& fields,
                                              model::MessageKind kind) const {
    // The result is null when there is no codec or the codec makes no message, so callers never
    // get a request around a null message from here.
    auto message = mCodec ? mCodec->createMessage(type) : nullptr;
    if (!message) return nullptr;
    for (const auto& [name, value] : fields) message->setField(name, value);
    return std::make_shared<TransportRequest>(std::move(message), METHOD, kind);
}

// The fields are taken by value, so the id and the account can be appended to the caller's extras.
// The account is read from the order's row, which spares callers from passing one that might not
// match the order.
CommandFactory::Request CommandFactory::writeForOrder(std::string_view type, std::string_view orderId,
                                                      RequestFields fields) const {
    const auto order = findOrder(orderId);
    return order ? write(type, fields.add("OrderID", orderId).add("AccountID", order->get("accountId"))) : nullptr;
}

// Only a LIMIT price absorbs the range, in the direction that is worse for the client. With a rate
// of 1.1000, a pip of 0.0001 and a range of 3, a BUY gives 1.1003 and a SELL gives 1.0997. For
// other executions, or if the symbol has no offer, the rate comes back unchanged.
double CommandFactory::marketPrice(std::string_view symbol, MarketSide side, double rate, double marketRange,
                                   ExecutionType execution) const {
    const auto offer = execution == ExecutionType::LIMIT ? findOffer(symbol) : nullptr;
    if (!offer) return rate;
    return side == MarketSide::BUY ? rate + offer->pip() * marketRange : rate - offer->pip() * marketRange;
}

CommandFactory::Request CommandFactory::writeOpenTrade(const MarketOrderTerms& terms, const model::Offer& offer) {
    const bool isImmediate =
        terms.timeInForce == model::TimeInForceType::IOC || terms.timeInForce == model::TimeInForceType::FOK;
    RequestFields fields{
        {"Command", "N"},
        {"OrderType", openingOrderType(terms.execution)},
        {"AccountID", terms.accountId},
        {"OfferID", offer.offerId()},
        {"Side", sideLetter(terms.side)},
        {"Price", marketPrice(terms.symbol, terms.side, terms.rate, terms.marketRange, terms.execution)},
        {"Lots", terms.amount},
        {"Stage", "O"},
        {"TimeInForce", code(terms.timeInForce)},
        {"TrailStepStop", terms.stop.trailingStep}};
    fields.addIf(!offer.quoteId().empty(), "QuoteID", offer.quoteId());
    fields.addStopAndLimit(terms.stop, terms.limit);
    // For LIMIT the price above already includes the range, so 0 is passed here; passing the range
    // as well would count it twice.
    fields.addMarketRange(rangeToSend(terms.marketRange, terms.execution), terms.execution);
    // An IOC or FOK order does not rest in the market, so a limit of that kind has no side to wait
    // on and sends 0. Any other limit sends -1 for BUY and 1 for SELL, and the remaining
    // executions send no MarketSide.
    fields.addIf(terms.execution == ExecutionType::LIMIT, "MarketSide",
                 isImmediate ? 0 : limitWaitingSide(terms.side));
    return write(orderMessage, fields);
}

// The trade, offer and account ids come from the position's row, which ties the order to that one
// trade. Stage C marks the order as closing, where the opening orders send O. The side is the one
// the caller passes and is not worked out from the row here.
CommandFactory::Request CommandFactory::writeCloseTrade(const CloseTradeTerms& terms, const model::Row& position,
                                                        MarketSide side) {
    RequestFields fields{{"Command", "N"},
                         {"OrderType", closingOrderType(terms.execution)},
                         {"TradeID", position.get("tradeId")},
                         {"OfferID", position.get("offerId")},
                         {"AccountID", position.get("accountId")},
                         {"Price", terms.rate},
                         {"Side", sideLetter(side)},
                         {"Lots", terms.amount},
                         {"Stage", "C"},
                         {"TimeInForce", code(terms.timeInForce)}};
    fields.addMarketRange(rangeToSend(terms.marketRange, terms.execution), terms.execution);
    fields.addIf(terms.execution == ExecutionType::LIMIT, "MarketSide", limitWaitingSide(side));
    return write(orderMessage, fields);
}

// No OrderType is sent; the order is described by its side and by where its rate lies. With the
// market at 1.1000, a rate of 1.1050 sends MarketSide 1 and a rate of 1.0950 sends -1.
CommandFactory::Request CommandFactory::writeEntryOrder(const EntryOrderTerms& terms, const model::Offer& offer) {
    RequestFields fields{{"Command", "N"},
                         {"AccountID", terms.accountId},
                         {"OfferID", offer.offerId()},
                         {"Side", sideLetter(terms.side)},
                         {"MarketSide", isAboveMarket(offer, terms.side, terms.rate) ? 1 : -1},
                         {"Price", terms.rate},
                         {"Lots", terms.amount},
                         {"Stage", "O"},
                         {"TimeInForce", code(terms.timeInForce)},
                         {"TrailStepStop", terms.stop.trailingStep}};
    return write(orderMessage, fields.addStopAndLimit(terms.stop, terms.limit));
}

// The row must not be null, as it is dereferenced at once. Lots is the whole lot of the row, so
// the stop or limit covers the full amount and not a part of it. The waiting side is decided by
// the caller, because this method does not compare the rate with the market.
CommandFactory::Request CommandFactory::writeStopLimit(const StopLimitTerms& terms, MarketSide side,
                                                       std::int32_t waitingSide) {
    const auto& row = *terms.row;
    RequestFields fields{{"Command", "N"},
                         {"OrderType", "C"},
                         {"TradeID", row.get("tradeId")},
                         {"Symbol", row.get("currency")},
                         {"OfferID", row.get("offerId")},
                         {"MarketSide", waitingSide},
                         {"Side", sideLetter(side)},
                         {"Lots", row.get("lot")},
                         {"AccountID", row.get("accountId")},
                         {"Stage", "C"},
                         {"TrailStep", terms.trailingStep}};
    return write(orderMessage, fields.addPrice(terms.rate, terms.pegType));
}

// Command C changes an existing order, which OrderID identifies, so its side, stage and time in
// force are not repeated. The order's row must not be null. It is also passed to addChangedLots,
// next to the requested amount.
CommandFactory::Request CommandFactory::writeChangeOrder(const OrderRateTerms& terms) {
    const auto& order = *terms.order;
    RequestFields fields{{"Command", "C"},
                         {"OrderID", order.get("orderId")},
                         {"OfferID", order.get("offerId")},
                         {"AccountID", order.get("accountId")},
                         {"TrailStep", terms.trailingStep}};
    return write(orderMessage, fields.addChangedLots(order, terms.amount).addPrice(terms.rate, terms.pegType));
}

CommandFactory::Request CommandFactory::writeDeleteOrder(const model::Row& order) {
    return write(orderMessage, {{"Command", "D"},
                                {"OrderID", order.get("orderId")},
                                {"AccountID", order.get("accountId")},
                                {"OfferID", order.get("offerId")}});
}

// No Lots field is sent; the NetQuantity flag goes out without an amount. There is no separate
// code for LIMIT here: every execution except ATBEST becomes OR.
CommandFactory::Request CommandFactory::writeNetClose(const NetCloseOrderTerms& terms, const model::Offer& offer) {
    RequestFields fields{{"Command", "N"},
                         {"OrderType", terms.execution == ExecutionType::ATBEST ? "OM" : "OR"},
                         {"Symbol", terms.symbol},
                         {"OfferID", offer.offerId()},
                         {"AccountID", terms.accountId},
                         {"Price", terms.rate},
                         {"Side", sideLetter(terms.side)},
                         {"NetQuantity", "Y"},
                         {"Stage", "O"}};
    return write(orderMessage, fields.addMarketRange(terms.marketRange, terms.execution));
}

// The time in force is fixed to GTC and does not come from the terms. As in writeNetClose,
// NetQuantity is sent and Lots is not.
CommandFactory::Request CommandFactory::writeNetEntry(const NetEntryOrderTerms& terms, const model::Offer& offer) {
    RequestFields fields{{"Command", "N"},
                         {"OfferID", offer.offerId()},
                         {"AccountID", terms.accountId},
                         {"Price", terms.rate},
                         {"Side", sideLetter(terms.side)},
                         {"NetQuantity", "Y"},
                         {"Stage", "O"},
                         {"TimeInForce", code(model::TimeInForceType::GTC)},
                         {"MarketSide", isAboveMarket(offer, terms.side, terms.rate) ? 1 : -1}};
    // A step of zero or less adds neither field, while a step of 10 is sent as 10 in both.
    if (terms.trailingStep > 0)
        fields.add("TrailStep", terms.trailingStep).add("TrailStepStop", terms.trailingStep);
    return write(orderMessage, fields);
}

// An id of 0 stands for a group that does not exist yet. It selects a different message type, and
// no OCOBulkID is sent. That type is also one of the two that createOCOBulk accepts as members.
CommandFactory::Request CommandFactory::writeAddToOCO(std::string_view orderId, std::int32_t ocoId) {
    if (ocoId == 0) return writeForOrder("AddOrderToNewOCOReq", orderId);
    return writeForOrder("AddOrderToOCOReq", orderId, {{"OCOBulkID", ocoId}});
}

CommandFactory::Request CommandFactory::writeRemoveFromOCO(std::string_view orderId, std::int32_t ocoId) {
    return writeForOrder("RemoveOrderFromOCOReq", orderId, {{"OCOBulkID", ocoId}});
}

// The bunch can start with new orders or with existing orders that join a new group, and the first
// member decides which. AddOrderToOCOReq has no entry, so a bunch that starts with it finds no
// group and yields no server call.
ICommandFactory::Bunch CommandFactory::createOCOBulk() {
    auto message = mCodec ? mCodec->createMessage("CreateOCOReq") : nullptr;
    if (!message) return nullptr;
    auto bunch = std::make_shared<CommandBunch>(std::move(message), METHOD);
    // The keys must equal the type names that the write methods use, because the bunch looks up
    // its group by the name of the member's message.
    bunch->setMessageGroup(std::string(orderMessage), "CreateOrderReq");
    bunch->setMessageGroup("AddOrderToNewOCOReq", "AddOrderReq");
    return bunch;
}

ICommandFactory::Command CommandFactory::acceptOrder(std::string_view orderId) {
    return makeCommand(writeForOrder("AcceptOrderReq", orderId), CommandType::AcceptOrder);
}

// The old password is accepted for the interface but is not put into the message.
ICommandFactory::Command CommandFactory::changePassword(std::string_view, std::string_view newPassword) {
    return makeRecorded(write("ChangePasswordReq", {{"NewPassword", newPassword}}), CommandType::Private,
                        [](auto& log, auto& command) { log.addChangePasswordRecord(command); });
}

ICommandFactory::Command CommandFactory::changeSubscription(std::string_view symbol,
                                                            std::int32_t subscriptionType) {
    const auto offer = findOffer(symbol);
    if (!offer) return nullptr;
    const RequestFields fields{{"OfferID", offer->offerId()}, {"Status", subscriptionCode(subscriptionType)}};
    // The function captures the arguments by reference, so it may run only before this method
    // returns and must not be stored with the command.
    return makeRecorded(
        write("ChangeSubscriptionReq", fields), CommandType::Private,
        [&](auto& log, auto& command) { log.addSubscribeRecord(command, symbol, subscriptionType); });
}

ICommandFactory::Command CommandFactory::getECNOrders(std::string_view accountId,
                                                      std::optional<base::CivilTime> from,
                                                      std::optional<base::CivilTime> to) {
    using base::Convertor;
    RequestFields fields{{"AccountID", accountId}};
    // A bound that is not given is left out of the message instead of being sent empty.
    if (from) fields.add("BeginDate", Convertor::toDateTimeString(from, Convertor::ServerDatePattern));
    if (to) fields.add("EndDate", Convertor::toDateTimeString(to, Convertor::ServerDatePattern));
    return makeCommand(write("GetECNOrders", fields));
}

// The password and the PIN pass through their digest functions before they enter the message. The
// argument pinDigest(pin) is evaluated before addIf checks its condition, so it also runs for an
// empty PIN, whose result is then dropped. The application code fills two fields.
ICommandFactory::Command CommandFactory::login(std::string_view name, std::string_view password,
                                               std::string_view connectionName, std::string_view pin,
                                               std::string_view appCode) {
    RequestFields fields{{"Uid", name},
                         {"Password", passwordDigest(password)},
                         {"Connection", connectionName},
                         {"ApplicationCode", appCode},
                         {"RemoteName", appCode},
                         {"ClientTransport", "C1"}};
    return makeCommand(write("LoginReq", fields.addIf(!pin.empty(), "PIN", pinDigest(pin))));
}

// The lost session's id takes the place of the credentials; no name or password is sent again.
ICommandFactory::Command CommandFactory::relogin(std::string_view lostSessionId, std::int32_t messageId) {
    return makeCommand(write("ReloginReq", {{"LostSession", lostSessionId}, {"MsgId", messageId}}));
}

}  // namespace net::vorn2

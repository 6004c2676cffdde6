#include "net/vorn/CommandFactory.h"

#include <cmath>
#include <memory>
#include <string>
#include <utility>

#include "base/Loop.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "model/history/CommandHistoryRegistry.h"
#include "model/offer/Offer.h"
#include "net/session/remote/RequestFields.h"
#include "net/vorn/ExecutableCommandBunch.h"
#include "net/vorn/XmlTradingRequest.h"

namespace net::vorn {

using model::ExecutionType;
using model::MarketSide;
using model::MessageKind;

namespace {

std::shared_ptr<XmlTradingRequest> xmlRequest(std::string_view element, const RequestFields& fields,
                                              std::string_view method = CommandFactory::SendMethod,
                                              MessageKind kind = MessageKind::Request) {
    auto request = std::make_shared<XmlTradingRequest>(base::XmlNode::element(element), method, kind);
    for (const auto& [name, value] : fields) {
        if (value.isNumber() && !std::isfinite(value.toNumber())) request->markNotEncodable();
        request->setParameter(name, value.toText());
    }
    return request;
}

// `command` is "N" for a new order, "C" for a change and "D" for a deletion.
std::shared_ptr<XmlTradingRequest> orderRequest(std::string_view command, const RequestFields& fields) {
    RequestFields all{{"Type", "RPC"}, {"Command", command}};
    for (const auto& [name, value] : fields) all.add(name, value);
    return xmlRequest("Order", all, CommandFactory::OrderMethod);
}

std::string_view openingOrderType(ExecutionType execution) {
    if (execution == ExecutionType::ATBEST) return "OM";
    return execution == ExecutionType::SWEEP ? "SW" : "OR";
}

std::string makeUniqueId(base::Loop& loop) {
    std::string id = "XXXXXXXX-XXXX-XXXX-XXXX-XXXXXXXXXXXX";
    for (auto& digit : id) {
        if (digit == 'X') digit = "0123456789ABCDEF"[static_cast<int>(loop.random() * 16)];
    }
    return id;
}

}  // namespace

CommandFactory::Request CommandFactory::writeOpenTrade(const MarketOrderTerms& terms, const model::Offer& offer) {
    RequestFields fields{{"OrderType", openingOrderType(terms.execution)},
                         {"Symbol", terms.symbol},
                         {"OfferId", offer.offerId()},
                         {"AccountId", terms.accountId},
                         {"Price", terms.rate},
                         {"Side", sideLetter(terms.side)},
                         {"Lots", terms.amount},
                         {"Stage", "O"},
                         {"TrailStepStop", terms.stop.trailingStep},
                         {"TimeInForce", code(terms.timeInForce)}};
    return orderRequest(
        "N", fields.addStopAndLimit(terms.stop, terms.limit).addMarketRange(terms.marketRange, terms.execution));
}

CommandFactory::Request CommandFactory::writeCloseTrade(const CloseTradeTerms& terms, const model::Row& position,
                                                        MarketSide side) {
    RequestFields fields{{"OrderType", terms.execution == ExecutionType::ATBEST ? "CM" : "CR"},
                         {"TradeId", position.get("tradeId")},
                         {"Symbol", position.get("currency")},
                         {"OfferId", position.get("offerId")},
                         {"AccountId", position.get("accountId")},
                         {"Price", terms.rate},
                         {"Side", sideLetter(side)},
                         {"Lots", terms.amount},
                         {"Stage", "C"},
                         {"TimeInForce", code(terms.timeInForce)}};
    return orderRequest("N", fields.addMarketRange(terms.marketRange, terms.execution));
}

CommandFactory::Request CommandFactory::writeEntryOrder(const EntryOrderTerms& terms, const model::Offer& offer) {
    RequestFields fields{{"Symbol", terms.symbol},
                         {"OfferId", offer.offerId()},
                         {"AccountId", terms.accountId},
                         {"Price", terms.rate},
                         {"Side", sideLetter(terms.side)},
                         {"Lots", terms.amount},
                         {"Stage", "O"},
                         {"TrailStepStop", terms.stop.trailingStep},
                         {"MarketSide", isAboveMarket(offer, terms.side, terms.rate) ? 1 : -1},
                         {"TimeInForce", code(terms.timeInForce)}};
    return orderRequest("N", fields.addStopAndLimit(terms.stop, terms.limit));
}

CommandFactory::Request CommandFactory::writeStopLimit(const StopLimitTerms& terms, MarketSide side,
                                                       std::int32_t waitingSide) {
    const auto& row = *terms.row;
    RequestFields fields{{"OrderType", "C"},
                         {"TradeId", row.get("tradeId")},
                         {"Symbol", row.get("currency")},
                         {"OfferId", row.get("offerId")},
                         {"MarketSide", waitingSide},
                         {"Side", sideLetter(side)},
                         {"Lots", row.get("lot")},
                         {"AccountId", row.get("accountId")},
                         {"Stage", "C"},
                         {"TrailStep", terms.trailingStep}};
    return orderRequest("N", fields.addPrice(terms.rate, terms.pegType));
}

CommandFactory::Request CommandFactory::writeChangeOrder(const OrderRateTerms& terms) {
    const auto& order = *terms.order;
    RequestFields fields{{"OrderId", order.get("orderId")},
                         {"OfferId", order.get("offerId")},
                         {"AccountId", order.get("accountId")},
                         {"TrailStep", terms.trailingStep}};
    return orderRequest("C", fields.addChangedLots(order, terms.amount).addPrice(terms.rate, terms.pegType));
}

CommandFactory::Request CommandFactory::writeDeleteOrder(const model::Row& order) {
    return orderRequest("D", {{"OrderId", order.get("orderId")}, {"AccountId", order.get("accountId")}});
}

CommandFactory::Request CommandFactory::writeNetClose(const NetCloseOrderTerms& terms, const model::Offer& offer) {
    RequestFields fields{{"OrderType", terms.execution == ExecutionType::ATBEST ? "OM" : "OR"},
                         {"Symbol", terms.symbol},
                         {"OfferId", offer.offerId()},
                         {"AccountId", terms.accountId},
                         {"Price", terms.rate},
                         {"Side", sideLetter(terms.side)},
                         {"NetQuantity", "Y"},
                         {"Stage", "O"}};
    return orderRequest("N", fields.addMarketRange(terms.marketRange, terms.execution));
}

CommandFactory::Request CommandFactory::writeNetEntry(const NetEntryOrderTerms& terms, const model::Offer& offer) {
    const bool kindWaitsAbove = (terms.kind == model::CloseOrderType::Stop) == (terms.side == MarketSide::BUY);
    const bool waitsAbove = kindWaitsAbove || isAboveMarket(offer, terms.side, terms.rate);
    return orderRequest("N", {{"Symbol", terms.symbol},
                              {"OfferId", offer.offerId()},
                              {"AccountId", terms.accountId},
                              {"Price", terms.rate},
                              {"Side", sideLetter(terms.side)},
                              {"NetQuantity", "Y"},
                              {"Stage", "O"},
                              {"MarketSide", waitsAbove ? 1 : -1},
                              {"TrailStep", terms.trailingStep}});
}

CommandFactory::Request CommandFactory::writeAddToOCO(std::string_view orderId, std::int32_t ocoId) {
    return ocoId == 0 ? writeOCOChange("AddOrder", orderId, {}) : writeOCOChange("AddOrderToOCO", orderId, ocoId);
}

CommandFactory::Request CommandFactory::writeRemoveFromOCO(std::string_view orderId, std::int32_t ocoId) {
    return writeOCOChange("RemoveOrderFromOCO", orderId, ocoId);
}

CommandFactory::Request CommandFactory::writeOCOChange(std::string_view element, std::string_view orderId,
                                                       std::optional<std::int32_t> ocoId) const {
    RequestFields fields{{"OrderId", orderId}};
    if (ocoId) fields.add("OCOBulkId", *ocoId);
    if (const auto order = findOrder(orderId)) fields.add("AccountId", order->get("accountId"));
    return xmlRequest(element, fields, OCOOrderMethod);
}

ICommandFactory::Bunch CommandFactory::createOCOBulk() {
    return std::make_shared<ExecutableCommandBunch>(base::XmlNode::element("CreateOCO"), OCOOrderMethod);
}

ICommandFactory::Command CommandFactory::changePassword(std::string_view oldPassword,
                                                        std::string_view newPassword) {
    const RequestFields fields{{"Domain", Domain},
                               {"Type", "RPC"},
                               {"OldPassword", passwordDigest(oldPassword)},
                               {"NewPassword", newPassword}};
    return makeRecorded(xmlRequest("PasswordChange", fields), model::CommandType::ChangePassword,
                        [](auto& log, auto& command) { log.addChangePasswordRecord(command); });
}

ICommandFactory::Command CommandFactory::changeSubscription(std::string_view symbol,
                                                            std::int32_t subscriptionType) {
    const auto* element =
        subscriptionType == model::SymbolSubscriptionType::Subscribed ? "Subscribe" : "Unsubscribe";
    const RequestFields fields{
        {"Domain", Domain}, {"Type", "MSG"}, {"Instrument", symbol}, {"SubscriptionType", subscriptionType}};
    const auto request = xmlRequest(element, fields, SendMethod, MessageKind::Message);
    request->xml()->add("Pair")->setAttribute("Symbol", symbol);
    return makeCommand(request, model::CommandType::ChangeSubscription);
}

ICommandFactory::Command CommandFactory::login(const Login& login) {
    RequestFields fields{{"SessionId", ""},
                         {"RequestId", ""},
                         {"Domain", Domain},
                         {"Type", "RPC"},
                         {"UserName", login.userName},
                         {"Password", passwordDigest(login.password)},
                         {"AppCode", login.appCode},
                         {"AppVersion", login.appVersion},
                         {"Service", login.connectionName},
                         {"Host", ""},
                         {"OSVersion", ""}};
    fields.addIf(!login.tradingSystem.empty(), "TradingSystem", login.tradingSystem);
    fields.addIf(!login.pin.empty(), "PIN", pinDigest(login.pin));
    return makeCommand(xmlRequest("Login", fields, "Login"));
}

ICommandFactory::Command CommandFactory::terminate() {
    return makeCommand(
        xmlRequest("Terminate", {{"RequestId", ""}, {"Domain", Domain}, {"Type", "RPC"}}, "Terminate"));
}

ICommandFactory::Command CommandFactory::initSession() {
    return makeCommand(
        xmlRequest("SessionInitMsg", {{"MsgId", makeUniqueId(mLoop)}, {"Fragment", "S"}, {"Domain", Domain}}));
}

ICommandFactory::Command CommandFactory::ping() {
    return makeCommand(xmlRequest("Ping", {{"Type", "MSG"}}, SendMethod, MessageKind::Message));
}

ICommandFactory::Command CommandFactory::loadInstruments() {
    return makeCommand(
        xmlRequest("SubscrList", {{"Domain", Domain}, {"Type", "MSG"}}, SendMethod, MessageKind::Message));
}

}  // namespace net::vorn

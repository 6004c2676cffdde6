#include "broker/vorn/VornConversation.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/Convertor.h"
#include "base/Digests.h"
#include "base/NumberText.h"
#include "base/Record.h"
#include "broker/ServerTerms.h"
#include "broker/vorn/Charts.h"

namespace broker::vorn {

namespace {

using Values = std::vector<base::Value>;

base::XmlNodeRef elementOf(std::string_view name, const Row& row, base::XmlNodeRef element = nullptr) {
    if (!element) element = base::XmlNode::element(name);
    for (const auto& cell : row) {
        if (!cell.vorn.empty()) element->setAttribute(cell.vorn, cell.value.toText());
    }
    return element;
}

base::XmlNodeRef tableMessage(std::string_view name, std::string_view operation, const Row& row) {
    auto element = elementOf(name, row);
    element->setAttribute("Op", operation);
    return element;
}

std::string_view messageNameOf(BookTable table) {
    constexpr std::string_view names[] = {"AccountMsg", "TradeMsg", "CloseTradeMsg", "OrderMsg"};
    return names[static_cast<int>(table)];
}

base::XmlNodeRef answerTo(const base::XmlNode& request, std::string_view name = {}) {
    auto answer = base::XmlNode::element(name.empty() ? std::string(request.name()) + "Resp" : name);
    answer->setAttribute("RequestId", request.attribute("RequestId"));
    return answer;
}

Orders::Fields fieldsOf(const base::XmlNode& element) {
    return [&element](std::string_view name) { return element.attribute(name); };
}

std::string_view userKindName(UserKind kind) {
    return kind == UserKind::trader ? "Trader" : kind == UserKind::customer ? "Customer" : "Dealer";
}

// "20260105-12:00:00"
std::optional<base::CivilTime> chartDateOf(std::string_view text) {
    if (text.size() < 17) return std::nullopt;
    const auto part = [text](std::size_t from, std::size_t length) {
        return base::leadingInt(text.substr(from, length));
    };
    return base::CivilTime::ofValid({part(0, 4), part(4, 2), part(6, 2), part(9, 2), part(12, 2), part(15, 2)});
}

base::Value listOf(Values values) { return std::make_shared<base::ValueList>(std::move(values)); }

base::Value objectOf(base::Record record) { return std::make_shared<base::Record>(std::move(record)); }

base::Value chartInstrumentList() {
    Values list;
    for (const auto& each : instruments()) {
        list.push_back(objectOf({{"name", each.symbol},
                                 {"precision", each.digits},
                                 {"sortOrder", each.offerId},
                                 {"pointSize", each.pip}}));
    }
    return listOf(std::move(list));
}

base::Value chartPeriodList() {
    Values list;
    for (const auto& each : chartPeriods()) {
        list.push_back(objectOf({{"id", each.id}, {"interval", each.interval()}, {"duration", each.period.count}}));
    }
    return listOf(std::move(list));
}

base::Value candleList(const ChartHistory& history) {
    const double scale = std::pow(10, history.instrument.digits);
    Values list;
    for (const auto& candle : history.candles) {
        Values bar{static_cast<double>(candle.time.time_since_epoch().count())};
        for (const double above : {0.0, candle.spread}) {
            for (const double rate : {candle.open, candle.high, candle.low, candle.close})
                bar.push_back(std::round((rate + above) * scale) / scale);
        }
        bar.push_back(candle.volume);
        list.push_back(listOf(std::move(bar)));
    }
    return listOf(std::move(list));
}

}  // namespace

void VornConversation::onCall(const base::Value& argument) {
    const auto document = base::XmlNode::parse(argument.toText());
    if (!document) return drop();
    const auto request = *document;
    const auto* session = sessionNamed(request->attribute("SessionId"));
    if (request->name() == "Terminate") {
        if (session) services().sessions.close(sessionId());
    } else if (request->name() == "Ping") {
        if (!session) sendSessionEnd(true);
    } else {
        serve([this, request] { handle(*request); });
    }
}

void VornConversation::handle(const base::XmlNode& request) {
    const auto name = request.name();
    if (name == "Login") return logIn(request);
    const auto* session = sessionNamed(request.attribute("SessionId"));
    if (!session) return refuse(request, {error::expired, "The session has expired."});

    auto& user = *session->user;
    if (name == "SessionInitMsg") {
        sendTables(request, user);
    } else if (name == "SubscrList") {
        sendInstruments(request, user);
    } else if (name == "Subscribe" || name == "Unsubscribe") {
        send(answerTo(request));  // the price streams carry all instruments anyway
    } else if (name == "PasswordChange") {
        changePassword(request, user);
    } else if (name.starts_with("GetHistory") || name == "GetPriceHistory") {
        answerChart(request);
    } else {
        handleOrders(request, Orders(services().desk, user));
    }
}

void VornConversation::handleOrders(const base::XmlNode& request, Orders orders) {
    const auto name = request.name();
    if (name == "Order") return answerOrder(request, orders.order(fieldsOf(request)));
    if (name == "AddOrderToOCO") return answerOrder(request, orders.addToGroup(fieldsOf(request)));
    if (name == "RemoveOrderFromOCO") return answerOrder(request, orders.removeFromGroup(fieldsOf(request)));
    if (name != "CreateOCO") return refuse(request, {error::notSupported, "There is no such command."});

    const auto members = request.elements();
    std::vector<Orders::Fields> fields;
    for (const auto& member : members) fields.push_back(fieldsOf(*member));
    const auto outcomes = orders.createGroup(fields);
    for (std::size_t i = 0; i < answeredOf(members.size()); ++i) answerOrder(*members[i], outcomes[i]);
}

void VornConversation::logIn(const base::XmlNode& request) {
    const Sessions::Login login{request.attribute("UserName"), request.attribute("Password"),
                                request.attribute("PIN")};
    if (!request.hasAttribute("TradingSystem")) return listTradingSystems(request, login);

    const auto systems = tradingSessions(Family::vorn);
    const auto system = std::ranges::find(systems, request.attribute("TradingSystem"), &TradingSession::id);
    const auto session = services().sessions.open(login, system == systems.end() ? nullptr : &*system);
    if (!session) return refuse(request, session.error());
    attach(**session);

    const auto answer = answerTo(request);
    answer->setAttribute("SessionId", sessionId());
    const auto details = answer->add("Session");
    details->setAttribute("UserKind", userKindName((*session)->user->kind));
    details->setAttribute("PriceChannel", services().priceUrl);
    details->setAttribute("StreamType", system->streamType);
    send(answer);
}

void VornConversation::listTradingSystems(const base::XmlNode& request, const Sessions::Login& login) {
    const auto user = services().sessions.authenticate(login);
    if (!user) return refuse(request, user.error());
    const auto answer = answerTo(request);
    const auto list = answer->add("TradingSystems");
    for (const auto& system : tradingSessions(Family::vorn)) {
        list->add(elementOf("TradingSystem", {{"ID", "", system.id},
                                              {"Name", "", system.name},
                                              {"Description", "", system.description},
                                              {"PinCode", "", system.pin ? "Y" : "N"}}));
        if (!(*user)->offeredAll) break;
    }
    send(answer);
}

// The client goes on when it has the properties and one account as a message of its own, so that one comes last.
void VornConversation::sendTables(const base::XmlNode& request, const User& user) {
    const auto& rows = services().rows;
    const auto properties = answerTo(request, "SysConfigMsg");
    for (const auto& rule : rows.rules(user)) properties->add(elementOf("Prop", rule));
    send(properties);

    const auto bunch = base::XmlNode::element("MessageBunch");
    for (const auto table : {BookTable::accounts, BookTable::orders, BookTable::trades, BookTable::closedTrades}) {
        for (const auto& row : rows.table(table, user)) bunch->add(tableMessage(messageNameOf(table), "I", row));
    }
    for (const auto& row : rows.leverageProfiles()) bunch->add(tableMessage("AccountPropertiesMsg", "I", row));
    send(bunch);

    const auto accounts = rows.table(BookTable::accounts, user);
    send(tableMessage("AccountMsg", "U", accounts.empty() ? Row() : accounts.front()));
}

void VornConversation::send(const base::XmlNodeRef& document) {
    auto text = document->toText();
    if (!services().censor || services().censor(text)) call("onTrade", std::move(text));
}

// This protocol cannot say that an instrument is an index or a metal or has a markup, so it offers the others only.
void VornConversation::sendInstruments(const base::XmlNode& request, const User& user) {
    const auto answer = answerTo(request);
    for (const auto& each : instruments()) {
        if (each.kind != InstrumentKind::forex || each.sellMarkup != 0 || each.buyMarkup != 0) continue;
        elementOf({}, services().rows.offer(each),
                  answer->add(elementOf("Pair", services().rows.instrument(each, user))));
    }
    send(answer);
}

void VornConversation::changePassword(const base::XmlNode& request, User& user) {
    if (request.attribute("OldPassword") != base::toHex(base::md2(user.password)))
        return refuse(request, {error::notAllowed, "The old password is wrong."});
    if (request.attribute("NewPassword").empty())
        return refuse(request, {error::amount, "The password is too short."});
    user.password = request.attribute("NewPassword");
    send(answerTo(request));
}

void VornConversation::answerChart(const base::XmlNode& request) {
    base::Record answer{{"RequestID", request.attribute("RequestId")}};
    if (request.name() == "GetHistoryInstruments") {
        answer.set("instruments", chartInstrumentList());
    } else if (request.name() == "GetHistoryPeriods") {
        answer.set("periods", chartPeriodList());
    } else if (request.name() == "GetHistoryAmounts") {
        answer.set("amounts", listOf({0}));
    } else {
        const auto history =
            chartHistory(services().history, request.attribute("Instrument"), request.attribute("Period"),
                         chartDateOf(request.attribute("DateFrom")), chartDateOf(request.attribute("DateTo")));
        if (!history) return refuse(request, history.error());
        answer.set("historyPeriods", candleList(*history));
    }
    call("onTrade", objectOf(std::move(answer)));
}

void VornConversation::answerOrder(const base::XmlNode& request, const Orders::Outcome& outcome) {
    if (!outcome) return refuse(request, outcome.error());
    send(elementOf({}, {{"OrderId", "", outcome->orderId}, {"ManualFlag", "", outcome->held}},
                   answerTo(request, "OrderResp")));
}

void VornConversation::refuse(const base::XmlNode& request, const base::Error& error) {
    const auto answer = answerTo(request);
    answer->add(elementOf("ErrorMessage", {{"ErrorCode", "", error.code}}))->add("Message")->addText(error.text);
    send(answer);
}

void VornConversation::sendChange(const Change& change) {
    send(tableMessage(messageNameOf(change.table), change.operation(), change.row));
}

void VornConversation::sendSessionEnd(bool mayLogInAgain) {
    send(base::XmlNode::element(mayLogInAgain ? "ReLoginMsg" : "LogoutMsg"));
}

}  // namespace broker::vorn

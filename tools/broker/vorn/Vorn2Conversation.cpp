#include "broker/vorn/Vorn2Conversation.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <optional>
#include <string>
#include <utility>

#include "base/ByteArray.h"
#include "base/NumberText.h"
#include "broker/ServerTerms.h"
#include "broker/vorn/Charts.h"
#include "net/vorn2/codec/ByteArrayMessageDecoder.h"
#include "net/vorn2/codec/XmlMessageDecoder.h"

namespace broker::vorn {

namespace {

using Milliseconds = std::chrono::milliseconds;

constexpr base::CivilTime chartDateBase{631'152'000'000};  // 1 January 1990

// The type of a table's rows. The names of its update, its list and its snapshot are derived from it.
std::string_view rowTypeOf(BookTable table) {
    constexpr std::string_view types[] = {"Account", "Trade", "ClosedTrade", "Order"};
    return types[static_cast<int>(table)];
}

Cell cell(std::string_view name, base::Value value) { return {"", name, std::move(value)}; }

// Ids end in "ID" here, and in "Id" in vorn.
Orders::Fields fieldsOf(const net::vorn2::TransportMessage& message) {
    return [&message](std::string_view name) {
        std::string own(name);
        if (own.ends_with("Id")) own.back() = 'D';
        return message.getString(own);
    };
}

std::optional<base::CivilTime> chartDateOf(const net::vorn2::TransportMessage& request, std::string_view field) {
    const double seconds = request.getNumber(field);
    if (!request.isFieldSet(field) || !(std::abs(seconds) < 1e10)) return std::nullopt;
    return chartDateBase + Milliseconds(std::llround(seconds * 1000));
}

}  // namespace

void Vorn2Conversation::onCall(const base::Value& argument) {
    const auto bytes = argument.object<base::ByteArray>();
    if (!mCodec && bytes) mCodec = std::make_unique<net::vorn2::ByteArrayMessageDecoder>();
    if (!mCodec) mCodec = std::make_unique<net::vorn2::XmlMessageDecoder>();
    const auto request = mCodec->decodeMessage(bytes ? bytes->bytes : argument.toText());
    if (!request) return drop();

    const auto* session = sessionNamed(request->getString("SessionId"));
    if (request->name() == "LogoffReq") {
        if (session) services().sessions.close(sessionId());
    } else if (request->name() == "Ping") {
        if (!session) sendSessionEnd(true);
    } else {
        serve([this, request] { handle(*request); });
    }
}

void Vorn2Conversation::handle(const Message& request) {
    const auto& name = request.name();
    if (name == "LoginReq") return logIn(request);
    if (name == "ReloginReq") return resume(request);
    const auto* session = sessionNamed(request.getString("SessionId"));
    if (!session) return refuse(request, {error::expired, "The session has expired."});

    auto& user = *session->user;
    const auto& rows = services().rows;
    for (const auto table : {BookTable::orders, BookTable::trades, BookTable::closedTrades}) {
        if (name == "Get" + std::string(rowTypeOf(table)) + "s")
            return sendTable(request, rowTypeOf(table), rows.table(table, user));
    }
    if (name == "GetLeverageProfilesReq") return sendTable(request, "LeverageProfile", rows.leverageProfiles());
    if (name == "GetECNOrders") return sendTable(request, "ECNOrder", {});  // this broker fills at its own desk
    if (name == "ChangeSubscriptionReq") return changeSubscription(request, user);
    if (name == "ChangePasswordReq") return changePassword(request, user);
    if (name == "HistoryPropertiesReq") return sendChartProperties(request);
    if (name == "PriceHistoryReq") return sendChartHistory(request);
    handleOrders(request, Orders(services().desk, user));
}

void Vorn2Conversation::handleOrders(const Message& request, Orders orders) {
    const auto& name = request.name();
    if (name == "OrderReq") return answerOrder(request, orders.order(fieldsOf(request)));
    if (name == "AcceptOrderReq") return answerOrder(request, orders.accept(fieldsOf(request)));
    if (name == "AddOrderToOCOReq") return answerOrder(request, orders.addToGroup(fieldsOf(request)));
    if (name == "RemoveOrderFromOCOReq") return answerOrder(request, orders.removeFromGroup(fieldsOf(request)));
    if (name != "CreateOCOReq") return refuse(request, {error::notSupported, "There is no such command."});

    std::vector<MessageRef> members;
    for (const auto& group : request.repeatingGroups())
        members.insert(members.end(), group.groups().begin(), group.groups().end());
    std::vector<Orders::Fields> fields;
    for (const auto& member : members) fields.push_back(fieldsOf(*member));
    const auto outcomes = orders.createGroup(fields);
    for (std::size_t i = 0; i < answeredOf(members.size()); ++i) answerOrder(*members[i], outcomes[i]);
}

void Vorn2Conversation::logIn(const Message& request) {
    const auto systems = tradingSessions(Family::vorn2);
    const auto system = std::ranges::find(systems, request.getString("Connection"), &TradingSession::name);
    const auto session = services().sessions.open(
        {request.getString("Uid"), request.getString("Password"), request.getString("PIN")},
        system == systems.end() ? nullptr : &*system);
    if (!session) return refuse(request, session.error());
    attach(**session);

    const auto& user = *(*session)->user;
    const auto& rows = services().rows;
    std::vector<Row> described, quoted;
    for (const auto& each : instruments()) {
        described.push_back(rows.instrument(each, user));
        quoted.push_back(rows.offer(each));
    }
    const auto answer = answerTo(
        request, "LoginResp",
        {cell("NewSession", sessionId()), cell("UserKind", static_cast<int>(user.kind)), cell("UserID", user.id),
         cell("PriceChannel", services().priceUrl), cell("PriceChannelType", system->streamType)});
    addGroup(*answer, "SystemRules", "Rule", rows.rules(user));
    addGroup(*answer, "Accounts", "Account", rows.table(BookTable::accounts, user));
    addGroup(*answer, "Instruments", "Instrument", described);
    addGroup(*answer, "Offers", "Offer", quoted);
    addGroup(*answer, "LeverageProfiles", "LeverageProfile", rows.leverageProfiles());
    send(answer);
}

// Clients always name message 0, so they get everything since the login.
void Vorn2Conversation::resume(const Message& request) {
    const auto* session = services().sessions.hear(request.getString("LostSession"));
    if (!session) return refuse(request, {error::expired, "The session has expired."});
    attach(*session);
    for (const auto& change : session->changes) sendChange(change);
    send(answerTo(request, "ReloginResp"));
}

void Vorn2Conversation::sendTable(const Message& request, std::string_view type, const std::vector<Row>& rows) {
    const auto list = std::string(type) + "s";
    const auto answer = answerTo(request, "Get" + list + "Resp");
    addGroup(*answer, list, type, rows);
    send(answer);
}

void Vorn2Conversation::changeSubscription(const Message& request, User& user) {
    const auto* instrument = findInstrument(request.getInt("OfferID"));
    const auto status = request.getString("Status");
    if (!instrument || (status != "T" && status != "V" && status != "D"))
        return refuse(request, {error::unknown, "There is no such instrument."});
    if (!user.mayChangeSubscriptions) return refuse(request, {error::unknown, "You cannot follow more."});
    user.subscriptions[instrument->offerId] = status.front();
    send(answerTo(request, "ChangeSubscriptionResp"));
    sendUpdate("Instrument", "U", services().rows.instrument(*instrument, user));
}

void Vorn2Conversation::changePassword(const Message& request, User& user) {
    if (request.getString("NewPassword").empty())
        return refuse(request, {error::amount, "The password is too short."});
    user.password = request.getString("NewPassword");
    send(answerTo(request, "ChangePasswordResp"));
}

void Vorn2Conversation::sendChartProperties(const Message& request) {
    std::vector<Row> symbols, periods;
    for (const auto& each : instruments())
        symbols.push_back(
            {cell("Name", each.symbol), cell("Precision", each.digits), cell("SortOrder", each.offerId)});
    for (const auto& each : chartPeriods())
        periods.push_back(
            {cell("Id", each.id), cell("Interval", each.interval()), cell("Duration", each.period.count)});
    const auto answer = answerTo(request, "HistoryPropertiesResp");
    addGroup(*answer, "Instruments", "HistoryInstrument", symbols);
    addGroup(*answer, "Periods", "HistoryPeriod", periods);
    send(answer);
}

// Prices are steps of the last decimal from the first open. Bars are dated in minutes from the first bar, ticks in
// milliseconds from the previous tick.
void Vorn2Conversation::sendChartHistory(const Message& request) {
    const auto symbol = request.getString("Instrument"), periodId = request.getString("Period");
    const auto history = chartHistory(services().history, symbol, periodId, chartDateOf(request, "DtFrom"),
                                      chartDateOf(request, "DtTo"));
    if (!history) return refuse(request, history.error());

    const bool isTick = history->period.unit == Period::Unit::tick;
    const double scale = std::pow(10, history->instrument.digits);
    const auto steps = [scale](double rate) { return std::round(rate * scale); };
    const auto dateOf = [isTick](const Candle& candle) {
        return static_cast<double>((candle.time.time_since_epoch().count() - chartDateBase.milliseconds()) /
                                   (isTick ? 1 : 60'000));
    };
    const auto first = history->candles.empty() ? Candle() : history->candles.front();
    double reference = dateOf(first);
    std::vector<Row> rates;
    for (const auto& candle : history->candles) {
        const auto price = [&](std::string_view name, double rate) {
            return cell(name, steps(rate) - steps(first.open));
        };
        rates.push_back(
            {cell("Date", dateOf(candle) - reference), price("BidOpen", candle.open),
             price("BidClose", candle.close), price("BidHigh", candle.high), price("BidLow", candle.low),
             price("AskOpen", candle.open + candle.spread), price("AskClose", candle.close + candle.spread),
             price("AskHigh", candle.high + candle.spread), price("AskLow", candle.low + candle.spread)});
        if (isTick) reference = dateOf(candle);
    }
    const auto answer = answerTo(request, "PriceHistoryResp",
                                 {cell("BaseRate", steps(first.open)), cell("BaseDate", dateOf(first)),
                                  cell("Instrument", symbol), cell("Period", periodId)});
    addGroup(*answer, "Rates", "PeriodRate", rates);
    send(answer);
}

void Vorn2Conversation::answerOrder(const Message& request, const Orders::Outcome& outcome) {
    if (!outcome) return refuse(request, outcome.error());
    send(answerTo(request, "OrderResp", {cell("OrderID", outcome->orderId)}));
}

void Vorn2Conversation::refuse(const Message& request, const base::Error& error) {
    send(answerTo(request, "Response", {cell("Executed", 0), cell("Err", databaseText(error))}));
}

void Vorn2Conversation::sendChange(const Change& change) {
    sendUpdate(rowTypeOf(change.table), change.operation(), change.row);
}

void Vorn2Conversation::sendUpdate(std::string_view type, std::string_view operation, const Row& row) {
    const auto now = static_cast<double>(services().desk.loop.wallClock().time_since_epoch().count());
    const auto message =
        create(std::string(type) + "Msg", {cell("MsgId", ++mLastMessageId), cell("Fragment", "S"),
                                           cell("Op", operation), cell("Type", "MSG"), cell("Timestamp", now)});
    addGroup(*message, std::string(type) + "s", type, {row});
    send(message);
}

// There is no message that asks for a new login: the client finds out when its relogin is refused.
void Vorn2Conversation::sendSessionEnd(bool mayLogInAgain) {
    if (mayLogInAgain) return drop();
    send(create("LogoutMsg"));
}

Vorn2Conversation::MessageRef Vorn2Conversation::create(std::string_view type, const Row& row) const {
    auto message = mCodec->createMessage(type);
    message->setField("SessionId", sessionId());
    for (const auto& each : row) message->setField(each.vorn2, each.value);
    return message;
}

Vorn2Conversation::MessageRef Vorn2Conversation::answerTo(const Message& request, std::string_view type,
                                                          const Row& row) const {
    auto answer = create(type, row);
    answer->setField("RequestId", request.getString("RequestId"));
    if (!answer->isFieldSet("Executed")) answer->setField("Executed", 1);
    return answer;
}

void Vorn2Conversation::addGroup(Message& message, std::string_view name, std::string_view type,
                                 const std::vector<Row>& rows) const {
    net::vorn2::RepeatingGroup group{std::string(name), std::string(type)};
    for (const auto& row : rows) group.addGroup(create(type, row));
    message.addRepeatingGroup(std::move(group));
}

void Vorn2Conversation::sendRaw(std::string bytes) {
    call("receive", std::make_shared<base::ByteArray>(std::move(bytes)));
}

void Vorn2Conversation::send(const MessageRef& message) {
    const auto encoded = mCodec->encodeMessage(*message);
    call("receive", encoded.isText() ? base::Value(std::make_shared<base::ByteArray>(*encoded.text())) : encoded);
}

}  // namespace broker::vorn

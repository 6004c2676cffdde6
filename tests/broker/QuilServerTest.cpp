/*
 * Posts hand-written protocol texts to a whole broker through a fake HTTP client and checks the
 * texts that come back. request builds a command, ask sends it by post and decodes the answer, and
 * run reduces that to one text. logIn has to precede what needs a session, because it stores the
 * id that post puts into the texts; poll stores the marks that the next poll sends. Some tests
 * also act on the book, the market or the faults directly and look for the effect in the answers.
 */
#include "broker/quil/Server.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "base/Base64.h"
#include "base/ByteReader.h"
#include "base/Zlib.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"
#include "broker/TradingSessions.h"
#include "net/quil/encoding/XmlMessageEncoding.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/vectors/QuilVectors.h"

namespace {

using namespace std::chrono_literals;
using net::quil::MessageList;
using Params = std::vector<std::pair<std::string, std::string>>;

// The search goes on behind the inserted text, so by may contain what, as in poll, where the start
// of a parameter is replaced by itself and a mark. what must not be empty, or the loop would not
// end.
std::string replaced(std::string text, std::string_view what, std::string_view by) {
    for (auto at = text.find(what); at != text.npos; at = text.find(what, at + by.size()))
        text.replace(at, what.size(), by);
    return text;
}

// A client without a client: it posts the texts of requests and reads those of answers.
struct BrokerQuil : testing::Test {
    BrokerQuil() { broker.market().setMoving(false); }

    // The body of the answer, or "lost".
    std::string post(std::string_view messages, std::string_view path = "/servlet/quil") {
        const auto batch = vectors::quilBatch(vectors::withSession(std::string(messages), id));
        // Batches of 256 bytes or more travel deflated, under a header name of their own.
        const bool deflated = batch.size() >= 256;
        base::HttpRequest request{"POST", "http://broker" + std::string(path) + "?rnd=5"};
        request.headers = {{deflated ? "QUIL_HEADER_DEFLATE" : "QUIL_HEADER",
                            base::toBase64(deflated ? base::deflate(batch) : batch)},
                           {"nisk_serialization", framed ? "c" : "x"}};
        request.body = "\n";
        // Stays if no answer came when the loop advanced by zero, which is how a late answer
        // shows.
        std::string body = "nothing";
        auto exchange = http.send(std::move(request), [&](auto answer) { body = answer ? answer->body : "lost"; });
        loop.advance(0ms);
        // A body that can't be inflated is taken as plain text.
        return base::inflate(body).value_or(body);
    }
    MessageList ask(std::string_view messages) {
        // What can't be decoded becomes an empty list, so a caller that takes front relies on an
        // answer.
        return net::quil::XmlMessageEncoding().decode(post(messages), "quil").valueOr({});
    }
    // One command; the text of its answer, or of the refusal.
    std::string run(int command, const Params& params = {}) {
        const auto answers = ask(request(command, params));
        return answers.size() == 1 ? textOf(*answers.front()) : "no answer";
    }
    // Without a tail this is a message of its own; with one it is a group for the list of a batch,
    // and the tail's fields follow the parameters.
    std::string request(int command, const Params& params, std::string_view tail = {}) {
        std::string text = R"(<f n="35">U54</f><f n="SID">{SID}</f><f n="112">{SID}-9</f><f n="9028">)" +
                           std::to_string(command) + R"(</f><l n="9016">)";
        for (auto& [name, value] : params)
            text += R"(<g><f n="9017">)" + name + R"(</f><f n="9018">)" + value + "</f></g>";
        text += "</l>" + std::string(tail);
        return tail.empty() ? R"(<m t="U54" q="0">)" + text + "</m>" : "<g>" + text + "</g>";
    }
    static std::string textOf(const net::quil::FieldGroup& answer) {
        // An answer with the list 9016 has its text in the first group; one without it, such as a
        // refusal, in field 9029.
        const auto params = answer.getListValue("9016");
        return params ? std::string(params->groups().front()->text("9018")) : std::string(answer.text("9029"));
    }

    MessageList logIn(std::string_view name = "trader", std::size_t session = 0) {
        auto& chosen = broker::tradingSessions()[session];
        auto text = replaced(replaced(std::string(vectors::quilLogin), "{ID}", chosen.id), "{SUBID}", chosen.subId);
        // The brackets make sure that just a whole value is replaced.
        auto answers = ask(replaced(text, ">trader<", ">" + std::string(name) + "<"));
        const auto lines = std::string(answers.front()->text("927"));
        const auto line = lines.find('\n');
        // For 0, a line end and abc;20;101 this cuts out abc, between the line end and the first
        // semicolon. After a refusal the old id stays, and later requests still carry it.
        if (answers.front()->text("926") == "1") id = lines.substr(line + 1, lines.find(';') - line - 1);
        return answers;
    }
    // The lines that a poll brings, and from then on only newer ones.
    std::string poll() {
        // The marks of the last poll go in right behind the start of their values; on the first
        // poll they are empty themselves.
        auto text = replaced(std::string(vectors::quilPoll), R"(MsgID</f><f n="9018">)",
                             R"(MsgID</f><f n="9018">)" + messageId);
        const auto answers =
            ask(replaced(text, R"(BrcastID</f><f n="9018">)", R"(BrcastID</f><f n="9018">)" + broadcastId));
        const std::string all(answers.front()->text("58"));
        std::vector<std::string> header{""};
        for (const char c : all.substr(0, all.find('\n'))) {
            if (c == ';')
                header.emplace_back();
            else
                header.back() += c;
        }
        // The first line is a header of six fields; the third and fourth are the marks for the
        // next poll, and the text behind that line is the news.
        EXPECT_EQ(header.size(), 6u) << all;
        broadcastId = header.at(2);
        messageId = header.at(3);
        return all.substr(all.find('\n') + 1);
    }

    base::SimulatedLoop loop;
    broker::Broker broker{loop};
    base::FakeHttpClient http{loop, broker.server()};
    std::string id, messageId, broadcastId;
    bool framed = false;
};

TEST_F(BrokerQuil, ALoginBringsTheTablesThatItAsksFor) {
    const auto answers = logIn();
    ASSERT_EQ(answers.size(), 1u);
    auto& answer = *answers.front();
    EXPECT_EQ(answer.msgType(), "BF");
    EXPECT_EQ(answer.text("112"), "NewSession-5-7-1");
    EXPECT_EQ(answer.text("926"), "1");
    EXPECT_EQ(answer.text("927"), "0\n" + id + ";20;101");
    std::string names;
    for (auto& group : answer.getListValue("9016")->groups()) names.append(group->text("9017")).append(" ");
    EXPECT_EQ(names, "quil EXTRA.3 EXTRA.5 EXTRA.139 EXTRA.9 EXTRA.138 ");
    EXPECT_TRUE(broker.quil().isLoggedIn(id));

    // Field 924 with a 2 ends the session, after which a command is answered with 926 as 3.
    ask(R"(<m t="BE" q="0"><f n="35">BE</f><f n="112">7</f><f n="924">2</f><f n="SID">{SID}</f></m>)");
    EXPECT_FALSE(broker.quil().isLoggedIn(id));
    EXPECT_EQ(ask(request(9, {})).front()->text("926"), "3");
}

TEST_F(BrokerQuil, RefusesWhoHasNoBusinessHere) {
    EXPECT_EQ(logIn("nobody").front()->text("927"), "ORA-20101: Wrong username or password");
    EXPECT_EQ(logIn("trader", 7).front()->text("926"), "2") << "the session is closed for the weekend";
    // The login goes through with 1234, so this makes its pin a wrong one. Three failures bring
    // three different refusals, and the fourth starts over with the first; a right pin then still
    // works.
    broker.users().find("several")->pin = "4321";
    for (auto expected : {"ORA-20164", "ORA-20165", "ORA-20166", "ORA-20164"})
        EXPECT_TRUE(logIn("several", 6).front()->text("927").starts_with(expected));
    broker.users().find("several")->pin = "1234";
    EXPECT_EQ(logIn("several", 6).front()->text("926"), "1");
    EXPECT_TRUE(run(46, {{"AcctID", "1000101"}}).starts_with("ORA-20112")) << "an account of somebody else";
    logIn("customer");
    EXPECT_TRUE(run(34, {{"AcctID", "1000401"}, {"OfferID", "1"}, {"BuySell", "B"}, {"Quantity", "1000"}})
                    .starts_with("ORA-20126"));
}

TEST_F(BrokerQuil, PollsRepeatOrdersAndTradesUntilTheClientAcknowledges) {
    logIn();
    const auto offers = poll();
    EXPECT_TRUE(offers.starts_with("OFFER;U;1;")) << offers;
    EXPECT_EQ(std::ranges::count(offers, '\n'), 2) << "it asked for two instruments";
    EXPECT_EQ(poll(), "");

    const Params order{{"AcctID", "1000101"}, {"Stage", "O"},       {"OfferID", "1"}, {"TradeID", ""},
                       {"BuySell", "B"},      {"Quantity", "1000"}, {"GTC", "IOC"},   {"Side", ""},
                       {"RateS", "1.00000"},  {"RateL", ""}};
    const auto answer = run(34, order);
    EXPECT_TRUE(answer.starts_with("0\n2026")) << answer;
    EXPECT_TRUE(answer.ends_with(";N\n")) << answer;
    const auto before = messageId;
    const auto lines = poll();
    // The order was filled at once, so the same poll reports it inserted and deleted, along with
    // the trade and the account.
    for (auto line : {"ORDER;I;", "ORDER;D;", "TRADE;I;", "ACCT;U;1000101"})
        EXPECT_NE(lines.find(line), lines.npos) << line;
    messageId = before;  // as if that answer had been lost
    // Sending the old mark brings the same lines again: a poll acknowledges by the mark it sends,
    // and the lines are kept until then.
    EXPECT_EQ(poll(), lines);
    EXPECT_EQ(poll(), "");

    const auto trade = broker.book().trades().front().id;
    const auto open = run(44, {{"AcctID", "1000101"}});
    // The line end and the semicolon make the id match a whole first field and not a part of
    // another.
    EXPECT_NE(open.find("\n" + trade + ";"), open.npos);
    EXPECT_EQ(run(34, {{"AcctID", "1000101"},
                       {"Stage", "C"},
                       {"OfferID", "1"},
                       {"TradeID", trade},
                       {"BuySell", "S"},
                       {"Quantity", "1000"}})
                  .substr(0, 6),
              "0\n2026");
    EXPECT_NE(poll().find("TRADE;D;" + trade + "\n"), std::string::npos);
    EXPECT_NE(run(67, {{"TraderID", "101"}, {"size", "30"}}).find("\n" + trade + ";"), std::string::npos);
    EXPECT_TRUE(broker.book().orders().empty());
}

TEST_F(BrokerQuil, BatchesAreAnsweredAsTheClientWants) {
    logIn();
    // Gives the second account a waiting order, so its part of the answer has a line to show while
    // the first account's has none.
    ASSERT_TRUE(broker.waiting().enter({{},
                                        {},
                                        "1000102",
                                        1,
                                        true,
                                        1'000,
                                        false,
                                        false,
                                        broker::Order::Kind::limit,
                                        broker::Order::State::waiting,
                                        1.0}));
    const auto answers = ask(vectors::quilOrdersOfTwoAccounts);
    ASSERT_EQ(answers.size(), 1u);
    EXPECT_EQ(answers.front()->msgType(), "U54.Batch");
    const auto embedded = answers.front()->getListValue("9036");
    ASSERT_EQ(embedded->size(), 2u);
    EXPECT_EQ(embedded->groups()[0]->text("112"), id + "-4");
    EXPECT_EQ(textOf(*embedded->groups()[0]), "0\n");
    // One line end closes the leading 0, the other the single order.
    EXPECT_EQ(std::ranges::count(textOf(*embedded->groups()[1]), '\n'), 2);
}

// Two entries of which one cancels the other, the first with a stop of its own: as one batch.
TEST_F(BrokerQuil, LinkedOrdersKnowEachOther) {
    logIn();
    auto entry = [&](const char* side, const char* rate, const char* name, Params more = {}) {
        Params params{{"AcctID", "1000101"}, {"OfferID", "1"}, {"BuySell", side},
                      {"Quantity", "1000"},  {"Rate", rate},   {"QID", name}};
        params.insert(params.end(), more.begin(), more.end());
        return request(34, params, R"(<f n="9020">1</f>)");
    };
    const auto answers = ask(
        R"(<m t="U54.Batch.Req" q="0"><f n="35">U54.Batch.Req</f><f n="SID">{SID}</f><f n="112">b</f><f n="9073">0</f>)"
        R"(<f n="1385">1</f><l n="9036">)" +
        entry("B", "1.05", "q1", {{"Stage", "O"}, {"Side", "-1"}, {"CONTINGENCY_TYPE", "1"}}) +
        entry("S", "1.04", "q2", {{"Side", "-1"}, {"CONTINGENCY_TYPE", "3"}, {"PRIMARY_QID", "q1"}}) +
        entry("B", "1.15", "q3", {{"Stage", "O"}, {"Side", "1"}, {"CONTINGENCY_TYPE", "1"}}) + "</l></m>");
    // Unlike the batch of two accounts, this one gets an answer for each request.
    ASSERT_EQ(answers.size(), 3u);
    auto& orders = broker.book().orders();
    ASSERT_EQ(orders.size(), 3u);
    // The entries of type 1 share a group; the stop refers to its entry by the name q1, which has
    // become the id of that order.
    EXPECT_EQ(orders[0].group, 1);
    EXPECT_EQ(orders[2].group, 1);
    EXPECT_EQ(orders[1].primaryId, orders[0].id);
    EXPECT_EQ(orders[1].kind, broker::Order::Kind::stop);
    EXPECT_TRUE(run(34, {{"AcctID", "1000101"},
                         {"OfferID", "1"},
                         {"BuySell", "S"},
                         {"Quantity", "1000"},
                         {"Rate", "1.04"},
                         {"Stage", "O"},
                         {"Side", "-1"},
                         {"PRIMARY_QID", "refused"}})
                    .starts_with("ORA-"))
        << "the stop of an entry that isn't there must not become an entry";
    const auto first = orders[0].id;
    // This takes the order out of its group but leaves it waiting, so orders[2] is still the third
    // entry; left alone, that one loses the group as well.
    EXPECT_EQ(run(131, {{"OrderID", first}, {"AcctID", "1000101"}}), "0\n");
    EXPECT_EQ(orders[2].group, 0) << "nobody is left to cancel";
    // At 1.049 the ask is under 1.05 and the first entry is filled; at 1.039 the bid is under 1.04
    // and its stop closes the trade. The entry at 1.15 stays out of reach.
    broker.market().setMiddle(1, 1.049);
    broker.market().setMiddle(1, 1.039);
    EXPECT_EQ(broker.book().closedTrades().size(), 1u);
}

TEST_F(BrokerQuil, PricesComeAsBytesWhereTheyCan) {
    logIn();
    framed = true;
    const auto bytes = post(vectors::quilPoll);
    base::ByteReader reader(bytes);
    EXPECT_EQ(reader.readUint32(), 9u);
    EXPECT_EQ(reader.readUint32(), 8u);
    EXPECT_EQ(reader.readUint8(), 'a');
    // Two numbers of four bytes fill 0 to 7, byte 8 tells the form, three bytes go unread, and so
    // the count is at 4 + 4 + 1 + 3 = 12.
    EXPECT_EQ(bytes.at(12), 2) << "two quotes behind the three bytes that nobody reads";
    ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 1'000));
    EXPECT_EQ(post(vectors::quilPoll).at(8), 'x') << "news of the tables go first";
}

TEST_F(BrokerQuil, TerminalsShareTheSessionAndLeaveItAlone) {
    logIn();
    const std::string terminal = "/chart-terminal/servlet/quil";
    const auto attached = post(
        R"(<m t="BE" q="0"><f n="35">BE</f><f n="112">a</f><f n="924">7</f><f n="9089">{SID}</f></m>)", terminal);
    EXPECT_NE(attached.find(R"(<f n="926" t="i">1</f>)"), attached.npos) << attached;
    ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 1'000));
    // The terminal's poll comes first to show that it neither gets the trade nor uses it up: the
    // next poll by the owner still brings it.
    EXPECT_EQ(post(vectors::quilPoll, terminal).find("TRADE;"), std::string::npos)
        << "who logged in hears of trades";
    EXPECT_NE(post(vectors::quilPoll).find("TRADE;"), std::string::npos);
    // The same kind of message ended the session in the login test; from the terminal's path it
    // must not.
    post(R"(<m t="BE" q="0"><f n="35">BE</f><f n="112">b</f><f n="924">2</f><f n="SID">{SID}</f></m>)", terminal);
    EXPECT_TRUE(broker.quil().isLoggedIn(id));
}

TEST_F(BrokerQuil, OffersTheTradingSessionsOfTheUser) {
    const std::string ask5 =
        R"(<m t="BE" q="0"><f n="35">BE</f><f n="112">a</f><f n="924">5</f><f n="553">NAME</f><f n="554">)"
        R"(e17674f762c410958b8e1dbc9b57d9df8147d9fb</f></m>)";
    EXPECT_EQ(ask(replaced(ask5, "NAME", "trader")).front()->text("927"),
              "0\nPRACTICE;P1;Practice;Prices stream in\n");
    const auto all = ask(replaced(ask5, "NAME", "several"));
    ASSERT_EQ(all.front()->getListValue("386")->size(), 8u);
    EXPECT_EQ(all.front()->getListValue("386")->groups()[6]->text("9018"), "PIN_REQUIRED=Y");
    EXPECT_EQ(ask(replaced(ask5, "NAME", "nobody")).front()->text("926"), "2");
}

TEST_F(BrokerQuil, APollMayWaitForNews) {
    logIn();
    // Moves the mark past what is already there, so that the request below finds no news and has
    // to wait.
    poll();
    const auto patient = replaced(replaced(std::string(vectors::quilPoll), R"(t="i">0)", R"(t="i">3000)"),
                                  R"(t="l">0)", R"(t="l">1)");
    const auto batch = vectors::quilBatch(vectors::withSession(
        replaced(patient, R"(MsgID</f><f n="9018">)", R"(MsgID</f><f n="9018">)" + messageId), id));
    std::vector<base::Loop::Milliseconds> answered;
    // Written out here because post advances the loop by zero and would give up on an answer that
    // waits.
    auto send = [&] {
        base::HttpRequest request{
            "POST", "http://broker/servlet/quil", {{"QUIL_HEADER", base::toBase64(batch)}}, "\n"};
        return http.send(std::move(request), [&](auto) { answered.push_back(loop.now()); });
    };
    const auto begin = loop.now();
    const auto first = send();
    loop.advance(1s);
    EXPECT_TRUE(answered.empty());
    ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 1'000));
    loop.advance(200ms);
    EXPECT_EQ(answered.size(), 1u);
    // A 9 in front makes the mark larger than those given out, so the trade that the first request
    // brought isn't news and this one waits its full three seconds.
    const auto second =
        http.send({"POST",
                   "http://broker/servlet/quil",
                   {{"QUIL_HEADER",
                     base::toBase64(replaced(batch, R"(MsgID</f><f n="9018">)", R"(MsgID</f><f n="9018">9)"))}},
                   "\n"},
                  [&](auto) { answered.push_back(loop.now()); });
    loop.advance(5s);
    ASSERT_EQ(answered.size(), 2u);
    // The second request left after 1,000 + 200 ms and waits 3,000 ms, which gives 4,200.
    EXPECT_NEAR(static_cast<double>((answered[1] - begin).count()), 4'200, 200) << "without news it ends in time";
}

TEST_F(BrokerQuil, DoesOnRequestWhatSeldomHappens) {
    auto control = [&](const char* query) {
        std::string text;
        auto request = http.send({.url = std::string("http://broker/control") + query},
                                 [&](auto answer) { text = answer->body; });
        loop.advance(0ms);
        return text;
    };
    EXPECT_NE(control("").find("/control?requote=ms"), std::string::npos);
    logIn();
    control("?requote=500&times=2");
    // The query is decoded: %3A is a colon and + a space.
    control("?endSessions=ORA-20175%3A+Bye");
    const auto placed = broker.dealer().place({{{}, {}, "1000101", 1, true, 1'000}});
    EXPECT_TRUE(placed->held);
    EXPECT_EQ(ask(request(9, {})).front()->text("927"), "ORA-20175: Bye");
}

TEST_F(BrokerQuil, FaultsComeOnRequest) {
    logIn();
    const auto order =
        request(34, {{"AcctID", "1000101"}, {"OfferID", "1"}, {"BuySell", "B"}, {"Quantity", "1000"}});
    using Kind = broker::Faults::Kind;
    // The client sees the same in this case and the next; just the book tells whether the order
    // was carried out.
    broker.faults().next(Kind::lostRequest);
    EXPECT_EQ(post(order), "lost");
    EXPECT_TRUE(broker.book().trades().empty());
    broker.faults().next(Kind::lostAnswer);
    EXPECT_EQ(post(order), "lost");
    EXPECT_EQ(broker.book().trades().size(), 1u);
    broker.faults().next(Kind::halfBatch);
    EXPECT_EQ(ask(order + order).size(), 1u);
    // Both orders of the batch were carried out, though one was answered: 1 + 2 = 3.
    EXPECT_EQ(broker.book().trades().size(), 3u);
    broker.faults().next(Kind::late, 1, 2s);
    EXPECT_EQ(post(order), "nothing");
    broker.faults().refuseLogin({20199, "No"});
    // The refused login leaves id as it was, so the order below still goes out with the old
    // session.
    EXPECT_EQ(logIn().front()->text("927"), "ORA-20199: No");
    broker.quil().endSessions("ORA-20176: Please log in again");
    EXPECT_EQ(ask(order).front()->text("927"), "ORA-20176: Please log in again");
    EXPECT_EQ(post("nonsense", "/servlet/quil").find("<m "), std::string::npos);
}

TEST_F(BrokerQuil, ChartsGetInstrumentsAndHistories) {
    logIn();
    const auto answers = ask(
        R"(<m t="g" q="0"><f n="35">g</f><f n="SID">{SID}</f><f n="335">c1</f></m>)"
        R"(<m t="V" q="0"><f n="35">V</f><f n="SID">{SID}</f><f n="262">c2</f><f n="112">c2</f>)"
        R"(<l n="146"><g><f n="55">EUR/USD</f></g></l><f n="9011" t="i">5</f><f n="9075"></f>)"
        R"(<f n="9014">20260105</f><f n="9015">09:30:00</f><f n="9021" t="i">3</f></m>)"
        R"(<m t="V" q="0"><f n="35">V</f><f n="SID">{SID}</f><f n="262">c3</f><l n="146"><g><f n="55">X</f></g></l></m>)");
    ASSERT_EQ(answers.size(), 3u);
    EXPECT_EQ(answers[0]->text("335"), "c1");
    EXPECT_EQ(answers[0]->getListValue("146")->size(), 40u);
    const auto bars = textOf(*answers[1]);
    EXPECT_TRUE(bars.starts_with("20260105 07:00:00;1.")) << bars;
    EXPECT_EQ(std::ranges::count(bars, '\n'), 3);
    // 27 semicolons make nine for each of the three bars.
    EXPECT_EQ(std::ranges::count(bars, ';'), 27);
    // An unknown instrument gets a message of another type that repeats the request's mark, and
    // the two other answers come through.
    EXPECT_EQ(answers[2]->msgType(), "Y");
    EXPECT_EQ(answers[2]->text("262"), "c3");
}

}  // namespace

#include "net/quil/transport/TransportSession.h"

#include <gmock/gmock.h>

#include "net/quil/WireFixture.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/transport/JobDasMessage.h"

namespace net::quil {
namespace {

using testing::ElementsAre;
using std::chrono_literals::operator""ms;
using std::chrono_literals::operator""s;

std::string paramOf(const FieldGroup& message, std::string_view name) {
    const auto list = message.getListValue("9016");
    for (const auto& group : list ? list->groups() : std::vector<std::shared_ptr<FieldGroup>>()) {
        if (group->text("9017") == name) return group->getStringValue("9018").value_or("-");
    }
    return "none";
}

std::vector<std::string> namesOf(const FieldGroup& message) {
    std::vector<std::string> names;
    for (const auto& field : message.fields()) names.push_back(field.name());
    return names;
}

struct QuilTransport : WireFixture {
    // What a session tells of itself.
    void follow(TransportSession& session) {
        mStatus = session.subscribe(transportStatusChange, [this, &session](TransportEvent& event) {
            told.push_back(std::string(code(session.status())) + ":" + event.message);
        });
    }
    // Answers the poll that waits: there is no news.
    void answerPoll(Fields fields = {}) { answerFirst(waiting(), "U60", fields); }

    std::vector<std::string> told;
    base::Subscription mStatus;
};

TEST_F(QuilTransport, LogsIn) {
    const auto session = makeSession();
    follow(*session);
    session->login({"db", "sub", "user", "secret", "EXTRA=3,5", "1;x=2", "addr", "token", "c2FsdA=="});
    const auto request = sent().at(0);
    EXPECT_THAT(namesOf(*request),
                ElementsAre("35", "923", "112", "924", "553", "554", "9016", "EXTRA", "556", "SID", "336", "625"));
    EXPECT_EQ(request->text("923"), request->text("112"));
    EXPECT_EQ(request->text("554"), "gVK8WC9YyFT1gMsQHTGCgT3sSv4=");
    EXPECT_EQ(paramOf(*request, "aRemoteAddress"), "addr;localhost;127.0.0.1");
    EXPECT_EQ(paramOf(*request, "EXTRA"), "3,5");
    EXPECT_EQ(paramOf(*request, "aPIN"), "wxDVg2HjxJ5mkdtptWDDRA==");
    EXPECT_EQ(paramOf(*request, "x"), "none");

    answerFirst(waiting(), "BF", {{"926", "1"}, {"927", "0\nSID7;22;77\n"}});
    EXPECT_THAT(told, ElementsAre("connecting:", "connected:"));
    EXPECT_EQ(session->sessionId(), "SID7");
    EXPECT_EQ(session->userKind(), 22);
    EXPECT_EQ(session->userId(), 77);
    EXPECT_EQ(session->createNextRequestId(), "SID7-1");
}

// The server still answers the keep-alive requests, but no change of a table can arrive.
TEST_F(QuilTransport, IsLostWhenItsPollsKeepFailing) {
    const auto session = loggedIn();
    follow(*session);
    loop.advance(4s);
    EXPECT_EQ(waiting()->request.timeout, 30s);
    http.server = [](auto exchange) { exchange->answer(500, ""); };
    waiting()->fail("The server did not answer in time");
    loop.advance(110s);
    EXPECT_THAT(told, ElementsAre());
    loop.advance(20s);
    EXPECT_THAT(told, ElementsAre("disconnected:Session was lost"));
}

TEST_F(QuilTransport, PricesAloneAnswerAPoll) {
    const auto session = loggedIn();
    follow(*session);
    for (int i = 0; i < 3; ++i) {
        http.server = {};
        loop.advance(4s);
        waiting()->fail("reset");
        http.server = [](auto exchange) { exchange->answer(200, encoded({makeMessage("MD.ByteArray")})); };
        loop.advance(130s);
    }
    EXPECT_THAT(told, ElementsAre());
}

TEST_F(QuilTransport, RefusedLoginsTellWhy) {
    const struct {
        const char* type;
        const char* status;
        const char* text;
        const char* told;
    } cases[] = {
        {"BF", "2", "ORA-20101: wrong", "failed:ORA-20101: wrong"},
        {"BF", "1", "only one line", "failed:Unexpected format of login response"},
        {"U55", "1", "", "failed:Invalid response"},
    };
    for (const auto& [type, status, text, expected] : cases) {
        const auto session = makeSession();
        session->login({"db", "sub", "user", "secret"});
        follow(*session);
        answerFirst(waiting(), type, {{"926", status}, {"927", text}});
        EXPECT_EQ(told.back(), expected);
        EXPECT_EQ(session->errorCode(), TransportErrorCode::LOGIN_FAILED);
    }
    const auto session = makeSession();
    follow(*session);
    session->login({"db", "sub", "user", "secret", "", "", "", "", "no Base64!"});
    EXPECT_EQ(session->status(), TransportSessionStatus::Failed);
    EXPECT_EQ(waiting(), nullptr) << "a password without its salt must not travel";
}

TEST_F(QuilTransport, ALoginWithoutAnswerFails) {
    auto session = makeSession();
    follow(*session);
    session->login({"db", "sub", "user", "secret"});
    waiting()->fail("no route");
    EXPECT_EQ(told.back(), "failed:ORA-20104: no route");
    EXPECT_EQ(session->errorCode(), TransportErrorCode::NETWORK_PROBLEM);

    session = makeSession();
    session->login({"db", "sub", "user", "secret"});
    waiting()->fail("false", base::httpError::security);
    EXPECT_EQ(session->errorCode(), TransportErrorCode::DISTRUSTED);

    session = makeSession("login-timeout=5000");
    follow(*session);
    session->login({"db", "sub", "user", "secret"});
    loop.advance(6s);
    EXPECT_EQ(told.back(), "failed:Operation is canceled by timeout.");
}

TEST_F(QuilTransport, ListsTradingSessions) {
    const auto session = makeSession();
    session->getSessionList("Demo", "user", "secret");
    EXPECT_EQ(sent().at(0)->text("554"), "e5e9fa1ba31ecd1ae84f75caaa474f3a663f05f4");
    EXPECT_EQ(sent().at(0)->text("625"), "Demo");

    auto group = std::make_shared<FieldGroup>();
    group->setStringValue("625", "U1");
    group->setStringValue("9018", "PIN_REQUIRED=Y;a=b");
    auto groups = std::make_shared<FieldGroupList>();
    groups->put(group);
    auto list = makeMessage("BF", {{"926", "1"}, {"927", "0\n\nU1;db1;Mini;For all\nU2;db2"}});
    list->setStringValue("112", sent().at(0)->getStringValue("112"));
    list->setListValue("386", groups);
    answer(waiting(), {list});

    EXPECT_EQ(session->status(), TransportSessionStatus::SessionListLoaded);
    ASSERT_EQ(session->sessionList().size(), 2u);
    const auto& first = session->sessionList()[0];
    EXPECT_EQ(first.subId + first.id + first.name + first.description, "U1db1MiniFor all");
    EXPECT_EQ(first.getParameter("PinCode"), "Y");
    EXPECT_EQ(session->sessionList()[1].id, "db2");
}

TEST_F(QuilTransport, PollsAPeriodAfterTheLastAnswer) {
    const auto session = loggedIn("sticking-time=1000");
    loop.advance(3s);
    ASSERT_EQ(countSent("U54"), 1);
    const auto poll = sent().back();
    EXPECT_EQ(poll->text("9028"), "0");
    EXPECT_EQ(poll->text("WaitTime"), "1000");
    EXPECT_EQ(paramOf(*poll, "MessageFlags"), "0");
    EXPECT_EQ(paramOf(*poll, "MarketDepth"), "false");
    EXPECT_EQ(paramOf(*poll, "POLL_INSTRUMENT"), "none");

    loop.advance(5s);
    EXPECT_EQ(countSent("U54"), 1) << "one at a time";
    answerPoll({{"9011", "1000"}, {"58", "0;time;b1;m2;x3;news"}});
    EXPECT_EQ(received.size(), 1u);
    session->setParameter("POLL_INSTRUMENT", "1,2");
    JobDasMessage::setMarketDepth(true);
    loop.advance(1100ms);
    ASSERT_EQ(countSent("U54"), 2) << "as soon as the server wished";
    EXPECT_EQ(
        paramOf(*sent().back(), "BrcastID") + paramOf(*sent().back(), "MsgID") + paramOf(*sent().back(), "MailID"),
        "b1m2x3");
    EXPECT_EQ(paramOf(*sent().back(), "POLL_INSTRUMENT"), "1,2");
    EXPECT_EQ(paramOf(*sent().back(), "MarketDepth"), "true");

    answerPoll({{"58", "0;time;b4;m5"}});
    EXPECT_EQ(session->cursor().broadcastId, "b1") << "a text without all ids brings none";
    loop.advance(2900ms);
    EXPECT_EQ(countSent("U54"), 2);
    loop.advance(200ms);
    EXPECT_EQ(countSent("U54"), 3);
    answer(waiting(), {});
    loop.advance(3100ms);
    EXPECT_EQ(countSent("U54"), 4) << "an exchange without a reply doesn't end the polling";
}

TEST_F(QuilTransport, SplitsPollsForPrices) {
    const struct {
        bool price, trading;
        int period;
        const char* flags;
    } cases[] = {
        {true, true, 0, "0"},     {true, true, 1000, "1022 1"}, {false, true, 1000, "1"},
        {true, false, 0, "1022"}, {true, false, 1000, "1022"},  {false, false, 5, "1023"},
    };
    for (const auto& [price, trading, period, expected] : cases) {
        const auto session = loggedIn();
        session->setPricePullPeriod(period);
        session->setPullPriceData(price);
        session->setPullTradingData(trading);
        const auto before = http.exchanges.size();
        std::string flags;
        for (int i = 0; i < 31 && flags.size() < std::string_view(expected).size(); ++i) {
            loop.advance(100ms);
            if (!waiting()) continue;
            flags += (flags.empty() ? "" : " ") + paramOf(*batchOf(waiting()->request)[0], "MessageFlags");
            if (flags == "1022" && std::string_view(expected) == "1022 1") loop.advance(2s);
            answer(waiting(), {});
        }
        EXPECT_EQ(flags, expected) << price << trading << period;
        EXPECT_GT(http.exchanges.size(), before);
        session->logout();
        while (waiting()) answer(waiting(), {});
    }
}

TEST_F(QuilTransport, ACommandBringsThePollForward) {
    const auto session = loggedIn();
    EXPECT_TRUE(post(*session, command("c1")));
    answerFirst(waiting(), "U55");
    EXPECT_EQ(received.back()->text("112"), "c1");
    loop.advance(400ms);
    EXPECT_EQ(countSent("U54"), 1);
    loop.advance(200ms);
    EXPECT_EQ(countSent("U54"), 2);
    answerPoll();

    loop.advance(2800ms);
    EXPECT_TRUE(post(*session, command("c2")));
    answerFirst(waiting(), "U55");
    loop.advance(300ms);
    EXPECT_EQ(countSent("U54"), 4) << "a poll that is due sooner isn't put off";
}

TEST_F(QuilTransport, AFailedPollFailsNoOrder) {
    const auto session = loggedIn("communication-channels=2");
    loop.advance(3s);
    const auto poll = waiting();
    post(*session, command("c1"));
    poll->fail("connection reset");
    EXPECT_TRUE(received.empty());
    answerFirst(waiting(), "U55");
    ASSERT_EQ(received.size(), 1u);
    EXPECT_EQ(received[0]->msgType(), "U55");
}

TEST_F(QuilTransport, AFailedCommandIsRefusedOnceAndNeverSentAgain) {
    const struct {
        const char* name;
        std::function<void(base::FakeHttpClient::Exchange&)> fail;
        const char* text;
    } cases[] = {
        {"lost", [](auto& exchange) { exchange.fail("reset"); }, "ORA-20104: reset"},
        {"status", [](auto& exchange) { exchange.answer(502, ""); },
         "ORA-20104: The server answered with status 502"},
        {"garbage", [](auto& exchange) { exchange.answer(200, "<fxmsg v=\"?\">"); },
         "ORA-20104: Failed to decode server response."},
    };
    for (const auto& [name, fail, text] : cases) {
        const auto session = loggedIn();
        post(*session, command(name));
        loop.advance(1ms);  // it leaves
        fail(*waiting());
        ASSERT_EQ(received.size(), 1u);
        EXPECT_EQ(received[0]->msgType(), "U52");
        EXPECT_EQ(received[0]->text("112"), name);
        EXPECT_EQ(received[0]->getIntValue("9025"), -1);
        EXPECT_EQ(received[0]->text("9029"), text);
        received.clear();
        for (int i = 0; i < 100; ++i) {
            loop.advance(1s);
            if (waiting()) answer(waiting(), {});
        }
        EXPECT_TRUE(received.empty());
        int orders = 0;
        for (const auto& message : sent()) orders += message->text("112") == name;
        EXPECT_EQ(orders, 1);
    }
}

TEST_F(QuilTransport, CommandsSentFromWithinAnswersLeaveOnce) {
    const auto session = loggedIn();
    int posted = 0;
    onReceived = [&](const MessageRef&) {
        if (++posted < 20)
            post(*session, posted % 3 ? command(std::to_string(posted).c_str())
                                      : makeMessage("U54", {{"9028", "37"}, {"112", "ping"}}));
    };
    post(*session, command("0"));
    while (waiting()) answerFirst(waiting(), "U55");
    std::vector<std::string> ids;
    for (const auto& message : sent()) {
        if (message->text("9028") == "34") ids.emplace_back(message->text("112"));
    }
    EXPECT_EQ(posted, 20);
    EXPECT_THAT(ids, ElementsAre("0", "1", "2", "4", "5", "7", "8", "10", "11", "13", "14", "16", "17", "19"));
    EXPECT_EQ(paramOf(*received.at(3), "DAS"), "0\n") << "pings of others are answered here";
}

TEST_F(QuilTransport, WhatHasNotLeftCanBeTakenBack) {
    const auto session = loggedIn();
    post(*session, command("c1"));
    loop.advance(1ms);
    post(*session, command("c2"));
    EXPECT_TRUE(session->hasLeft("c1"));
    EXPECT_FALSE(session->hasLeft("c2"));
    EXPECT_FALSE(session->withdraw("c1"));
    EXPECT_TRUE(session->withdraw("c2"));
    EXPECT_FALSE(session->withdraw("c2"));
    answerFirst(waiting(), "U55");
    EXPECT_EQ(waiting(), nullptr);
    EXPECT_EQ(received.size(), 1u);

    http.setOnline(false);
    post(*session, command("c3"));
    loop.advance(1ms);
    EXPECT_FALSE(session->hasLeft("c3"));
    EXPECT_TRUE(session->withdraw("c3")) << "it waits for its connection";
    EXPECT_EQ(received.size(), 1u);
    EXPECT_EQ(waiting(), nullptr);
}

TEST_F(QuilTransport, ACommandLeavesInTimeOrNever) {
    for (const auto& [wait, isAnswered] : {std::pair(5000ms, true), std::pair(5001ms, false)}) {
        const auto session = loggedIn();
        http.setOnline(false);
        post(*session, command("c"));
        loop.advance(wait);
        http.setOnline(true);
        if (isAnswered) answerFirst(waiting(), "U55");
        ASSERT_EQ(received.size(), 1u);
        EXPECT_EQ(received[0]->msgType(), isAnswered ? "U55" : "U52");
        received.clear();
    }
}

TEST_F(QuilTransport, ACommandThatFindsNoConnectionIsRefusedAsUnsent) {
    const auto session = loggedIn();
    for (const int code : {base::httpError::network, base::httpError::security}) {
        post(*session, command("c"));
        waiting()->fail("No connection", code);
        ASSERT_EQ(received.size(), 1u);
        EXPECT_EQ(received[0]->getIntValue("9025"), FixDefs::REJECT_NOT_SENT);
        received.clear();
    }
}

// Each on a request of its own, while the server leaves an earlier one unanswered.
TEST_F(QuilTransport, OnlyChartsWaitForLong) {
    const auto session = loggedIn("polling-interval=700");
    post(*session, makeMessage("V", {{"112", "chart"}}), RequestKind::other);
    post(*session, makeMessage("V", {{"112", "chart2"}}), RequestKind::other);
    post(*session, makeMessage("U54", {{"9028", "67"}, {"112", "table"}}), RequestKind::table);
    session->postMessages({command("c1"), command("c2")}, RequestKind::command);
    post(*session, command("c3"));
    const auto requests = [this] {
        std::string all;
        for (std::size_t i = 0; waiting(i); ++i) {
            for (const auto& message : batchOf(waiting(i)->request)) {
                const bool isPoll = message->text("9028") == "0";
                all += isPoll ? "poll " : std::string(message->text("112")) + " ";
            }
            all += "| ";
        }
        return all;
    };
    loop.advance(400ms);
    EXPECT_EQ(requests(), "chart | ");
    loop.advance(200ms);
    EXPECT_EQ(requests(), "chart | c1 c2 | c3 | table | ");
    loop.advance(600ms);
    EXPECT_EQ(requests(), "chart | c1 c2 | c3 | table | poll | ");
    answerFirst(waiting(), "U55");
    EXPECT_EQ(requests(), "c1 c2 | c3 | table | poll | chart2 | ");
}

TEST_F(QuilTransport, ALostPollIsSentAnewWhenTheServerAnswersLaterRequests) {
    const auto session = loggedIn("communication-channels=2");
    loop.advance(3100ms);
    ASSERT_EQ(countSent("U54"), 1);
    loop.advance(4s);
    EXPECT_EQ(countSent("U54"), 1) << "the server may be slow";
    for (const auto patience : {0ms, 3500ms, 7400ms}) {  // a slow one gets more time
        post(*session, command("c"));
        answerFirst(waiting(1), "U55");
        const int before = countSent("U54");
        loop.advance(patience);
        EXPECT_EQ(countSent("U54"), before);
        loop.advance(500ms);
        EXPECT_EQ(countSent("U54"), before + 1);
        EXPECT_EQ(waiting(1), nullptr) << "the lost one is abandoned";
    }
    answerPoll({{"58", "0;time;b1;m2;x3;news"}});
    EXPECT_EQ(received.back()->text("58"), "0;time;b1;m2;x3;news");
}

TEST_F(QuilTransport, ALostPollIsSentAnewEvenIfNothingElseIsAnswered) {
    const auto session = loggedIn();
    loop.advance(7900ms);
    EXPECT_EQ(countSent("U54"), 1);
    loop.advance(300ms);
    EXPECT_EQ(countSent("U54"), 2);
}

TEST_F(QuilTransport, APollAfterAnOrderIsSentAnewSooner) {
    const auto session = loggedIn();
    post(*session, command("c1"));
    answerFirst(waiting(), "U55");
    loop.advance(2500ms);
    EXPECT_EQ(countSent("U54"), 2);
    loop.advance(400ms);
    EXPECT_EQ(countSent("U54"), 3);
    loop.advance(25s);
    EXPECT_EQ(countSent("U54"), 5) << "a silent server is not flooded";
}

// It holds the poll until there is news, and an order makes news.
TEST_F(QuilTransport, APollThatTheServerHoldsIsLateSoonAfterAnOrder) {
    const auto session = loggedIn("communication-channels=2;sticking-time=20000");
    loop.advance(3100ms);
    post(*session, command("c1"));
    answerFirst(waiting(1), "U55");
    loop.advance(2400ms);
    EXPECT_EQ(countSent("U54"), 2);
    loop.advance(400ms);
    EXPECT_EQ(countSent("U54"), 3);
}

TEST_F(QuilTransport, ALostTableIsAskedForOnceMore) {
    const auto session = loggedIn("polling-interval=700");
    post(*session, makeMessage("U54", {{"9028", "67"}, {"112", "table"}}), RequestKind::table);
    const auto first = waiting();
    const auto tables = [this] {
        int count = 0;
        for (const auto& message : sent()) count += message->text("112") == "table";
        return count;
    };
    for (int i = 0; i < 19; ++i) {
        loop.advance(100ms);
        if (waiting(1)) answerFirst(waiting(1), "U60");
    }
    EXPECT_EQ(tables(), 1);
    loop.advance(300ms);
    ASSERT_EQ(tables(), 2);
    first->fail("reset");
    EXPECT_TRUE(received.empty()) << "the other request may still be answered";
    for (Exchange next = waiting(); next; next = waiting())
        answerFirst(next, batchOf(next->request)[0]->text("9028") == "0" ? "U60" : "U55");
    ASSERT_EQ(received.size(), 1u);
    EXPECT_EQ(received[0]->text("112"), "table");
    loop.advance(10s);
    EXPECT_EQ(tables(), 2);
}

// The answer to one for prices repeats the position of the tables, which may have moved on.
TEST_F(QuilTransport, PollsThatOverlapDoNotUndoEachOthersProgress) {
    const auto session = loggedIn();
    session->setPricePullPeriod(2900);
    loop.advance(3000ms);
    const auto prices = waiting();
    loop.advance(700ms);
    const auto tables = waiting(1);
    ASSERT_TRUE(tables);
    answerFirst(tables, "U60", {{"58", "0;time;;m2;x3;"}});
    answerFirst(prices, "U60", {{"58", "0;time;b1;;;"}});
    const auto& cursor = session->cursor();
    EXPECT_EQ(cursor.broadcastId + cursor.messageId + cursor.mailId, "b1m2x3");
}

TEST_F(QuilTransport, LogsOutAfterThePendingRequests) {
    auto session = loggedIn();
    post(*session, command("c1"));
    loop.advance(1ms);
    post(*session, command("c2"));
    onReceived = [&](const MessageRef&) { EXPECT_FALSE(post(*session, command("c3"))); };
    session->logout();
    session->logout();
    ASSERT_EQ(received.size(), 1u) << "the trader knows that this order was never sent";
    EXPECT_EQ(received[0]->text("112"), "c2");
    EXPECT_EQ(received[0]->msgType(), "U52");
    session.reset();

    answerFirst(waiting(), "U55");
    const auto logoff = sent().back();
    EXPECT_EQ(logoff->text("924"), "2");
    EXPECT_EQ(logoff->text("SID"), "SID7");
    answer(waiting(), {});
    EXPECT_EQ(waiting(), nullptr);
    EXPECT_EQ(received.size(), 1u);
    loop.advance(60s);
    EXPECT_EQ(waiting(), nullptr);
}

TEST_F(QuilTransport, ASilentServerLosesTheSession) {
    const auto session = loggedIn("polling-interval=-1", "2.0");
    follow(*session);
    onReceived = [&](const MessageRef&) { EXPECT_FALSE(post(*session, command("c3"))); };
    loop.advance(21s);
    ASSERT_EQ(countSent("1"), 1);
    answerFirst(waiting(), "0");
    for (int i = 0; i < 4; ++i) {
        loop.advance(21s);
        if (waiting() && i < 3) answer(waiting(), {});
    }
    EXPECT_EQ(countSent("1"), 5);
    for (int i = 0; i < 250 && told.empty(); ++i) {
        post(*session, command("c1"));
        loop.advance(100ms);
        if (told.empty()) session->withdraw("c1");
    }
    EXPECT_THAT(told, ElementsAre("disconnected:Session was lost"));
    ASSERT_EQ(received.size(), 1u);
    EXPECT_EQ(received[0]->text("112"), "c1");
    waiting()->fail("at last");
    EXPECT_EQ(waiting(), nullptr) << "an order that was reported as lost must not arrive later";
}

TEST_F(QuilTransport, OldServersAreNotAskedWhetherTheyLive) {
    const auto session = loggedIn("polling-interval=-1;session-ping-interval=-1", "1.9");
    loop.advance(300s);
    EXPECT_TRUE(session->isLoggedIn());
    EXPECT_EQ(waiting(), nullptr);
}

TEST_F(QuilTransport, TheServerEndsTheSession) {
    const struct {
        const char* text;
        const char* told;
    } cases[] = {
        {"ORA-20103: Over", "expired:ora-20103: over"},
        {"ORA-20175: Down", "shutdown:ora-20175: down"},
        {"GRUM ORA-20176", "forcedRelogin:grum ora-20176"},
        {"Who are you?", "disconnected:who are you?"},
    };
    for (const auto& [text, expected] : cases) {
        const auto session = loggedIn();
        follow(*session);
        post(*session, command("c1"));
        answerFirst(waiting(), "BF", {{"926", "3"}, {"927", text}});
        EXPECT_EQ(told.back(), expected);
        ASSERT_EQ(received.size(), 1u) << "the order has its answer all the same";
        EXPECT_EQ(received[0]->msgType(), "U52");
        EXPECT_EQ(received[0]->text("9029"), text);
        EXPECT_FALSE(post(*session, command("c2")));
        received.clear();
    }
}

TEST_F(QuilTransport, PingsWithItsLatency) {
    const auto session = loggedIn("polling-interval=-1;session-ping-interval=10000");
    for (const auto latency : {100ms, 300ms, 0ms}) {
        while (!waiting()) loop.advance(100ms);
        loop.advance(latency);
        if (latency > 0ms) answerFirst(waiting(), "U55");
    }
    EXPECT_EQ(paramOf(*sent().back(), "LATENCY"), "200");
    EXPECT_EQ(paramOf(*sent().back(), "STATISTIC"), "ALL=2;ERR=0;LAST=300;ARML=200");
}

TEST_F(QuilTransport, BatchesTravelInHeaders) {
    const auto session = makeSession("http-header-encoding=X-A:1;serialization=t;http-servlet-path=/q");
    session->login({"db", "sub", "user", "secret"});
    const auto& request = waiting()->request;
    EXPECT_EQ(request.method + request.body, "POST\n");
    EXPECT_TRUE(request.url.starts_with("https://host.example/q?rnd=")) << request.url;
    std::vector<std::string> headers;
    for (const auto& [name, value] : request.headers) headers.push_back(name + "=" + value);
    headers.erase(headers.begin());
    EXPECT_EQ(request.headers[0].first, "QUIL_HEADER_DEFLATE");
    EXPECT_THAT(headers, ElementsAre("X-RIA=Ravelin", "X-A=1", "nisk_response-format=1", "nisk_serialization=x"));
    EXPECT_GE(request.timeout, 45s);
}

// The owner may let the session go inside each of its notices.
TEST_F(QuilTransport, MayBeDestroyedInsideItsOwnNotifications) {
    for (const auto last : {TransportSessionStatus::Connecting, TransportSessionStatus::Connected,
                            TransportSessionStatus::Failed, TransportSessionStatus::Disconnecting}) {
        auto session = makeSession();
        const auto status = session->subscribe(transportStatusChange, [&](TransportEvent&) {
            if (session->status() == last) session.reset();
        });
        session->login({"db", "sub", "user", "secret"});
        const bool fails = last == TransportSessionStatus::Failed;
        if (waiting()) answerFirst(waiting(), "BF", {{"926", fails ? "2" : "1"}, {"927", "0\nSID7;22;77\n"}});
        if (session) session->logout();
        EXPECT_EQ(session, nullptr);
        while (waiting()) answer(waiting(), {});
    }
    auto session = loggedIn();
    onReceived = [&](const MessageRef&) { session.reset(); };
    post(*session, command("c1"));
    post(*session, command("c2"));
    answerFirst(waiting(), "U55");
    EXPECT_EQ(session, nullptr);
}

}  // namespace
}  // namespace net::quil

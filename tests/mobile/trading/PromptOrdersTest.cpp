// Orders leave at once, whatever else the server leaves unanswered, and the tables soon show their results. What
// could not leave never does, and the trader reads the truth about it.
#include <gtest/gtest.h>

#include <chrono>
#include <set>

#include "broker/quil/Envelope.h"
#include "driver/DirectOrders.h"
#include "mobile/TraderOnPhone.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/quil/trading/CommandId.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

using namespace std::chrono_literals;
using Milliseconds = std::chrono::milliseconds;

enum class Request { order, chart, table, poll, ping, other };

Request kindOf(const net::quil::Message& message) {
    if (message.msgType() == "V" || message.msgType() == "g") return Request::chart;
    if (message.msgType() != "U54" && message.msgType() != "U54.Batch.Req") return Request::other;
    switch (message.getIntValue("9028")) {
        case 0:
            return Request::poll;
        case 37:
            return Request::ping;
        case net::quil::CommandId::GetClosedTrades:
        case net::quil::CommandId::GetOrdersByAccount:
        case net::quil::CommandId::GetTradesByAccount:
            return Request::table;
        default:
            return Request::order;
    }
}

class PromptOrders : public TraderOnPhone, public driver::DirectOrders {
protected:
    PromptOrders() {
        http.server = [this, serve = broker.server()](auto exchange) {
            mTimeouts.push_back(loop.after(exchange->request.timeout, [exchange] { exchange->fail("No answer"); }));
            if (exchange->request.url.find("/servlet/quil") != std::string::npos) inspect(exchange->request);
            serve(exchange);
        };
    }

    // The answer to the next request of this kind comes so late.
    void hold(Request kind, Milliseconds delay) {
        mHeld = kind;
        mDelay = delay;
    }
    void waitUntilHeld() {
        for (int i = 0; i < 1500 && mHeld; ++i) advance(100);
        ASSERT_FALSE(mHeld);
    }
    static std::size_t positions() { return session().dataModel().openPositions()->rowCount(); }

    // Taps on Submit. The order must leave within two seconds, and the tables have so many positions within five.
    void submit(std::size_t expectedPositions) {
        const auto sentBefore = mOrderTimes.size();
        const auto submitted = loop.now();
        tapControl("FXOKButton");
        while (positions() != expectedPositions && loop.now() - submitted < 60s) advance(50);
        EXPECT_LE((loop.now() - submitted).count(), 5000) << "until the tables show it";
        ASSERT_EQ(mOrderTimes.size(), sentBefore + 1);
        EXPECT_LE((mOrderTimes.back() - submitted).count(), 2000) << "until it leaves";
    }
    void openPage(std::string_view tab, std::string_view command) {
        tapText(tab);
        tapText("EUR/USD");
        tapControl(command);
    }
    std::string screen() const { return testing::PrintToString(everything()); }

private:
    void inspect(const base::HttpRequest& request) {
        const auto batch = broker::quil::readBatch(request);
        std::set<Request> kinds;
        for (const auto& message : *batch) {
            const auto kind = kindOf(*message);
            kinds.insert(kind);
            if (kind != Request::order) continue;
            mOrderTimes.push_back(loop.now());
            EXPECT_TRUE(mOrderIds.insert(std::string(message->text("112"))).second) << "sent twice";
        }
        EXPECT_TRUE(kinds.size() == 1 || !kinds.contains(Request::order)) << "it would wait for their answers";
        if (!mHeld || !kinds.contains(*mHeld)) return;
        broker.faults().next(broker::Faults::Kind::late, 1, mDelay);
        mHeld.reset();
    }

    std::optional<Request> mHeld;
    Milliseconds mDelay{0};
    std::vector<Milliseconds> mOrderTimes;
    std::set<std::string> mOrderIds;
    std::vector<base::Subscription> mTimeouts;
};

struct Unanswered {
    const char* name;
    Request request;
    Milliseconds delay;  // of the answer; longer than the client waits: it is lost

    friend void PrintTo(const Unanswered& each, std::ostream* out) { *out << each.name; }
};

constexpr Milliseconds lost = 10min;

class PromptOrdersBehind : public PromptOrders, public testing::WithParamInterface<Unanswered> {};

TEST_P(PromptOrdersBehind, LeaveAtOnce) {
    const auto& [name, request, delay] = GetParam();
    const bool isOfLogin = request == Request::table;
    if (isOfLogin) hold(request, delay);
    startWithSession();
    broker.market().setMoving(false);
    if (!isOfLogin) hold(request, delay);
    if (request == Request::order) {
        session().sendCommand(marketBuy());
        advance(100);
    }
    openPage("TabRates"_text, "marketBuyCmd");
    waitUntilHeld();
    submit(1);
    advance(60'000);
    const auto expected = request == Request::order ? 2u : 1u;
    EXPECT_EQ(broker.book().trades().size(), expected);
    EXPECT_EQ(positions(), expected);
}

TEST_P(PromptOrdersBehind, CloseAPosition) {
    const auto& [name, request, delay] = GetParam();
    const bool isOfLogin = request == Request::table;
    ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 1000).ok());
    if (isOfLogin) hold(request, delay);
    startWithSession();
    broker.market().setMoving(false);
    for (int i = 0; i < 300 && positions() != 1; ++i) advance(100);
    if (!isOfLogin) hold(request, delay);
    if (request == Request::order) {
        session().sendCommand(entryOrder(model::MarketSide::BUY, 1, 0.01));
        advance(100);
    }
    openPage("TabPositions"_text, "closeCmd");
    waitUntilHeld();
    submit(0);
    advance(60'000);
    EXPECT_TRUE(broker.book().trades().empty());
    EXPECT_EQ(positions(), 0u);
}

INSTANTIATE_TEST_SUITE_P(, PromptOrdersBehind,
                         testing::Values(Unanswered{"a chart that comes after 20 s", Request::chart, 20s},
                                         Unanswered{"a lost chart", Request::chart, lost},
                                         Unanswered{"a lost poll", Request::poll, lost},
                                         Unanswered{"a lost ping", Request::ping, lost},
                                         Unanswered{"a table at login that comes after 20 s", Request::table, 20s},
                                         Unanswered{"a lost table at login", Request::table, lost},
                                         Unanswered{"an earlier order", Request::order, 20s}));

TEST_F(PromptOrders, ShowTheirResultAlsoIfSeveralLeaveTogetherBehindALostPoll) {
    for (const int amount : {1000, 2000}) ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, amount).ok());
    startWithSession();
    broker.market().setMoving(false);
    hold(Request::poll, lost);
    openPage("TabSummary"_text, "closeAllCmd");
    waitUntilHeld();
    submit(0);
}

TEST_F(PromptOrders, NeverLeaveLate) {
    startWithSession();
    openPage("TabRates"_text, "marketBuyCmd");
    http.setOnline(false);
    tapControl("FXOKButton");
    advance(4500);
    EXPECT_FALSE(sees("BtnOk"_text)) << screen();
    advance(700);
    EXPECT_TRUE(sees("MsgCommandNotSent"_text)) << screen();
    http.setOnline(true);
    advance(60'000);
    EXPECT_TRUE(broker.book().trades().empty());
}

TEST_F(PromptOrders, AreStoppedByBackUnlessTheyHaveLeft) {
    startWithSession();
    broker.market().setMoving(false);
    const auto submitAndGoBack = [this](auto prepare) {
        for (int i = 0; i < 3 && !find<stage::Component>("logoutButton"); ++i) {
            back();
            advance(1000);
        }
        openPage("TabRates"_text, "marketBuyCmd");
        prepare();
        tap(control("FXOKButton"));
        advance(300);
        back();
        advance(1500);
    };
    submitAndGoBack([this] {
        hold(Request::order, 20s);
        session().sendCommand(entryOrder(model::MarketSide::BUY, 1, 0.01));
        advance(100);
    });
    EXPECT_TRUE(sees("MsgCommandWithdrawn"_text)) << "it waited for the other one: " << screen();
    tapText("BtnOk"_text);
    advance(30'000);
    EXPECT_TRUE(broker.book().trades().empty());

    submitAndGoBack([this] { http.setOnline(false); });
    EXPECT_TRUE(sees("MsgCommandWithdrawn"_text)) << screen();
    tapText("BtnOk"_text);
    http.setOnline(true);
    advance(30'000);
    EXPECT_TRUE(broker.book().trades().empty());

    submitAndGoBack([this] { hold(Request::order, 5s); });
    EXPECT_TRUE(sees("MsgSentAlready"_text)) << screen();
    tapText("BtnOk"_text);
    advance(30'000);
    EXPECT_EQ(broker.book().trades().size(), 1u);
}

}  // namespace
}  // namespace mobile

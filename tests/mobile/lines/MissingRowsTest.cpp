// A vorn server sends all orders and positions in one message, which can come late, or so that nobody can read it.
#include <gmock/gmock.h>

#include "broker/vorn/Server.h"
#include "mobile/TraderWithMessages.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/TradingPages.h"

namespace mobile {
namespace {

// Ends the session of a logged-in trader and tampers with the message that brings the rows back,
// then checks what the trader is told. The constructor opens a trade straight in the broker's book
// and goes to the positions tab. Each test puts a censor on the vorn server, which can hold a text
// back or shorten it, calls logInAgain and lets messagesDuring run the clock. The censor must be
// in place before the login, because the rows arrive with it.
class MissingRows : public TraderWithMessages {
protected:
    MissingRows() {
        if (GetParam().onTablet) turn();
        ticket = openTrade();
        tapText("TabPositions"_text);
        messagesDuring(30'000);  // a session that ends soon after its start is restored later
    }

    std::string openTrade() {
        const auto id = broker.book().openTrade("1000101", 1, true, 1000).value();
        advance(3000);
        return id;
    }
    // Closes the latest ticket in the book and not through the app, so the app can only learn of
    // it from the server.
    void closeTrade() { ASSERT_TRUE(broker.book().closeTrade(ticket, 1000)); }
    void openDetails() {
        if (!GetParam().onTablet) tapText("EUR/USD");
        ASSERT_TRUE(find<stage::Component>("closeCmd"));
    }
    // Runs no time itself: the reconnect happens in the messagesDuring call that follows.
    void logInAgain() { broker.endSessions("ORA-20176: Please log in again"); }
    static std::size_t news() {
        return TradingApplication::instance().notificationsCenter().notifications()->items().size();
    }
    static bool hasRows(std::string_view text) { return text.starts_with("<MessageBunch"); }

    std::string ticket;
};

TEST_P(MissingRows, AreNoNewsWhenTheyComeLate) {
    openDetails();
    const auto before = news();
    std::vector<base::Subscription> late;
    broker.vorn().setCensor([&](std::string& text) {
        if (!hasRows(text)) return true;
        // The timer gets its own copy of the text, as the censor's argument is gone by then, and
        // late holds the subscription for that second.
        late.push_back(loop.after(std::chrono::seconds(1), [this, text] { broker.vorn().sendRaw(text); }));
        return false;
    });
    logInAgain();
    EXPECT_EQ(messagesDuring(20'000), "");
    // One bunch was held back, so sendRaw did not bring the text through the censor again.
    EXPECT_EQ(late.size(), 1u);
    EXPECT_EQ(news(), before);
    EXPECT_TRUE(find<stage::Component>("closeCmd")) << testing::PrintToString(everything());
}

TEST_P(MissingRows, AreNotCalledGoneWhenNobodyCanReadThem) {
    openDetails();
    bool isSpoilt = true;
    broker.vorn().setCensor([&](std::string& text) {
        // Keeps the first half: a bunch of 4000 characters breaks off after 2000 and lacks its
        // closing tag.
        if (isSpoilt && hasRows(text)) text.resize(text.size() / 2);
        return true;
    });
    const auto before = news();
    const std::string incomplete = "MsgLoginIncomplete"_text, pageClosed = "MsgPageClosedByReconnect"_text;
    logInAgain();
    const auto told = messagesDuring(20'000);
    EXPECT_THAT(told, testing::HasSubstr(incomplete));
    EXPECT_THAT(told, testing::Not(testing::HasSubstr("MsgTradeClosed"_text)));
    EXPECT_EQ(news(), before);
    EXPECT_TRUE(sees(incomplete)) << testing::PrintToString(everything());  // in place of the list
    EXPECT_FALSE(sees("MsgTradesEmpty"_text));

    // What the server tells from now on counts.
    ticket = openTrade();
    EXPECT_GT(news(), before);
    openDetails();
    closeTrade();
    EXPECT_EQ(messagesDuring(3000), GetParam().onTablet ? "" : "MsgTradeClosed"_text);
    logInAgain();
    EXPECT_EQ(messagesDuring(20'000), "");

    isSpoilt = false;
    messagesDuring(60'000);
    logInAgain();
    EXPECT_EQ(messagesDuring(20'000), "");
    // The trade from the constructor is still open, since ticket was overwritten and closeTrade
    // took the second one.
    EXPECT_TRUE(sees("EUR/USD"));
}

TEST_P(MissingRows, CloseTheirPageWithoutAFalseReason) {
    TradingPages::openCloseTrade(session().dataModel().openPositions()->getRow(0));
    advance(1000);
    broker.vorn().setCensor([&](std::string& text) {
        if (hasRows(text)) text.resize(text.size() / 2);
        return true;
    });
    logInAgain();
    const auto told = messagesDuring(20'000);
    EXPECT_THAT(told, testing::HasSubstr("MsgPageClosedByReconnect"_text));
    EXPECT_THAT(told, testing::Not(testing::HasSubstr("MsgTradeClosed"_text)));
    EXPECT_FALSE(sees("BtnSubmit"_text));
}

INSTANTIATE_TEST_SUITE_P(, MissingRows, testing::Values(vornFamily, Family{"Practice vorn", 0, true}));

}  // namespace
}  // namespace mobile

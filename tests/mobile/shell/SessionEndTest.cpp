// A session is always working, visibly reconnecting, or ended with its reason shown on the login page. What the
// trader reads meanwhile is true.
#include <gmock/gmock.h>

#include "broker/quil/Server.h"
#include "mobile/TradingOnPhone.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/trading/TradingPages.h"
#include "mobile/trading/stops/TradeStopLimitDialogController.h"
#include "stage/Stage.h"
#include "ui/controls/views/MobileAlert.h"

namespace mobile {
namespace {

class SessionEnd : public TradingOnPhone {
protected:
    static constexpr const char* outcomeUnknown =
        "The server has not answered in time. Check your orders and positions before you try again.";

    void endSessions(std::string_view reason = "ORA-20176: Please log in again") {
        phone.broker.quil().endSessions(reason);
        phone.advance(10'000);
    }
    void submit() {
        phone.tap(control("FXOKButton"));
        phone.advance(100);
    }
    void openOrderPage() {
        TradingPages::openMarketOrder("EUR/USD", model::MarketSide::BUY);
        phone.settle();
    }
    // Reads and dismisses all message boxes, the topmost first.
    Texts readMessages() {
        Texts messages;
        while (!phone->popups().popups().empty()) {
            auto* box = dynamic_cast<ui::MobileAlert*>(&*phone->popups().popups().back());
            if (!box) break;
            messages.push_back(box->text());
            std::vector<stage::Button*> buttons;
            collect(*box, buttons);
            phone.tap(*buttons.back());
            phone.advance(600);
        }
        return messages;
    }
};

TEST_F(SessionEnd, LeadsToTheLoginPageWithItsReason) {
    constexpr struct {
        const char *reason, *refusal, *message;
    } cases[] = {
        {"ORA-20103: x", nullptr, "The server has ended your session. Please log in again."},
        {"ORA-20175: x", nullptr,
         "The server is shutting down and has ended your session. Please log in again later."},
        {"ORA-20176: x", "Account locked", "The connection was lost and could not be restored.\nAccount locked"},
    };
    for (const auto& each : cases) {
        if (each.refusal) phone.broker.faults().refuseLogin({20999, each.refusal});
        endSessions(each.reason);
        ASSERT_FALSE(TradingApplication::instance().session()) << each.reason;
        EXPECT_EQ(readMessages(), Texts{each.message});
        EXPECT_EQ(phone.broker.prices().lines(), 0u);
        EXPECT_EQ(phone->focus().focused(), &control("passwordEdit"));
        phone.logIn();
        phone.advance(2000);
    }
}

TEST_F(SessionEnd, ReleasesThePassword) {
    const std::weak_ptr credentials = TradingApplication::instance().lastLogin().authenticationParams;
    logOut();
    EXPECT_TRUE(credentials.expired());
    EXPECT_EQ(TradingApplication::instance().lastLogin().authenticationParams->password(), "");
}

TEST_F(SessionEnd, KeepsOpenPagesWithoutClaimingThatTheirSubjectIsGone) {
    buy();
    const auto position = [] { return session().dataModel().openPositions()->getRow(0); };
    const std::function<void()> pages[] = {
        [&] { TradingPages::openCloseTrade(position()); },
        [&] { openOrderPage(); },
        [&] {
            auto& screens = TradingApplication::instance().viewFactory();
            const auto page = screens.tradeStop();
            page->addSelectedRow(position());
            screens.showDialog(page);
        },
    };
    for (const auto& open : pages) {
        phone.advance(30'000);  // a session that ends soon after its start is restored later
        open();
        phone.settle();
        endSessions();
        EXPECT_EQ(readMessages(), Texts{});
        EXPECT_TRUE(phone.find<stage::Component>("FXOKButton"));
        phone.back();
        phone.advance(1000);
        ASSERT_EQ(positions(), 1u);
    }
}

TEST_F(SessionEnd, KeepsTheWarningThatAnOrderMayHaveBeenFilled) {
    for (const auto* reason : {"ORA-20176: x", "ORA-20103: x"}) {
        openOrderPage();
        phone.broker.faults().next(broker::Faults::Kind::lostAnswer);
        submit();
        ASSERT_TRUE(sees(outcomeUnknown));
        endSessions(reason);
        EXPECT_THAT(readMessages(), testing::Contains(outcomeUnknown)) << reason;
    }
}

TEST_F(SessionEnd, WarnsOfAnUnansweredOrderAtLogout) {
    openOrderPage();
    phone.broker.faults().next(broker::Faults::Kind::late, 1, std::chrono::seconds(20));
    submit();
    phone.back();
    phone.advance(1000);
    tapText("BtnOk"_text);
    logOut();
    EXPECT_THAT(readMessages(), testing::ElementsAre(testing::EndsWith(outcomeUnknown)));
}

TEST_F(SessionEnd, LeadsFromAnOpenConfirmationToThePositions) {
    openOrderPage();
    submit();
    phone.advance(2000);
    ASSERT_TRUE(sees("TitleOrderConfirmation"_text));
    endSessions();
    EXPECT_FALSE(sees("TitleOrderConfirmation"_text));
    EXPECT_EQ(rows().size(), 1u) << testing::PrintToString(everything());
}

TEST_F(SessionEnd, ShowsWhatHappenedUnderAWebPageOnceThatIsClosed) {
    openOrderPage();
    auto cover = phone->cover();
    phone.http.server = [](auto exchange) { exchange->fail("No route"); };
    submit();
    phone.advance(125'000);
    cover.end();
    phone.advance(1000);
    EXPECT_TRUE(sees("AWReconnecting"_text));
    phone.http.server = phone.broker.server();
    phone.advance(10'000);
    EXPECT_FALSE(sees("AWReconnecting"_text));
    EXPECT_THAT(readMessages(), testing::Contains(outcomeUnknown));
}

TEST_F(SessionEnd, LeavesNoOldTotalOnTheSummaryTab) {
    buy(2, 100);
    phone.broker.market().setMoving(true);
    showLastTabs();
    phone.advance(5000);
    ASSERT_FALSE(sees("(0.00)"));
    phone.broker.quil().endSessions("ORA-20176: x");
    phone.broker.book().callMargin("1000101");
    phone.advance(10'000);
    showLastTabs();
    EXPECT_TRUE(sees("(0.00)")) << testing::PrintToString(everything());
}

// The question is asked again if a reconnect has removed it and the tables still cannot be loaded.
TEST_F(SessionEnd, AsksAgainAboutTablesThatFailToLoad) {
    auto* table = session().dataModel().openPositions();
    const auto failLoading = table->subscribe(model::tableStatusChange, [&](auto&) {
        if (table->status() == model::TableStatus::Loading)
            phone.broker.faults().next(broker::Faults::Kind::lostRequest, 3);
    });
    for (int i = 0; i < 2; ++i) {
        endSessions();
        phone.advance(20'000);
        EXPECT_TRUE(sees("MsgLoginIncomplete"_text)) << i << testing::PrintToString(everything());
    }
}

}  // namespace
}  // namespace mobile

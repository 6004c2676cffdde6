#include <optional>
#include <string>
#include <string_view>

#include <gmock/gmock.h>

#include "base/CrashReport.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/shell/InvokeAction.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/AuthenticationParams.h"
#include "net/session/ITradingSession.h"
#include "ui/controls/FXEditBox.h"

namespace mobile {
namespace {

using testing::HasSubstr, testing::Not;

class Launch : public TraderOnPhone {
protected:
    void launch(const std::string& query) {
        client().launch("trading://start?" + query);
        advance(4000);
    }
    static std::string as(const std::string& user) { return "&connection=Practice&password=practice&user=" + user; }
    static std::string user() {
        const auto& application = TradingApplication::instance();
        return application.session() ? application.lastLogin().authenticationParams->login() : "";
    }
    bool showsDetailsOf(std::string_view symbol) const {
        return find<stage::Component>("marketBuyCmd") && sees(symbol);
    }
};

TEST(InvokeActionText, OnlyAWellFormedQueryGivesAnAction) {
    const auto action = InvokeAction::parse("any thing?action=login&user=a+b&password=p%26%3D%2B?=");
    ASSERT_TRUE(action);
    EXPECT_EQ(action->action, "login");
    EXPECT_THAT(action->params,
                testing::ElementsAre(testing::Pair("password", "p&=+?="), testing::Pair("user", "a b")));
    EXPECT_FALSE(InvokeAction::parse("trading://action=login"));
    EXPECT_FALSE(InvokeAction::parse("trading://?action=login&user"));
}

TEST_F(Launch, AtTheFirstStartTheLoginWaitsForTheAgreementAndThenShowsTheSymbol) {
    client().launch("trading://start?action=selectSymbol&symbol=usdjpy" + as("trader"));
    start();
    advance(2000);
    EXPECT_EQ(user(), "");
    acceptAgreement();
    advance(4000);
    EXPECT_EQ(user(), "trader");
    EXPECT_TRUE(showsDetailsOf("USD/JPY"));
    back();
    advance(1000);
    EXPECT_TRUE(sees("TabPositions"_text)) << "the symbol is shown once";
}

TEST_F(Launch, AConnectionThatIsNotInTheListGetsNoLoginAndLeavesNoPassword) {
    start();
    acceptAgreement();
    launch("action=login&connection=Elsewhere&user=trader&password=practice");
    EXPECT_EQ(user(), "");
    EXPECT_EQ(control<ui::FXEditBox>("passwordEdit").text(), "");
}

TEST_F(Launch, AFailedLoginNeitherBlocksTheNextLaunchNorReachesTheLog) {
    start();
    acceptAgreement();
    launch("action=login&connection=Practice&user=trader&password=hunter2");
    EXPECT_TRUE(sees("Login failed. The login or the password is wrong."));
    launch("action=login" + as("trader"));  // the box closes by itself
    EXPECT_EQ(user(), "trader");
    EXPECT_FALSE(sees("Login failed. The login or the password is wrong."));
    logOut();
    launch("action=login%26password%3Dhunter2");
    tapControl("editConnectionsButton");
    launch("action=login" + as("trader"));
    EXPECT_EQ(user(), "trader");
    EXPECT_THAT(base::CrashReport::build(),
                testing::AllOf(HasSubstr("Invoke action login"), Not(HasSubstr("hunter2"))));

    launch("action=selectSymbol&symbol=EURUSD" + as("trader"));
    EXPECT_TRUE(showsDetailsOf("EUR/USD")) << "no login page was left beneath the main screen";
}

TEST_F(Launch, TheSameUserGetsTheSymbolFromAnyPageWithoutAQuestion) {
    startWithSession();
    launch("action=selectSymbol&symbol=GBP/USD" + as("trader"));
    EXPECT_TRUE(showsDetailsOf("GBP/USD"));
    tapControl("marketBuyCmd");
    launch("action=selectSymbol&symbol=usdchf" + as("trader"));
    EXPECT_TRUE(showsDetailsOf("USD/CHF"));
    back();
    settle();
    tapText("TabPositions"_text);
    launch("action=selectSymbol&symbol=eurusd" + as("trader"));
    EXPECT_TRUE(showsDetailsOf("EUR/USD"));
}

class LaunchedSymbol : public testing::TestWithParam<base::LayoutKind>, public ClientOnPhone {
protected:
    LaunchedSymbol() : ClientOnPhone(320, GetParam()) {}
};

TEST_P(LaunchedSymbol, ThatIsNotInTheListIsToldWithoutTheTextOfTheLink) {
    startWithSession();
    for (const std::string symbol : {"Please+call+us", "GBPCHF"}) {  // the trader has hidden the second
        client().launch("trading://start?action=selectSymbol&connection=Practice&user=trader&symbol=" + symbol);
        advance(1000);
        EXPECT_TRUE(sees("MsgLaunchedSymbolUnlisted"_text)) << symbol;
        EXPECT_THAT(everything(), Not(testing::Contains(HasSubstr("Please call"))));
        tapText("BtnOk"_text);
        advance(1000);
        EXPECT_TRUE(sees("TabPositions"_text));
    }
}

INSTANTIATE_TEST_SUITE_P(Launch, LaunchedSymbol,
                         testing::Values(base::LayoutKind::phone, base::LayoutKind::tablet));

TEST_F(Launch, AnotherUserIsLoggedInOnlyAfterAYes) {
    startWithSession();
    launch("action=selectSymbol&symbol=EURUSD" + as("fifo"));
    launch("action=login" + as("customer"));  // ignored while the question is open
    tapText("BtnNo"_text);
    advance(1000);
    EXPECT_EQ(user(), "trader");
    EXPECT_TRUE(showsDetailsOf("EUR/USD"));

    launch("action=login" + as("fifo"));
    tap(visibleText("BtnYes"_text));
    advance(4000);
    EXPECT_EQ(user(), "fifo");
}

TEST_F(Launch, ARequoteIsAnsweredFirst) {
    startWithSession();
    broker.market().setMoving(false);
    for (const bool accepts : {true, false}) {
        broker.dealer().intervene({broker::Dealer::Answer::Kind::requote, std::chrono::milliseconds(500)});
        launch("action=selectSymbol&symbol=EURUSD" + as("trader"));
        tapControl("marketBuyCmd");
        tapText("BtnSubmit"_text);
        advance(2000);
        ASSERT_TRUE(sees("LbDealerOffersRate"_text));
        launch("action=selectSymbol&symbol=GBP/USD" + as("trader"));
        EXPECT_TRUE(sees("LbDealerOffersRate"_text));
        if (accepts)
            tapText("BtnAccept"_text);
        else
            advance(20'000);
        advance(2000);
        EXPECT_EQ(broker.book().trades().size(), 1u);
        if (!accepts) tapText("BtnOk"_text);
        EXPECT_TRUE(showsDetailsOf("GBP/USD"));
    }
}

TEST_F(Launch, AQuestionThatWasClosedWithoutAnAnswerBlocksNothing) {
    startWithSession();
    launch("action=login" + as("fifo"));
    TradingApplication::instance().closePopups();
    advance(1000);
    launch("action=open&platform=sky_vne");
    EXPECT_EQ(user(), "trader");
    EXPECT_TRUE(sees("Skyvne"));
}

TEST_F(Launch, TheQuestionAboutMissingDataComesBackAfterIt) {
    startWithSession();
    TradingApplication::instance().session()->dataModel().closedPositions()->setStatus(model::TableStatus::Error);
    launch("action=selectSymbol&symbol=EURUSD" + as("trader"));
    EXPECT_TRUE(showsDetailsOf("EUR/USD"));
    EXPECT_TRUE(sees("MsgLoginIncomplete"_text));
}

TEST_F(Launch, AReminderIsAskedForByItsId) {
    start();
    std::optional<std::string> asked;
    const auto listener = TradingApplication::instance().subscribe(
        InvokeActionEvent::NOTIFY, [&](InvokeActionEvent& event) { asked = event.action.param("notification"); });
    launch("action=notify&notification=17");
    EXPECT_EQ(asked, "17");
}

}  // namespace
}  // namespace mobile

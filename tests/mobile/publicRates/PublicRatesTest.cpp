// The rates and charts before login, by taps.
#include <random>

#include <gmock/gmock.h>

#include "base/NumberText.h"
#include "chart/control/ChartControl.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "driver/DirectChart.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/tables/rates/RateDetails.h"
#include "stage/controls/Button.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/IconButtonBar.h"

namespace mobile {
namespace {

constexpr std::string_view limitedChartsNote = "Charts show limited history until you log in.";

template <class Client>
class PublicScreens : public testing::Test, public Client {
protected:
    PublicScreens() {
        this->start();
        this->acceptAgreement();
        this->chooseConnection("Practice");
    }

    void openRates() {
        this->tapControl("ratesButton");
        this->tapText("LbDontShowAgain"_text);
        this->tapText("BtnCloseWindow"_text);
        this->advance(6000);
    }
    void logInHere() {
        this->chooseConnection("Practice");
        this->logIn();
        this->advance(3000);
    }
    std::ptrdiff_t requestsFor(std::string_view path) const {
        return std::ranges::count_if(this->http.exchanges,
                                     [&](auto& each) { return each->request.url.find(path) != std::string::npos; });
    }
    void cutOff(std::string path) {
        this->http.server = [path, answer = this->broker.server()](auto exchange) {
            if (exchange->request.url.find(path) == std::string::npos) return answer(exchange);
            exchange->fail("no route");
        };
    }
    // Much can be reached from a public chart, and none of it may rely on a session.
    void tapAtRandom(unsigned seed, int steps) {
        std::mt19937 chance(seed);
        const auto upTo = [&](double end) { return std::uniform_real_distribution<double>(0, end)(chance); };
        for (int i = 0; i < steps; ++i) {
            if (const auto* back = this->template find<stage::Component>("ratesButton"))
                this->tap(back->localToGlobal({8, 8}));
            std::vector<stage::Button*> buttons;
            const auto popups = (*this)->popups().popups();
            this->collect(popups.empty() ? static_cast<stage::DisplayObject&>(**this) : *popups.back(), buttons);
            std::erase_if(buttons, [&](auto* each) { return each->label() == "Log in" && upTo(1) < 0.9; });
            stage::Point point{upTo((*this)->width()), upTo((*this)->height())};
            if (!buttons.empty() && upTo(1) < 0.5)
                point = buttons[static_cast<std::size_t>(upTo(std::ssize(buttons)))]->localToGlobal({8, 8});
            this->tap(point);
            this->advance(static_cast<int>(upTo(700)));
        }
        this->advance(1000);
    }
    chart::ChartControl& shownChart() { return driver::DirectChart::controller(**this).control(); }
    static std::size_t pageCount() { return TradingApplication::instance().view().navigator().length(); }
};

class PublicRates : public PublicScreens<ClientOnPhone> {
protected:
    std::string firstBid() const {
        std::string text;
        for (const int part :
             {RateDetails::SellSmallRate, RateDetails::SellLargeRate, RateDetails::SellHalfPipRate})
            text += textOf(*rows().at(0), part);
        return text;
    }
    void openSymbol() {
        tapText("EUR/USD");
        advance(1500);
    }
};

TEST_F(PublicRates, TheListFollowsTheMarketUntilALoginStartsAndAgainAfterIt) {
    openRates();
    EXPECT_TRUE(sees("Live rates, New York time")) << "the clock of the feed";
    broker.market().setMoving(false);
    advance(6500);
    EXPECT_EQ(firstBid(), base::toFixed(broker.market().quotes().front().bid, 5));

    (*this)->activate(false);
    const auto inBackground = requestsFor("/RatesXML2");
    advance(11000);
    EXPECT_EQ(requestsFor("/RatesXML2"), inBackground);
    (*this)->activate(true);
    advance(5500);
    EXPECT_EQ(requestsFor("/RatesXML2"), inBackground + 1);

    tapControl("loginButton");
    logInHere();
    const auto loggedIn = requestsFor("/RatesXML2");
    advance(11000);
    EXPECT_EQ(requestsFor("/RatesXML2"), loggedIn);

    logOut();
    tapControl("ratesButton");
    EXPECT_FALSE(sees(limitedChartsNote));
    EXPECT_TRUE(rows().empty());
    advance(6500);
    openSymbol();
    EXPECT_GT(shownChart().getHistory()->getLength(), 40);
}

TEST_F(PublicRates, ASymbolHasAChartOfMinutesAndHoursAndEveryCommandAsksForALogin) {
    config::Options::setValue(config::OptionId::ChartPeriods, "m5,m15,H4,D1,W1,M1");
    openRates();
    openSymbol();
    EXPECT_TRUE(sees("LbPreLoginSymbolDetails"_text));
    EXPECT_EQ(shownChart().period()->barSize(), "m1");
    tap(visibleText("BtnPeriodMin5"_text).localToGlobal({5, 5}));
    advance(1000);
    EXPECT_EQ(shownChart().period()->barSize(), "m1");
    tapText("BtnPeriodHour1"_text);
    advance(1000);
    EXPECT_EQ(shownChart().period()->barSize(), "H1");
    EXPECT_GT(shownChart().getHistory()->getLength(), 40);

    for (const auto* command : {"marketSellCmd", "marketBuyCmd", "entryCmd", "ocoCmd"}) {
        tapControl(command);
        EXPECT_TRUE(sees("MsgLoginToTrade"_text)) << command;
        tapText("BtnCloseWindow"_text);
    }
    tapControl("marketBuyCmd");
    tapText("BtnLogin"_text);
    logInHere();
    EXPECT_EQ(pageCount(), 1u);
    openSymbol();
    tapText("BtnPeriodMin5"_text);
    advance(1000);
    EXPECT_EQ(shownChart().period()->barSize(), "m5");
}

TEST_F(PublicRates, TheNoteLogsInWithTheSavedPasswordAndTheScreenCanBeMadeTheFirst) {
    check("savePasswordCheck");
    logInHere();
    logOut();
    tapControl("ratesButton");
    tapText("BtnLogin"_text);
    advance(4000);
    ASSERT_TRUE(TradingApplication::instance().session());

    tapControl("accountButton");
    for (const auto& text :
         {"BtnSettings"_text, "OLgeneral"_text, "LbLogin"_text, "BtnLiveRates"_text, "BtnBack"_text}) {
        ASSERT_NO_THROW(tapText(text)) << text;
        advance(500);
    }
    TradingApplication::instance().logout();
    restart();
    start();
    advance(6000);
    EXPECT_TRUE(sees(limitedChartsNote));
    EXPECT_FALSE(rows().empty());
}

TEST_F(PublicRates, WithoutASavedPasswordNoEditStartsTheLogin) {
    tapControl("ratesButton");
    tapText("BtnLogin"_text);
    enter("passwordEdit", "practice");
    enter("loginEdit", "trader");
    advance(3000);
    EXPECT_EQ(requestsFor("Hosts.jsp"), 0);
    chooseConnection("Practice vorn");
    advance(3000);
    EXPECT_EQ(requestsFor("Hosts.jsp"), 0);
}

TEST_F(PublicRates, WithoutTheFeedTheScreenWaitsAndTheLoginStaysWithinReach) {
    cutOff("/RatesXML2");
    openRates();
    EXPECT_TRUE(rows().empty());
    tapControl("loginButton");
    tapControl("ratesButton");
    cutOff("nothing");
    advance(6000);
    EXPECT_FALSE(rows().empty());
}

TEST_F(PublicRates, WithoutTheArchiveTheChartSaysSoAndTriesAgainNextTime) {
    cutOff("/pricearchive");
    openRates();
    openSymbol();
    EXPECT_TRUE(sees("MsgNoPublicCharts"_text));
    tapText("BtnBack"_text);
    cutOff("nothing");
    openSymbol();
    EXPECT_GT(shownChart().getHistory()->getLength(), 40);
}

TEST_F(PublicRates, ALaunchUrlLogsInFromASymbolsPage) {
    tapControl("ratesButton");
    back();
    advance(6000);
    openSymbol();
    client().launch("trading://start?action=login&connection=Practice&password=practice&user=trader");
    advance(4000);
    EXPECT_TRUE(TradingApplication::instance().session());
    EXPECT_EQ(pageCount(), 1u);
    EXPECT_FALSE(sees(limitedChartsNote));
}

TEST_F(PublicRates, ALineDrawnBeforeLoginIsOnTheSessionsChart) {
    constexpr std::size_t lineShortcut = 1;
    openRates();
    openSymbol();
    auto& shortcuts = control<ui::IconButtonBar>("shortcutsBar");
    tap(shortcuts.rendererAt(lineShortcut)->component());
    press(shownChart().localToGlobal({100, 300}));
    cancel();
    advance(500);
    EXPECT_FALSE(shortcuts.rendererAt(lineShortcut)->selected());

    tap(shortcuts.rendererAt(lineShortcut)->component());
    drag(shownChart(), {120, 80});
    advance(1000);
    tapText("BtnSubmit"_text);
    advance(1500);
    tapControl("loginButton");
    logInHere();
    openSymbol();
    EXPECT_TRUE(shownChart().elementsManager().hasElement(*shownChart().getPriceArea(), chart::ElementType::LINE));
}

// The leak sanitizer checks the rest.
TEST_F(PublicRates, TheApplicationMayEndWhileTheLoginPageSlidesIn) {
    openRates();
    tap(control("loginButton"));
    advance(100);
    EXPECT_TRUE(find<stage::Component>("loginEdit") && find<stage::Component>("ratesList"));
}

TEST_F(PublicRates, SurvivesRandomTaps) {
    openRates();
    openSymbol();
    tapAtRandom(GTEST_FLAG_GET(random_seed), 60);
}

using PublicRatesOnTablet = PublicScreens<ClientOnTablet>;

TEST_F(PublicRatesOnTablet, ALaunchUrlClosesTheQuestionThatWouldLogInASecondTime) {
    config::Options::setValue(config::OptionId::StartupPage, StartupPage::Rates);
    TradingApplication::instance().options().save();
    restart();
    start();
    advance(8000);
    tapText("BtnCloseWindow"_text);
    tapControl("marketBuyCmd");
    ASSERT_TRUE(sees("MsgLoginToTrade"_text));
    client().launch("trading://start?action=login&connection=Practice&password=practice&user=trader");
    advance(4000);
    EXPECT_TRUE(TradingApplication::instance().session());
    EXPECT_FALSE(sees("MsgLoginToTrade"_text));
}

TEST_F(PublicRatesOnTablet, ThePaneFollowsTheListAndTheSessionGetsACleanStart) {
    openRates();
    advance(2000);
    EXPECT_TRUE(sees("LbPreLoginSymbolDetails"_text));
    EXPECT_EQ(shownChart().instrument()->getName(), "EUR/USD");
    EXPECT_GT(shownChart().getHistory()->getLength(), 40);

    turn();
    tapAt(*rows().at(1)->getLabel(RateDetails::BuyLargeRate));  // no quick trade
    advance(2000);
    EXPECT_EQ(shownChart().instrument()->getName(), textOf(*rows().at(1), RateDetails::Symbol));

    tapControl("marketBuyCmd");
    tapText("BtnLogin"_text);
    logInHere();
    EXPECT_EQ(pageCount(), 1u);
    EXPECT_FALSE(sees("LbPreLoginSymbolDetails"_text));
    EXPECT_TRUE(shownChart().getHistory()->isAlive());
}

TEST_F(PublicRatesOnTablet, SurvivesRandomTaps) {
    openRates();
    tapAtRandom(GTEST_FLAG_GET(random_seed), 60);
}

TEST_F(PublicRatesOnTablet, WithoutTheArchiveTheChartSaysSo) {
    cutOff("/pricearchive");
    openRates();
    advance(2000);
    EXPECT_TRUE(sees("MsgNoPublicCharts"_text));
}

}  // namespace
}  // namespace mobile

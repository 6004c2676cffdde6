// The rates and charts before login, by taps.
#include <gmock/gmock.h>

#include "base/NumberText.h"
#include "chart/control/ChartControl.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "driver/DirectChart.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/tables/rates/RateDetails.h"
#include "stage/navigation/ViewNavigator.h"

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
        this->tapText("Don't show again");
        this->tapText("Close");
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
    EXPECT_TRUE(sees("Log in to see rollover, margin and pip cost."));
    EXPECT_EQ(shownChart().period()->barSize(), "m1");
    tap(findText("5m")->localToGlobal({5, 5}));
    advance(1000);
    EXPECT_EQ(shownChart().period()->barSize(), "m1");
    tapText("1H");
    advance(1000);
    EXPECT_EQ(shownChart().period()->barSize(), "H1");
    EXPECT_GT(shownChart().getHistory()->getLength(), 40);

    for (const auto* command : {"marketSellCmd", "marketBuyCmd", "entryCmd", "ocoCmd"}) {
        tapControl(command);
        EXPECT_TRUE(sees("Log in to trade.")) << command;
        tapText("Close");
    }
    tapControl("marketBuyCmd");
    tapText("Log in");
    logInHere();
    EXPECT_EQ(pageCount(), 1u);
    openSymbol();
    tapText("5m");
    advance(1000);
    EXPECT_EQ(shownChart().period()->barSize(), "m5");
}

TEST_F(PublicRates, TheNoteLogsInWithTheSavedPasswordAndTheScreenCanBeMadeTheFirst) {
    check("savePasswordCheck");
    logInHere();
    logOut();
    tapControl("ratesButton");
    tapText("Log in");
    advance(4000);
    ASSERT_TRUE(TradingApplication::instance().session());

    tapControl("accountButton");
    for (const auto* text : {"Settings", "Trading", "Login", "Live rates", "Back"}) {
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
    EXPECT_TRUE(sees("The chart could not be loaded."));
    tapText("Back");
    cutOff("nothing");
    openSymbol();
    EXPECT_GT(shownChart().getHistory()->getLength(), 40);
}

TEST_F(PublicRates, ALaunchUrlLogsInFromASymbolsPage) {
    tapControl("ratesButton");
    tapText("Close");
    advance(6000);
    openSymbol();
    client().launch("trading://start?action=login&connection=Practice&password=practice&user=trader");
    advance(4000);
    EXPECT_TRUE(TradingApplication::instance().session());
    EXPECT_EQ(pageCount(), 1u);
    EXPECT_FALSE(sees(limitedChartsNote));
}

}  // namespace
}  // namespace mobile

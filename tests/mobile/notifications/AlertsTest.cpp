#include <string>
#include <vector>

#include <gmock/gmock.h>

#include "broker/quil/Server.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/TradingOnPhone.h"
#include "mobile/main/MainTabs.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/shell/ViewConfig.h"
#include "ui/controls/tabs/TabControl.h"
#include "ui/format/AmountMode.h"

namespace mobile {
namespace {

using model::TableType;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::MatchesRegex, testing::StartsWith;

class Alerts : public TradingOnPhone {
protected:
    Alerts() { TradingApplication::instance().notificationsCenter().clear(); }

    static Texts alerts() {
        Texts texts;
        for (const auto& record : TradingApplication::instance().notificationsCenter().notifications()->items())
            texts.push_back(record->get("text").toText());
        return texts;
    }
    std::string badge(TableType table) {
        std::vector<ui::TabControl*> bars;
        collect(*phone, bars);
        const auto& tabs = *bars.at(0)->dataProvider();
        return tabs.at(static_cast<std::size_t>(findTableTab(tabs, table)))->get("badgeLabel").toText();
    }
    std::string placeEntry() {
        session().sendCommand(entryOrder(model::MarketSide::BUY, 1, 0.01));
        advance(5000);
        return broker.book().orders().back().id;
    }
};

TEST_F(Alerts, TheTabShowsWhatHappenedNewestFirstUntilItIsCleared) {
    buy(1, 10);
    const auto ticket = broker.book().trades().at(0).id;
    const auto orderId = placeEntry();
    showLastTabs();
    tapText("TabAlerts"_text);
    ASSERT_TRUE(broker.waiting().remove(orderId));
    ASSERT_TRUE(broker.book().closeTrade(ticket, 10'000));
    advance(5000);

    EXPECT_THAT(alerts(), testing::UnorderedElementsAre(
                              StartsWith("Closed: Buy 10K EUR/USD"), "Order " + orderId + " is no longer waiting.",
                              StartsWith("Order " + orderId + ": Buy 1K EUR/USD at 1.0"),
                              MatchesRegex("Opened: Buy 10K EUR/USD at 1\\.0[0-9]+\\. Ticket " + ticket +
                                           ", account 01000101\\.")));
    EXPECT_THAT(alerts().back(), StartsWith("Opened"));
    for (const auto& text : alerts()) EXPECT_TRUE(sees(text)) << text;
    EXPECT_TRUE(sees("(4)"));

    tapText("BtnClearAll"_text);
    EXPECT_THAT(visibleTexts(control("actionsList")), IsEmpty());
    EXPECT_FALSE(sees("(4)"));
}

TEST_F(Alerts, AChangedOrderIsAnnouncedAgainButNotEachStepOfATrailingOne) {
    const auto orderId = placeEntry();
    ASSERT_TRUE(broker.waiting().change(orderId, {.rate = 1.2}).ok());
    advance(5000);
    EXPECT_THAT(alerts(), ElementsAre(StartsWith("Order " + orderId + ": Buy 1K EUR/USD at 1.20000"),
                                      StartsWith("Order " + orderId + ": Buy 1K EUR/USD at 1.0")));
    EXPECT_EQ(badge(TableType::Orders), "1");

    ASSERT_TRUE(broker.waiting().change(orderId, {.rate = 1.19, .trailingStep = 10}).ok());
    advance(5000);
    EXPECT_EQ(alerts().size(), 2u);
}

TEST_F(Alerts, SayWhatAnAmountIsCountedIn) {
    config::Options::setValue(config::OptionId::AmountMode, static_cast<int>(ui::AmountMode::PointTrade));
    buy();
    placeEntry();
    EXPECT_THAT(alerts(), ElementsAre(HasSubstr(": Buy 0.10 USD per pip EUR/USD at 1.0"),
                                      StartsWith("Opened: Buy 0.10 USD per pip EUR/USD at 1.0")));
}

TEST_F(Alerts, ABadgeCountsTheRowsThatTheTraderHasNotSeen) {
    buy(2);
    placeEntry();
    EXPECT_EQ(badge(TableType::OpenPositions), "2");
    buy();  // its market order comes and goes in the table of orders
    EXPECT_EQ(badge(TableType::Orders), "1");

    ASSERT_TRUE(broker.book().closeTrade(broker.book().trades().at(0).id, 1000));
    advance(5000);
    EXPECT_EQ(badge(TableType::OpenPositions), "2");
    EXPECT_EQ(badge(TableType::ClosedPositions), "1");

    tapText("TabPositions"_text);
    buy();
    EXPECT_EQ(badge(TableType::OpenPositions), "");
    tapText("TabRates"_text);
    EXPECT_EQ(badge(TableType::OpenPositions), "");

    TradingApplication::instance().viewConfig().setSelectedAccountId("1000102");
    EXPECT_EQ(badge(TableType::ClosedPositions), "");
}

TEST_F(Alerts, AReconnectAnnouncesNoRowAsNewOrGone) {
    buy();
    placeEntry();
    const auto before = alerts();
    broker.quil().endSessions("ORA-20176: x");
    advance(30'000);
    ASSERT_EQ(positions(), 1u);
    EXPECT_EQ(alerts(), before);
}

TEST_F(Alerts, AMarginCallOfAnyAccountIsAnnouncedOnce) {
    for (int i = 0; i < 2; ++i) ASSERT_TRUE(broker.book().openTrade("1000102", 1, true, 1000));
    advance(5000);
    broker.book().callMargin("1000102");
    advance(5000);
    EXPECT_THAT(alerts(), ElementsAre("Margin call on account 01000102"));
}

}  // namespace
}  // namespace mobile

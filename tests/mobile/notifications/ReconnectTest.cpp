// What a reconnect loads again is no news, but what happened meanwhile is.
#include <set>
#include <string>
#include <utility>

#include <gmock/gmock.h>

#include "mobile/Families.h"
#include "mobile/TradingOnPhone.h"
#include "mobile/main/MainTabs.h"
#include "mobile/notifications/events/EventRepositoryListener.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "ui/controls/tabs/TabControl.h"

namespace mobile {
namespace {

using model::TableType;
using testing::ElementsAre, testing::IsEmpty, testing::StartsWith, testing::UnorderedElementsAre;

class NewsAfterReconnect : public TraderOnPhone,
                           public EventRepositoryListener,
                           public driver::DirectOrders,
                           public testing::WithParamInterface<Family> {
protected:
    NewsAfterReconnect() {
        startWithSession(GetParam().connection);
        broker.market().setMoving(false);
        subscribe(mRepository);
        mRepository.startMonitor(session());
    }
    void onEvent(const ModelEvent& event) override { mSounds.emplace_back(event.kind); }
    Texts sounds() {
        advance(20'000);
        return std::exchange(mSounds, {});
    }
    static Texts alerts() {
        Texts texts;
        for (const auto& record : TradingApplication::instance().notificationsCenter().notifications()->items())
            texts.push_back(record->get("text").toText().substr(0, 6));
        TradingApplication::instance().notificationsCenter().clear();
        return texts;
    }
    std::string badge(TableType table) {
        std::vector<ui::TabControl*> bars;
        collect(*phone, bars);
        const auto& tabs = *bars.at(0)->dataProvider();
        return tabs.at(static_cast<std::size_t>(findTableTab(tabs, table)))->get("badgeLabel").toText();
    }
    std::string openTrade() { return broker.book().openTrade("1000101", 1, true, 1000).value(); }

    EventRepository mRepository;
    Texts mSounds;
};

TEST_P(NewsAfterReconnect, IsOnlyWhatHappenedMeanwhile) {
    const auto first = openTrade();
    openTrade();
    EXPECT_THAT(sounds(), ElementsAre("positionOpened", "positionOpened"));
    EXPECT_EQ(alerts().size(), 2u);
    for (const bool linesOnly : {false, true}) {
        if (linesOnly)
            broker.dropLines();
        else
            broker.endSessions("ORA-20176: x");
        EXPECT_THAT(sounds(), IsEmpty());
        EXPECT_THAT(alerts(), IsEmpty());
        EXPECT_EQ(badge(TableType::OpenPositions), "2");
    }

    broker.endSessions("ORA-20176: x");
    openTrade();
    ASSERT_TRUE(broker.book().closeTrade(first, 1000));
    EXPECT_THAT(sounds(), UnorderedElementsAre("positionOpened", "positionClosed"));
    EXPECT_THAT(alerts(), UnorderedElementsAre("Opened", "TabClosedPositions"_text));
    EXPECT_EQ(badge(TableType::OpenPositions), "2");
    EXPECT_EQ(badge(TableType::ClosedPositions), "1");
}

// The tables are empty until they are loaded again.
TEST_P(NewsAfterReconnect, IsNotThatEverythingIsGone) {
    openTrade();
    advance(5000);
    showTab("TabOrders"_text);
    tapText("TabOrders"_text);
    std::set<std::string> texts;
    const auto inspect = [&] {
        const auto seen = everything();
        if (std::ranges::find(seen, "Reconnecting...") != seen.end()) texts.insert(seen.begin(), seen.end());
    };
    broker.prices().setLag(std::chrono::seconds(1));  // the reconnect lasts a while
    broker.endSessions("ORA-20176: x");
    for (int i = 0; i < 1000; ++i) {
        advance(10);
        inspect();
    }
    EXPECT_TRUE(texts.contains("Loading...")) << testing::PrintToString(texts);
    EXPECT_TRUE(texts.contains("(Loading...)"));
    EXPECT_FALSE(texts.contains("(0)"));
}

INSTANTIATE_TEST_SUITE_P(, NewsAfterReconnect, testing::Values(quilFamily, vornFamily, vorn2Family));

}  // namespace
}  // namespace mobile

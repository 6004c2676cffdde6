#include "mobile/main/TabBadgesController.h"

#include <string>
#include <string_view>
#include <utility>

#include "mobile/feeds/sources/Feeds.h"
#include "mobile/main/MainTabs.h"
#include "mobile/notifications/DataModelNotificationCenter.h"
#include "mobile/notifications/NotificationEvent.h"
#include "mobile/notifications/TableNotificationCenter.h"
#include "mobile/screens/TradingViewId.h"
#include "ui/controls/tabs/TabControl.h"

namespace mobile {
namespace {

constexpr std::pair<std::string_view, model::TableType> badgeSources[] = {
    {NotificationSource::TRADE, model::TableType::OpenPositions},
    {NotificationSource::CLOSED_TRADE, model::TableType::ClosedPositions},
    {NotificationSource::ORDER, model::TableType::Orders},
};

void updateBadge(const ui::TabControl& tabs, model::TableType table) {
    auto* center = DataModelNotificationCenter::instance().getTableNotifications(table);
    auto& records = *tabs.dataProvider();
    const int index = findTableTab(records, table);
    if (!center || index < 0) return;
    if (index == tabs.selectedIndex()) center->resetUnreadRows();
    const auto count = center->unreadRows();
    setTabText(records, index, "badgeLabel", count > 0 ? std::to_string(count) : "");
}

void updateNewsBadge(const ui::TabControl& tabs) {
    auto* feed = Feeds::instance().newsAggrigator().selectedFeed();
    auto& records = *tabs.dataProvider();
    const int index = findTabOfView(records, TradingViewId::News);
    if (!feed || index < 0) return;
    if (index == tabs.selectedIndex()) feed->resetAddedArticles();
    const int count = feed->addedArticles();
    setTabText(records, index, "badgeLabel", count > 0 ? std::to_string(count) : "");
}

}  // namespace

TabBadgesController::TabBadgesController(std::shared_ptr<ui::TabControl> tabs) : mTabs(std::move(tabs)) {
    auto& notifications = DataModelNotificationCenter::instance();
    mSubscriptions += notifications.subscribe(NotificationEvent::RESET_SOURCES,
                                              [this](NotificationEvent&) { updateTabBadges(); });
    mSubscriptions += notifications.subscribe(NotificationEvent::NOTIFY, [this](NotificationEvent& event) {
        for (const auto& [source, table] : badgeSources) {
            if (source == event.source) updateBadge(*mTabs, table);
        }
    });
    mSubscriptions += Feeds::instance().subscribe(Feeds::RENEWED, [this](base::Event&) { followNews(); });
    followNews();
}

void TabBadgesController::followNews() {
    auto& news = Feeds::instance().newsAggrigator();
    mNews = news.subscribe(NewsAggrigator::COMPLETE, [this](base::Event&) { updateNewsBadge(*mTabs); });
    // What arrived in a feed before the trader chose it is on the screen now.
    mNewsChoice = news.subscribe(NewsAggrigator::CHANGE, [this](base::Event&) { updateNewsBadge(*mTabs); });
}

void TabBadgesController::updateTabBadges() {
    updateNewsBadge(*mTabs);
    for (const auto& [source, table] : badgeSources) updateBadge(*mTabs, table);
}

}  // namespace mobile

#include "mobile/main/TabBadgesController.h"

#include <string>
#include <string_view>
#include <utility>

#include "mobile/main/MainTabs.h"
#include "mobile/notifications/DataModelNotificationCenter.h"
#include "mobile/notifications/NotificationEvent.h"
#include "mobile/notifications/TableNotificationCenter.h"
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
}

void TabBadgesController::updateTabBadges() {
    for (const auto& [source, table] : badgeSources) updateBadge(*mTabs, table);
}

}  // namespace mobile

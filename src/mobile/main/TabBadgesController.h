// Keeps the badges of the main screen's tabs: each shows how many rows came since the trader last looked at that
// tab.
#pragma once

#include <memory>

#include "base/Subscriptions.h"

namespace ui {
class TabControl;
}

namespace mobile {

class TabBadgesController {
public:
    explicit TabBadgesController(std::shared_ptr<ui::TabControl> tabs);

    // To be called when another tab was selected. The rows of the selected tab count as read.
    void updateTabBadges();

private:
    void followNews();

    const std::shared_ptr<ui::TabControl> mTabs;
    base::Subscription mNews, mNewsChoice;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile

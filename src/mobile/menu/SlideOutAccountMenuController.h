// Fills the account menu and runs what the trader chooses in it. There is a new one for each opening.
#pragma once

#include <memory>

#include "base/Subscriptions.h"
#include "mobile/shell/ApplicationAccess.h"

namespace net {
class ITradingSession;
}
namespace stage {
class Component;
}
namespace ui {
class NavigationTabControl;
}

namespace mobile {

class AccountsDetailedListController;
class SlideOutAccountMenu;

class SlideOutAccountMenuController final : public std::enable_shared_from_this<SlideOutAccountMenuController>,
                                            private ApplicationAccess {
public:
    // Makes a menu together with its controller, which lives as long as the menu. The tabs are the main screen's.
    static std::shared_ptr<stage::Component> createMenu(std::shared_ptr<ui::NavigationTabControl> navigationTabs);

    SlideOutAccountMenuController(SlideOutAccountMenu& menu,
                                  std::shared_ptr<ui::NavigationTabControl> navigationTabs);
    ~SlideOutAccountMenuController();

    // Both do nothing once this menu has closed.
    void setBusy(bool busy);
    void close(bool withAnimation = true);

private:
    void initialize();
    void finalize();
    void showAccounts();
    void showCommands();
    void showTabs();
    void runSelectedCommand();

    SlideOutAccountMenu* mMenu;  // null after it has left the display
    const std::shared_ptr<ui::NavigationTabControl> mNavigationTabs;
    std::shared_ptr<net::ITradingSession> mSession;  // at a logout the menu is removed one frame later
    std::shared_ptr<AccountsDetailedListController> mAccounts;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile

// The main screen: the account's figures at the top, the page of the chosen tab, and at the bottom the tabs.
#pragma once

#include "mobile/accounts/DropDownBar.h"
#include "mobile/pages/TradingViewBase.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/tabs/NavigationTabControl.h"

namespace mobile {

class TabletMainView : public TradingViewBase {
public:
    TabletMainView();

    const std::shared_ptr<DropDownBar> accountBar;
    const std::shared_ptr<stage::ViewNavigator> tradingNavigator;
    const std::shared_ptr<ui::NavigationTabControl> navigationTabs;
    const std::shared_ptr<stage::Button> logoutButton, accountButton;

    bool isTradingViewMaximized() const { return mTradingViewMaximized; }  // hides the account bar and the tabs
    void setTradingViewMaximized(bool maximized);

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;
    virtual bool showsPageOnly() const { return mTradingViewMaximized; }

private:
    bool mTradingViewMaximized = false;
};

}  // namespace mobile

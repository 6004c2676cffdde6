// The controller of the main screen: it builds the tabs, selects the first one, updates their second lines, shows
// the account's figures, and asks before logging out.
//
// It is finalized while another page covers it. When it returns, it rebuilds everything and selects the tab that
// was shown before.
#pragma once

#include "mobile/accounts/AccountRowControllerFactory.h"
#include "mobile/main/MainTabs.h"
#include "mobile/pages/ViewControllerBase.h"

namespace ui {
class NavigationTabControl;
}

namespace mobile {

class TabBadgesController;
class TabletMainView;
class TabNavigatorDetailsController;

class MainPortraitViewController : public ViewControllerBase {
public:
    MainPortraitViewController();
    ~MainPortraitViewController() override;

    void initialize() override;
    void finalize() override;
    void saveSettings() override;

protected:
    virtual void registerTabs(base::ObservableList& tabs);  // by default those of the tablet
    virtual AccountRowControllerFactory createAccountRowControllerFactory() const;
    // Adds the tab of a table, which that controller and view show.
    void registerTab(base::ObservableList& tabs, std::string_view captionId, model::TableType table,
                     stage::ViewClass viewClass, const std::shared_ptr<ViewControllerBase>& controller) const;
    void registerNewsTab(base::ObservableList& tabs) const;  // unless the edition has no news

    virtual void onTabsCreated() {}  // `tabs` is a new list
    void selectTab(int index);
    // The tab that is shown when the screen comes next; -1 for the first one.
    void setSelectedTabIndex(int index) { mSelectedTabIndex = index; }
    const MainTabs& tabs() const { return mTabs; }

    void activateView() override;

private:
    TabletMainView& mainView() const;
    void createTabs();
    void offerMenu(TabletMainView& view);
    int tabsBefore() const;  // the number of tabs before the first table's: 1 with the partner's tab, else 0
    int startTab();
    int shownTab() const;
    void listenTo(TabletMainView& view);
    void registerTabTextController();
    void onTableGroupChange();
    void onTabChange();
    void followChartSize();
    void confirmLogout();

    void rebuildTabs();
    void disconnectFromSkyvane();
    void confirmSkyvaneExit();

    MainTabs mTabs;
    std::shared_ptr<ui::NavigationTabControl> mNavigationTabs;
    std::shared_ptr<TabNavigatorDetailsController> mTabTextController;
    std::unique_ptr<TabBadgesController> mBadges;
    base::Subscription mAccountButton, mInvoke;
    int mSelectedTabIndex = -1;  // without the partner's tab, as in the options
    bool mDefaultSelectionUsed = false, mCustomerAlertDisplayed = false, mTransitionsDue = false;
    base::Subscription mLogout, mCommands, mTabChange, mTabTouch, mTabRelease, mGroup, mBackground;
    base::Subscriptions mChartSize;
};

}  // namespace mobile

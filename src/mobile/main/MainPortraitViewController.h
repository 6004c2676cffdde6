// The screen in which a trader works: it builds the tabs, chooses the first one and keeps their second lines, shows
// the account's figures, and asks before it logs out.
//
// While another page covers it, it is finalized. When it returns, it makes everything anew and comes back on the
// tab that it left.
#pragma once

#include "mobile/main/AccountRowControllerFactory.h"
#include "mobile/main/MainTabs.h"
#include "mobile/screens/ViewControllerBase.h"

namespace ui {
class NavigationTabControl;
}

namespace mobile {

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
    virtual MainTabs createTabsDataProvider() = 0;  // of the screens that there are
    virtual AccountRowControllerFactory createAccountRowControllerFactory() const;
    // Adds the tab of a table, which that controller and view show.
    void registerTab(base::ObservableList& tabs, std::string_view captionId, model::TableType table,
                     stage::ViewClass viewClass, const std::shared_ptr<ViewControllerBase>& controller) const;

    void selectTab(int index);
    // Of the tab that is shown when the screen comes next; -1 for the first one.
    void setSelectedTabIndex(int index) { mSelectedTabIndex = index; }
    const MainTabs& tabs() const { return mTabs; }

    void activateView() override;

private:
    TabletMainView& mainView() const;
    int startTab();
    void listenTo(TabletMainView& view);
    void registerTabTextController();
    void onTableGroupChange();
    void onTabChange();
    void confirmLogout();

    MainTabs mTabs;
    std::shared_ptr<ui::NavigationTabControl> mNavigationTabs;
    std::shared_ptr<TabNavigatorDetailsController> mTabTextController;
    int mSelectedTabIndex = -1;
    bool mDefaultSelectionUsed = false, mCustomerAlertDisplayed = false, mTransitionsDue = false;
    base::Subscription mLogout, mCommands, mTabChange, mTabTouch, mTabRelease, mGroup;
};

}  // namespace mobile

// A bar of tabs that each show a page in a navigator. A swipe over the pages goes to the tab beside, from the last
// one round to the first.
//
// An item's fields "viewClass" and "controller" hold its page (see TabPage.h). A tab without them shows nothing;
// its owner reacts to "change" instead.
#pragma once

#include "stage/navigation/ViewClass.h"
#include "ui/controls/tabs/ISwipeNavigationTarget.h"
#include "ui/controls/tabs/TabControl.h"

namespace stage {
class ViewNavigator;
class ViewTransition;
}  // namespace stage

namespace ui {

class SwipeNavigation;

class NavigationTabControl : public TabControl, public ISwipeNavigationTarget {
public:
    NavigationTabControl();
    ~NavigationTabControl() override;

    std::shared_ptr<stage::ViewNavigator> navigator() const { return mNavigator.lock(); }
    void setNavigator(const std::shared_ptr<stage::ViewNavigator>& navigator) { mNavigator = navigator; }
    const std::string& controllerField() const { return mControllerField; }
    void setControllerField(std::string field) { mControllerField = std::move(field); }
    const std::string& viewClassField() const { return mViewClassField; }
    void setViewClassField(std::string field) { mViewClassField = std::move(field); }
    const stage::ViewData& selectedController() const { return mSelectedController; }  // of the page shown last

    bool startNavigate(int step, std::shared_ptr<SwipeViewTransition> transition) override;
    void cancelNavigate() override;
    bool canStartNavigationAt(base::Point point) const override;

protected:
    void itemSelected(int index, bool selected) override;
    void enteredStage() override;
    void leftStage() override;

private:
    struct Page {
        stage::ViewClass viewClass = nullptr;
        stage::ViewData controller;
    };
    Page pageOf(int index) const;  // empty for a tab without one
    int neighbour(int step) const;
    bool showTab(int index, std::shared_ptr<stage::ViewTransition> transition, bool animate);
    void selectBySwipe(int index);

    std::weak_ptr<stage::ViewNavigator> mNavigator;
    std::string mControllerField = "controller", mViewClassField = "viewClass";
    stage::ViewData mSelectedController;
    int mIndexShown = -1, mIndexAtSwipe = -1;
    bool mSelectingBySwipe = false;
    std::unique_ptr<SwipeNavigation> mSwipes;  // while the bar is on the stage
};

}  // namespace ui

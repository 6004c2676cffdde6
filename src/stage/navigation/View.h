// A page of a navigator. It is created from its class when it is to be shown, receives its data, and specifies the
// content and visibility of the bars around it.
//
// Its life cycle: construction, `setData`, "initialize" when it is added to the display, "viewActivate" after the
// transition; "removing" before another page replaces it, "removedFromStage" after its removal. A covered page is
// destroyed, and created again from the same data when it returns, unless its destruction policy is "never".
#pragma once

#include <string>

#include "stage/SkinnableContainer.h"
#include "stage/controls/ActionBar.h"
#include "stage/navigation/ViewClass.h"

namespace stage {

class ViewNavigator;

class View : public SkinnableContainer {
public:
    View();

    const ViewData& data() const { return mData; }
    virtual void setData(ViewData data) { mData = std::move(data); }

    // The navigator that showed it last. It lives at least until the calls have run that the view deferred when it
    // left the display.
    ViewNavigator* navigator() const { return mNavigator.lock().get(); }

    const std::string& title() const { return mTitle; }
    void setTitle(std::string title) { set(mTitle, std::move(title)); }
    // Components for the action bar: at its left, in place of the title, at its right.
    const ActionBar::Components& navigationContent() const { return mNavigationContent; }
    void setNavigationContent(ActionBar::Components components) { set(mNavigationContent, std::move(components)); }
    const ActionBar::Components& titleContent() const { return mTitleContent; }
    void setTitleContent(ActionBar::Components components) { set(mTitleContent, std::move(components)); }
    const ActionBar::Components& actionContent() const { return mActionContent; }
    void setActionContent(ActionBar::Components components) { set(mActionContent, std::move(components)); }

    bool actionBarVisible() const { return mActionBarVisible; }
    void setActionBarVisible(bool visible) { set(mActionBarVisible, visible); }
    bool tabBarVisible() const { return mTabBarVisible; }  // that of a TabbedNavigator around the navigator
    void setTabBarVisible(bool visible) { set(mTabBarVisible, visible); }
    bool overlayControls() const { return mOverlayControls; }  // the page extends beneath the action bar
    void setOverlayControls(bool overlay) { set(mOverlayControls, overlay); }

    const std::string& destructionPolicy() const { return mDestructionPolicy; }  // "auto" or "never"
    void setDestructionPolicy(std::string policy) { mDestructionPolicy = std::move(policy); }

protected:
    DisplayObject* eventParent() const override;  // off the display still its navigator
    bool isHit(Point point) const override { return backgroundBox().contains(point); }

private:
    friend class ViewNavigator;

    template <class T>
    void set(T& member, T value) {
        if (member == value) return;
        member = std::move(value);
        controlsChanged();
    }
    void controlsChanged();
    void keepNavigator(base::Event&);

    std::weak_ptr<ViewNavigator> mNavigator;
    ViewData mData;  // destroyed before mNavigator, because its destructor may still dispatch events in this view
    std::string mTitle, mDestructionPolicy = "auto";
    ActionBar::Components mNavigationContent, mTitleContent, mActionContent;
    bool mActionBarVisible = true, mTabBarVisible = true, mOverlayControls = false;
};

// On the view, not bubbling.
inline constexpr base::EventType<base::Event> viewActivate{"viewActivate"};  // it is shown, after any transition
inline constexpr base::EventType<base::Event> removing{"removing"};          // another page is about to be made
inline constexpr base::EventType<base::Event> backKey{"backKey"};            // unless prevented, the page is popped

}  // namespace stage

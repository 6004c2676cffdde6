/*
 * Keeps the selected tab and the navigator's page in step. A selection by tap or by code reaches
 * itemSelected(), and showTab() then replaces the page with a slide. A swipe takes the other way
 * round: startNavigate() shows the page with the transition it was given, then moves the selection
 * to it, with mSelectingBySwipe telling itemSelected() to leave the page alone. mIndexShown is the
 * tab whose page was shown last, and mIndexAtSwipe the one that cancelNavigate() returns to.
 */
#include "ui/controls/tabs/NavigationTabControl.h"

#include "base/CrashReport.h"
#include "stage/Stage.h"
#include "stage/navigation/SlideViewTransition.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/tabs/ITabSwipeFilter.h"
#include "ui/controls/tabs/SwipeNavigation.h"
#include "ui/controls/tabs/SwipeViewTransition.h"
#include "ui/controls/tabs/TabPage.h"

namespace ui {

NavigationTabControl::NavigationTabControl() = default;
NavigationTabControl::~NavigationTabControl() = default;

void NavigationTabControl::enteredStage() {
    TabControl::enteredStage();
    mSwipes = std::make_unique<SwipeNavigation>();
    mSwipes->initialize(*this, *stage());
}

void NavigationTabControl::leftStage() {
    // Ends the stage subscriptions while the bar is still on the stage.
    if (mSwipes) mSwipes->finalize();
    mSwipes = nullptr;
    TabControl::leftStage();
}

// ---- pages

void NavigationTabControl::itemSelected(int index, bool selected) {
    TabControl::itemSelected(index, selected);
    if (selected && !mSelectingBySwipe) showTab(index, nullptr, true);
}

NavigationTabControl::Page NavigationTabControl::pageOf(int index) const {
    if (!dataProvider() || index < 0 || index >= static_cast<int>(dataProvider()->length())) return {};
    const auto& tab = dataProvider()->at(static_cast<std::size_t>(index));
    return {tabValueOf<stage::ViewClass>(tab->get(mViewClassField)),
            tabValueOf<stage::ViewData>(tab->get(mControllerField))};
}

// False when the navigator has nothing to change.
bool NavigationTabControl::showTab(int index, std::shared_ptr<stage::ViewTransition> transition, bool animate) {
    const auto pages = navigator();
    const auto [viewClass, controller] = pageOf(index);
    // A tab without a page leaves mIndexShown as it was: after page 1, a tap on such a tab and a
    // return to 1, there is nothing to change.
    if (!pages || !viewClass || !controller) return false;

    mSelectedController = controller;
    const int before = std::exchange(mIndexShown, index);
    if (before == index) return false;
    // The first page has nothing to slide away from. A navigator that already has a view keeps it.
    if (before < 0) {
        if (pages->length() == 0) pages->setFirstView(viewClass, controller);
        return false;
    }
    if (!transition) {
        // A later tab comes in with a slide to the left, an earlier one with a slide to the right.
        // A swipe brings its own direction, which also suits the step from the last tab to the
        // first.
        const auto way = index > before ? stage::SlideDirection::left : stage::SlideDirection::right;
        transition = std::make_shared<stage::SlideViewTransition>(stage::SlideMode::push, way);
    }
    pages->setTransitionsEnabled(animate);
    pages->replace(viewClass, controller, transition);
    return true;
}

// ---- swipes

void NavigationTabControl::selectBySwipe(int index) {
    mSelectingBySwipe = true;
    setSelectedIndex(index);
    ensureVisible(index);
    validateNow();  // reports the selection while the flag still shows its origin
    mSelectingBySwipe = false;
}

// The next tab in that direction that has a page; those that only do something are for taps.
int NavigationTabControl::neighbour(int step) const {
    const int count = dataProvider() ? static_cast<int>(dataProvider()->length()) : 0;
    int index = selectedIndex();
    // With four tabs, a step of 1 from index 3 gives 4 % 4 = 0, and a step of -1 from 0 gives 3.
    // The last try is the current tab itself; if that is the only one with a page, showTab() finds
    // it shown already and returns false.
    for (int tried = 0; tried < count; ++tried) {
        index = index + step < 0 ? count - 1 : (index + step) % count;
        if (pageOf(index).viewClass && pageOf(index).controller) return index;
    }
    return -1;
}

bool NavigationTabControl::startNavigate(int step, std::shared_ptr<SwipeViewTransition> transition) {
    const int index = neighbour(step);
    if (index < 0) return false;
    // Noted before selectBySwipe() moves the selection.
    mIndexAtSwipe = selectedIndex();
    base::CrashReport::log("Swipe navigate to tab #" + std::to_string(index));
    const bool changes = showTab(index, std::move(transition), true);
    selectBySwipe(index);
    return changes;
}

void NavigationTabControl::cancelNavigate() {
    if (mIndexAtSwipe < 0) return;
    base::CrashReport::log("Cancel swipe navigation");
    const auto pages = navigator();
    if (pages) pages->validateNow();
    // Cleared at once, so a second cancel does nothing.
    const int index = std::exchange(mIndexAtSwipe, -1);
    // mIndexShown is still the tab swiped to, so this replaces the page, with the navigator's
    // transitions turned off.
    showTab(index, nullptr, false);
    selectBySwipe(index);
    if (pages) pages->validateNow();
}

bool NavigationTabControl::canStartNavigationAt(base::Point point) const {
    const auto pages = navigator();
    if (!pages) return false;
    for (stage::DisplayObject* each = pages.get(); each; each = each->parent()) {  // the account menu disables it
        if (each->asComponent() && !each->asComponent()->enabled()) return false;
    }
    // Only the height is checked: a press on the bar of tabs above or below the pages starts no
    // swipe.
    const double y = pages->globalToLocal(point).y;
    const auto* filter = dynamic_cast<const ITabSwipeFilter*>(pages->activeView());
    return y >= 0 && y <= pages->height() && (!filter || filter->allowsTabSwipeAt(point));
}

}  // namespace ui

#include "mobile/shell/ApplicationSkin.h"

#include <cmath>

#include "base/ports/Device.h"
#include "mobile/shell/GlobalCommandEvent.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "stage/Animation.h"
#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/StatusBar.h"
#include "ui/controls/tabs/EntViewNavigator.h"

namespace mobile {

ApplicationSkin::ApplicationSkin() = default;
ApplicationSkin::~ApplicationSkin() = default;

ApplicationSkin::Distances ApplicationSkin::distances() {
    return stage::byDensity<Distances>({38, 10}, {52, 15}, {75, 20});
}

MobileApplicationBase& ApplicationSkin::application() const { return host<MobileApplicationBase>(); }
double ApplicationSkin::menuWidth() const { return mMenu ? mMenu->preferredWidth() : 0; }

double ApplicationSkin::statusBarHeight() const {
    const bool shown = mStatusBar && mStatusBar->includeInLayout() && stage()->keyboardHeight() <= 0;
    return shown ? mStatusBar->preferredHeight() : 0;
}

void ApplicationSkin::createChildren() {
    mNavigator = stage::make<ui::EntViewNavigator>();
    mNavigator->setId("navigator");
    addChild(mNavigator);
    offerPart("navigator", mNavigator);
    if (MobileApplicationBase::hasStatusBar()) {
        mStatusBar = stage::make<ui::StatusBar>();
        addChild(mStatusBar);
        offerPart("statusBar", mStatusBar);
    }
    using stage::PointerEvent;
    keep(subscribe(stage::mouseDown, [this](PointerEvent& event) { press(event); }));
    keep(subscribe(stage::mouseMove, [this](PointerEvent& event) { move(event); }));
    keep(subscribe(stage::mouseUp, [this](PointerEvent& event) { release(event); }));
    keep(subscribe(stage::mouseOut, [this](PointerEvent& event) {
        if (!event.related || (mPress && mPress->dragging)) release(event);
    }));
    keep(subscribe(stage::click, [this](PointerEvent& event) { tap(event); }));
}

void ApplicationSkin::measure() {
    setMeasuredSize(mNavigator->preferredWidth(), mNavigator->preferredHeight() + statusBarHeight());
}

void ApplicationSkin::drawBackground(double width, double height) {
    graphics().clear();
    graphics().fill(getStyle("backgroundColor").colour());
    graphics().rect({0, 0, width, height});
    graphics().endFill();
}

void ApplicationSkin::layoutParts(double width, double height) {
    const double pagesHeight = height - statusBarHeight();
    mNavigator->setLayoutBounds({mMenuPosition, 0, width, pagesHeight});
    // While the keyboard is shown, this moves the bar off the screen.
    if (mStatusBar) mStatusBar->setLayoutBounds({mMenuPosition, pagesHeight, width, mStatusBar->preferredHeight()});
    if (mMenu) {
        const double top =
            stage()->ports().device.insets().top / stage()->densityScale();  // the system's status bar
        mMenu->setLayoutBounds({mMenuPosition - menuWidth(), top, menuWidth(), height - top});
    }
    if (mShade) {
        mShade->graphics().clear();
        mShade->graphics().fill(getStyle("veilColor").colour(), getStyle("veilAlpha").number());
        mShade->graphics().rect({0, 0, width, height});
        mShade->graphics().endFill();
    }
}

void ApplicationSkin::commitState() {
    const bool disabled = state() == ApplicationState::Disabled;
    if (disabled && !mShade) {
        mShade = stage::make<DisplayObject>();
        addChild(mShade);
    }
    if (!disabled && mShade) removeChild(*std::exchange(mShade, nullptr));
    const bool open = state() == ApplicationState::LeftMenuOpened;
    if (open && !mMenu) openMenu(true);
    if (!open && mMenu) closeMenu();
    invalidateDisplay();
    if (!mSlide) stateChangeComplete();
}

// ---- the menu

void ApplicationSkin::setLeftMenuPosition(double position) {
    if (position < 0 || (mMenu && position > menuWidth())) return;
    mMenuPosition = position;
    layoutParts(width(), height());
}

void ApplicationSkin::openMenu(bool animate) {
    if (mSlide) mSlide->end();
    if (!application().leftMenuFactory()) return;
    mClosing = false;
    mNavigator->setEnabled(false);
    mMenu = application().leftMenuFactory()();
    addChild(mMenu);
    const auto back = [this](base::Event& event) {
        event.stopAtOnce();
        application().setAnimationEnabled(true);
        application().closeLeftMenu();
    };
    mBack = stage()->subscribe(stage::backPressed, back, {.priority = 1});  // before the page beneath
    mMenu->validateNow();
    application().dispatch(GlobalCommandEvent(GlobalCommandEvent::COMMAND_HIDE_UI));
    if (animate && application().isAnimationEnabled()) return slideMenu(menuWidth());
    mMenuPosition = menuWidth();
    invalidateDisplay();
}

void ApplicationSkin::closeMenu() {
    if (mClosing) return;
    mNavigator->setEnabled(true);
    if (mSlide) mSlide->end();
    if (application().isAnimationEnabled() && mMenu) {
        mClosing = true;
        return slideMenu(0);
    }
    removeMenu();
    invalidateDisplay();
}

void ApplicationSkin::removeMenu() {
    if (!mMenu) return;
    mBack.end();
    application().dispatch(GlobalCommandEvent(GlobalCommandEvent::COMMAND_SHOW_UI));
    removeChild(*std::exchange(mMenu, nullptr));
    mMenuPosition = 0;
}

void ApplicationSkin::slideMenu(double to) {
    cachePictures(true);
    mSlide = std::make_unique<stage::Animation>(*stage(), 200, stage::linearEasing(0.3));
    mSlide->animate(mMenuPosition, to, [this](double position) { setLeftMenuPosition(position); });
    mSlide->onEnd = [this] {
        const auto ended = std::move(mSlide);
        mClosing = false;
        cachePictures(false);
        stateChangeComplete();
        if (state() != ApplicationState::LeftMenuOpened) removeMenu();
        invalidateDisplay();
    };
    mSlide->play();
}

void ApplicationSkin::cachePictures(bool cached) {
    mNavigator->setCachedAsBitmap(cached);
    if (mMenu) mMenu->setCachedAsBitmap(cached);
}

// ---- the finger

void ApplicationSkin::press(stage::PointerEvent& event) {
    mPress.reset();
    if (!application().leftMenuFactory()) return;
    if (mMenu ? event.point.x > menuWidth() : event.point.y < mDistances.header)
        mPress = Press{event.point.x, mMenu != nullptr};
}

void ApplicationSkin::move(stage::PointerEvent& event) {
    if (!mPress) return;
    if (!application().leftMenuFactory()) {  // a logout under the finger
        if (mPress->dragging && mMenu) {
            application().setAnimationEnabled(false);
            closeMenu();
        }
        return mPress.reset();
    }
    const double way = event.point.x - mPress->x;
    if (!mPress->dragging) {
        const bool opens = way >= mDistances.drag && !mMenu, closes = way <= -mDistances.drag && mMenu;
        if (!opens && !closes) return;
        mPress->dragging = true;
        mPress->dragStart = event.time;
        if (opens) openMenu(false);
        application().setAnimationEnabled(true);
        cachePictures(true);
    }
    setLeftMenuPosition(mPress->menuWasOpen ? menuWidth() + way : way);
}

void ApplicationSkin::release(stage::PointerEvent& event) {
    const auto press = std::exchange(mPress, std::nullopt);
    if (!press || !press->dragging || !mMenu) return;
    cachePictures(false);
    const double half = menuWidth() / 2;
    const bool farEnough = press->menuWasOpen ? mMenuPosition < half : mMenuPosition > half;
    const bool flicked =
        std::abs(event.point.x - press->x) >= mDistances.drag && event.time - press->dragStart <= SWIPE_TIMEOUT;
    // After a logout, or on another page, there is no menu to open, and the pages must not stay disabled for it.
    const bool open = application().leftMenuFactory() && press->menuWasOpen != (farEnough || flicked);
    if (open)
        application().openLeftMenu();
    else
        application().closeLeftMenu();
    mClosing = !open;
    mNavigator->setEnabled(!open);
    slideMenu(open ? menuWidth() : 0);
}

void ApplicationSkin::tap(stage::PointerEvent& event) {
    if (mSlide || !mMenu || state() != ApplicationState::LeftMenuOpened) return;
    if (globalToLocal(event.point).x > mMenu->x() + mMenu->width()) application().closeLeftMenu();
}

}  // namespace mobile

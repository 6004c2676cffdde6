#include "mobile/main/split/TabletTradingView.h"

#include <algorithm>
#include <utility>

#include "base/DeviceClass.h"
#include "stage/FocusManager.h"
#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

namespace {

double detailsPortraitHeight() {
    return base::DeviceClass::current().isHighResolution() ? stage::byDensity(427, 427, 854)
                                                           : stage::byDensity(347, 347, 694);
}

}  // namespace

TabletTradingView::TabletTradingView()
    : detailsNavigator(stage::make<stage::ViewNavigator>()), detailedList(stage::make<ui::DetailedList>()) {
    setActionBarVisible(false);
    detailsNavigator->setId("detailsNavigator");
    detailsNavigator->setStyleName("childNavigator");
    detailedList->setId("detailedList");
}

void TabletTradingView::createChildren() {
    TradingViewBase::createChildren();
    addChild(detailedList);
    addChild(detailsNavigator);
}

void TabletTradingView::setFlag(bool& flag, bool value) {
    if (std::exchange(flag, value) != value) invalidateDisplay();
}

void TabletTradingView::setDetailsExpanded(bool expanded) {
    if (expanded == mDetailsExpanded) return;
    setFlag(mDetailsExpanded, expanded);
    dispatch(base::Event(EXPANDED_CHANGE, true));
}

bool TabletTradingView::allowsTabSwipeAt(base::Point point) const {
    const double y = detailsNavigator->globalToLocal(point).y;
    return mListEmpty || y < 0 || y >= detailsNavigator->height();
}

// ---- layout

double TabletTradingView::headerStripHeight(bool portrait) const {
    const bool shown = !mDetailsMaximized && (portrait ? mDetailsExpanded : mShowHeaderInLandscape);
    return shown ? detailedList->skinHeaderHeight() : 0;
}

const stage::Component* TabletTradingView::typingControl() const {
    return stage()->keyboardHeight() > 0 ? stage()->focus().focused() : nullptr;
}

// The stage ends at the top of the keyboard.
double TabletTradingView::keyboardOverlap() const {
    const auto* control = typingControl();
    return control ? std::max(0.0, control->localToGlobal({0, control->height()}).y - stage()->height()) : 0;
}

void TabletTradingView::updateDisplayList(double width, double height) {
    TradingViewBase::updateDisplayList(width, height);
    if (!stage()) return;
    const bool portrait = base::DeviceClass::current().isPortrait();
    const bool split = !mListEmpty && (mRowMissing || (portrait && !mDetailsExpanded));
    const bool typingInList = typingControl() && typingControl()->isIn(*detailedList);
    const double strip = split ? 0 : headerStripHeight(portrait);
    const double paneHeight = portrait ? detailsPortraitHeight() : height / 3;
    const double details = typingInList ? 0 : (split ? paneHeight : height - strip) + keyboardOverlap();

    detailsNavigator->setVisible(!typingInList);
    if (!typingInList) detailsNavigator->setLayoutBounds({0, strip, width, details});
    detailedList->setVisible(split || strip > 0);
    if (split)
        detailedList->setLayoutBounds({0, details, width, std::max(0.0, height - details)});
    else
        detailedList->setLayoutBounds({0, 0, width, strip});
}

}  // namespace mobile

/*
 * Shows a status line over the time of the last update, with a direction icon or a busy indicator
 * to their left. A new state changes the text and the indicator and then asks for measuring and
 * layout. Measuring fixes the width of the whole block, and the layout centres the block by that
 * width.
 */
#include "mobile/feeds/lists/RefreshItemRenderer.h"

#include <algorithm>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "base/TimeZoneManager.h"
#include "mobile/feeds/sources/Feeds.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

namespace {

constexpr double refreshLineGap = 5;
double refreshPaddingTop() { return stage::byDensity(15, 15, 25); }

std::string lastUpdateText() {
    // Without a selected feed the line stays empty.
    const auto* feed = Feeds::instance().newsAggrigator().selectedFeed();
    if (!feed) return {};
    const auto& zones = base::TimeZoneManager::instance();
    const auto time = zones.convertUTCToDeviceTime(zones.convertLocalTimeZoneToUTC(feed->lastUpdateDate()));
    return base::localizedText("LbLastUpdated", {base::Convertor::toDateTimeString(time)});
}

}  // namespace

// The time of the last update is read here, once; setState leaves it alone.
RefreshItemRenderer::RefreshItemRenderer()
    : mStatus(stage::make<stage::Label>()),
      mLastUpdate(stage::make<stage::Label>(lastUpdateText())),
      mDirection(stage::make<stage::Bitmap>()) {
    addStyleType("RefreshItemRenderer");
    setPointerEnabled(false);
    mStatus->setStyleName("refreshStatus");
    mLastUpdate->setStyleName("refreshTime");
}

void RefreshItemRenderer::setState(std::string_view state) {
    using namespace ui::RefreshItemState;
    // A repeated state costs no new layout and does not replace a running busy indicator.
    if (state == mState) return;
    mState = state;
    // The member is emptied as the indicator is removed, so measure and layout no longer count it.
    if (mBusy) std::exchange(mBusy, nullptr)->removeFromParent();
    if (state == Refreshing) addChild(mBusy = stage::make<stage::BusyIndicator>());
    mDirection->setVisible(state == PullDownToRefresh || state == ReleaseToRefresh);
    constexpr std::pair<std::string_view, std::string_view> statusTexts[] = {
        {PullDownToRefresh, "LbPullDownToUpdate"},
        {ReleaseToRefresh, "LbReleaseToUpdate"},
        {Refreshing, "LbUpdating"}};
    // A state outside the table keeps the text shown before.
    for (const auto& [shownIn, textId] : statusTexts)
        if (state == shownIn) mStatus->setText(base::localizedText(textId));
    invalidateSize();
    invalidateDisplay();
}

void RefreshItemRenderer::createChildren() {
    Component::createChildren();
    if (const auto icon = getStyle("directionIcon"); icon.image())
        mDirection->setImage({icon.image()->name, nullptr});
    addChild(mDirection);
    addChild(mStatus);
    addChild(mLastUpdate);
}

void RefreshItemRenderer::measure() {
    // The wider indicator sets the column, whether or not the icon is visible at the moment, so
    // the icon's width stays reserved while refreshing.
    const double indicator = std::max(mDirection->preferredWidth(), mBusy ? mBusy->preferredWidth() : 0);
    setMeasuredSize(
        indicator + stage::byDensity(5, 5, 15) + std::max(mStatus->preferredWidth(), mLastUpdate->preferredWidth()),
        refreshPaddingTop() + mStatus->preferredHeight() + refreshLineGap + mLastUpdate->preferredHeight() +
            stage::byDensity(10, 10, 20));
}

void RefreshItemRenderer::updateDisplayList(double width, double height) {
    const auto place = [](stage::Component& part, double x, double y) {
        part.setLayoutBounds({x, y, part.preferredWidth(), part.preferredHeight()});
    };
    const double left = (width - measuredWidth()) / 2;
    const double textWidth = std::max(mStatus->preferredWidth(), mLastUpdate->preferredWidth());
    // Both lines are centred on the middle of the text column. In a width of 400 with a block of
    // 200 and texts of 150, the block starts at 100 and the texts centre on 225.
    const double textCentre = left + measuredWidth() - textWidth / 2;
    place(*mStatus, textCentre - mStatus->preferredWidth() / 2, refreshPaddingTop());
    place(*mLastUpdate, textCentre - mLastUpdate->preferredWidth() / 2,
          refreshPaddingTop() + mStatus->preferredHeight() + refreshLineGap);
    if (mBusy) place(*mBusy, left, (height - mBusy->preferredHeight()) / 2);

    // The icon points up, and turns about its top left corner.
    const bool turned = mState == ui::RefreshItemState::PullDownToRefresh;
    const auto icon = mDirection->naturalSize();
    // Turning by 180 degrees throws the icon up and to the left of its origin, so the origin moves
    // to the opposite corner. For an icon of 20 by 30 in a height of 80, the upright origin is at
    // 25 and the turned one at 55 and 20 further right; both cover 25 to 55.
    place(*mDirection, left + (turned ? icon.width : 0), (height + (turned ? icon.height : -icon.height)) / 2);
    mDirection->setRotation(turned ? 180 : 0);
}

}  // namespace mobile

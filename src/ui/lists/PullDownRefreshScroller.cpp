#include "ui/lists/PullDownRefreshScroller.h"

#include <stdexcept>

#include "stage/Skin.h"

namespace ui {

PullDownRefreshScroller::PullDownRefreshScroller() {
    mStart = subscribe(stage::touchInteractionStart, [this](base::Event& event) {
        if (event.target() == this) begin();
    });
    mEnd = subscribe(stage::touchInteractionEnd, [this](base::Event& event) {
        if (event.target() == this) end();
    });
}

PullDownRefreshScroller::~PullDownRefreshScroller() = default;

void PullDownRefreshScroller::setViewport(std::shared_ptr<stage::Group> viewport) {
    Scroller::setViewport(std::move(viewport));
    const auto listen = [this](stage::PropertyEvent& event) {
        if (event.name == "verticalScrollPosition") scrolled();
    };
    mScroll = this->viewport() ? this->viewport()->subscribe(stage::propertyChange, listen) : base::Subscription();
}

bool PullDownRefreshScroller::canScroll(bool vertical) const {
    return Scroller::canScroll(vertical) || (vertical && mFactory && viewport());
}

void PullDownRefreshScroller::begin() {
    mReturn = nullptr;
    if (!mFactory || mItem || !skin()) return;
    const auto component = mFactory.make();
    mItem = std::dynamic_pointer_cast<IRefreshItemRenderer>(component);
    if (!mItem) throw std::logic_error(component->description() + " is no refresh item");
    mItem->setState(RefreshItemState::PullDownToRefresh);
    component->setVisible(false);
    skin()->addChild(component);
    component->validateNow();
    mSavedClip = clip();
    place();
}

void PullDownRefreshScroller::scrolled() {
    const double position = viewport()->verticalScrollPosition();
    if (position > 0) mReturn = nullptr;  // the owner shows another row
    if (!mItem) return;
    const double open = mItem->component().preferredHeight();
    if (isRefreshing() && mLocked && position > -open) {
        if (position > 0) mWantedPosition = position;
        viewport()->setVerticalScrollPosition(-open);
    }
    place();
}

// Its lower edge touches the content.
void PullDownRefreshScroller::place() {
    auto& item = mItem->component();
    const double position = viewport()->verticalScrollPosition();
    const double overshoot = -position - item.preferredHeight();
    setClip(stage::Rect{0, 0, width(), height()});
    if (!isRefreshing())
        mItem->setState(overshoot > 0 ? RefreshItemState::ReleaseToRefresh : RefreshItemState::PullDownToRefresh);
    item.setVisible(position < 0);
    item.setLayoutBounds(
        {(width() - item.preferredWidth()) / 2, overshoot, item.preferredWidth(), item.preferredHeight()});
}

void PullDownRefreshScroller::updateDisplayList(double width, double height) {
    Scroller::updateDisplayList(width, height);
    if (mItem) place();
}

void PullDownRefreshScroller::performThrow(double velocityX, double velocityY) {
    mWantedPosition = 0;  // a finger that caught the last throw may have set it
    if (mItem && mItem->state() == RefreshItemState::ReleaseToRefresh) {
        mItem->setState(RefreshItemState::Refreshing);
        mLocked = true;  // before the event is dispatched: the answer may come at once
        dispatch(RefreshEvent());
    }
    Scroller::performThrow(velocityX, velocityY);
}

void PullDownRefreshScroller::end() {
    mLocked = false;
    if (mItem && !isRefreshing()) finalizeItem();
}

void PullDownRefreshScroller::refreshComplete() {
    if (!mItem) return;
    mItem->setState(RefreshItemState::Refreshed);
    mLocked = false;
    finalizeItem();
    // While a finger or a throw moves the content, that brings it back.
    const double from = viewport()->verticalScrollPosition();
    if (from >= 0 || isMoving() || !stage()) return;
    if (mWantedPosition > 0) return viewport()->setVerticalScrollPosition(mWantedPosition);
    mReturn = std::make_unique<stage::Animation>(*stage(), 300, stage::sineEasing(0.5));
    mReturn->animate(from, 0, [this](double position) { viewport()->setVerticalScrollPosition(position); });
    mReturn->play();
}

void PullDownRefreshScroller::finalizeItem() {
    const auto item = std::exchange(mItem, nullptr);
    item->component().removeFromParent();
    setClip(mSavedClip);
}

}  // namespace ui

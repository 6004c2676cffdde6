#include "ui/controls/SimpleScroller.h"

#include <algorithm>
#include <cmath>

#include "stage/Animation.h"
#include "stage/Component.h"
#include "stage/Events.h"
#include "stage/Stage.h"
#include "ui/controls/ISimpleViewport.h"

namespace ui {

SimpleScroller::SimpleScroller(ISimpleViewport& viewport, stage::Component& component)
    : mViewport(viewport), mComponent(component) {
    mBegin = component.subscribe(stage::touchBegin, this, &SimpleScroller::press);
    mRemoved = component.subscribe(stage::removedFromStage, [this](base::Event&) {
        mAnimation.reset();
        if (!mPress) return;
        mViewport.cancelScroll();  // a release elsewhere is no tap here
        letGo();
    });
}

SimpleScroller::~SimpleScroller() = default;

bool SimpleScroller::isScrollable() const { return mViewport.contentWidth() > mComponent.width(); }

void SimpleScroller::press(stage::TouchEvent& event) {
    const auto* target = dynamic_cast<stage::DisplayObject*>(event.target());
    if ((target && mViewport.isScrollControl(*target)) || !mViewport.canStartScroll(event.point) || mPress) return;
    mAnimation.reset();
    mViewport.startScroll(event.point);
    auto* display = mComponent.stage();
    if (!display) return;
    mPress = Press{event.finger, event.time, event.point, mViewport.horzScrollPosition()};
    mMove = display->subscribe(stage::touchMove, this, &SimpleScroller::move);
    mOut = display->subscribe(stage::touchOut, this, &SimpleScroller::out);
    mEnd = display->subscribe(stage::touchEnd, this, &SimpleScroller::release);
}

void SimpleScroller::move(stage::TouchEvent& event) {
    if (!mPress || event.finger != mPress->finger) return;
    const base::Point moved = event.point - mPress->point;
    if (std::hypot(moved.x, moved.y) > mComponent.stage()->taps().tapRadius()) mViewport.cancelScroll();
    if (!mPress || !isScrollable()) return;
    const double way = moved.x, slop = mComponent.stage()->density() / 16.0;
    if (!mPress->scrolls) {
        if (std::abs(way) < slop || !mComponent.stage()->claimDrag(mComponent)) return;
        mPress->scrolls = true;
    }
    mViewport.onScrolled();
    if (!mPress) return;
    mViewport.setHorzScrollPosition(std::clamp(mPress->position + way, mViewport.minHorzScrollPosition(), 0.0));
}

// Leaving an object for another one is part of a drag; only a finger that is nowhere any more is lost.
void SimpleScroller::out(stage::TouchEvent& event) {
    if (!mPress || event.finger != mPress->finger || event.related) return;
    mViewport.cancelScroll();
    mViewport.stopScroll();
    letGo();
}

std::optional<SimpleScroller::Flick> SimpleScroller::flick(const stage::TouchEvent& event) const {
    const auto elapsed = event.time - mPress->time;
    const base::Point way = event.point - mPress->point;
    const double shortest = mComponent.stage()->density() * 5 / 16.0;
    if (elapsed > SWIPE_DELAY || !isScrollable() || std::abs(way.x) < shortest ||
        std::abs(way.x) <= std::abs(way.y))
        return {};
    const double target = way.x > 0 ? 0 : mViewport.minHorzScrollPosition();
    const double travel = std::abs(target - mViewport.horzScrollPosition());
    const double time = std::floor(static_cast<double>(elapsed.count()) * travel / std::abs(way.x) + 0.5);
    return Flick{target, std::max(100.0, time)};  // at the finger's speed
}

void SimpleScroller::release(stage::TouchEvent& event) {
    if (!mPress || event.finger != mPress->finger) return;
    const auto keepAlive = mComponent.shared_from_this();
    const auto thrown = flick(event);
    letGo();
    mViewport.stopScroll();
    if (thrown && mComponent.stage() && thrown->target != mViewport.horzScrollPosition()) {
        animateScroll(thrown->target, thrown->milliseconds);
    }
}

void SimpleScroller::letGo() {
    mPress.reset();
    mMove.end();
    mOut.end();
    mEnd.end();
}

void SimpleScroller::animateScroll(double target, double milliseconds) {
    if (!mComponent.stage()) return;
    mAnimation.reset();
    mViewport.startScroll({});
    mAnimation = std::make_unique<stage::Animation>(*mComponent.stage(), milliseconds, stage::sineEasing(0));
    mAnimation->animate(mViewport.horzScrollPosition(), target,
                        [this](double x) { mViewport.setHorzScrollPosition(x); });
    mAnimation->onEnd = [this] { mViewport.stopScroll(); };
    mAnimation->play();
}

}  // namespace ui

/*
 * Lets the finger pull the pages of a slide, then runs them to one end by itself. slide() only
 * records where the pages start; play() subscribes to the pointer, follow() shifts the pages, and
 * release() picks the end that finish() animates to before complete() is called. Once mFinish
 * exists, further moves and releases are ignored.
 */
#include "ui/controls/tabs/SwipeViewTransition.h"

#include <algorithm>
#include <cmath>

#include "stage/Animation.h"
#include "stage/Stage.h"
#include "stage/navigation/ViewNavigator.h"

namespace ui {

namespace {
constexpr double leastShareLeftToGoBack = 0.7;
constexpr base::When beforeAllOthers{.priority = 1001, .capture = true};
}  // namespace

SwipeViewTransition::~SwipeViewTransition() = default;

// A strip of ground lies between the pages.
double SwipeViewTransition::distance(const stage::Component& room, double less) const {
    // The strip is added in the direction of the way: at a density of 160 it is 10, so -320
    // becomes -330 and 320 becomes 330.
    const double way = SlideViewTransition::distance(room, less);
    if (isVertical()) return way;
    return way + std::copysign(room.stage()->density() / 16.0, way);
}

std::unique_ptr<stage::Animation> SwipeViewTransition::slide(const Targets& targets, double distance) {
    mDistance = distance;
    mTargets.clear();
    for (auto& each : targets) mTargets.push_back({each, isVertical() ? each->y() : each->x()});
    return nullptr;
}

// The way counts from the recorded start, not from the last position, so repeated calls don't add
// up.
void SwipeViewTransition::moveTo(double way) {
    for (auto& each : mTargets) {
        if (isVertical())
            each.object->setY(each.start + way);
        else
            each.object->setX(each.start + way);
    }
}

void SwipeViewTransition::play() {
    // A listener may drop the last other reference during the dispatches below.
    const auto keepAlive = shared_from_this();
    mPlaying = true;
    dispatch(base::Event(stage::transitionStart));
    if (auto* above = navigator(); above && above->stage())
        above->stage()->dispatch(base::Event(stage::transitionStart));
    if (!mPlaying) return;  // a listener has ended it
    auto* display = navigator()->stage();
    if (!display) return complete();
    mPlayStart = display->now();
    // The finger is already up, so there is no release to wait for and the whole slide runs at
    // once.
    if (mCompleteOnPlay) return finish(0, mDistance);

    mMove = display->subscribe(stage::mouseMove, this, &SwipeViewTransition::follow, beforeAllOthers);
    mUp = display->subscribe(
        stage::mouseUp, [this](stage::PointerEvent& event) { release(event.point.x); }, beforeAllOthers);
    mOut = display->subscribe(
        stage::mouseOut,
        [this](stage::PointerEvent& event) {
            const bool stays = event.related && navigator() && event.related->isIn(*navigator());
            if (!stays) release(event.point.x);
        },
        beforeAllOthers);
}

// ---- the finger

double SwipeViewTransition::wayOf(double x) const {
    if (!mDragStart || isVertical()) return 0;
    return std::clamp(x - *mDragStart, std::min(0.0, mDistance), std::max(0.0, mDistance));
}

void SwipeViewTransition::follow(stage::PointerEvent& event) {
    if (mFinish) return;
    // The first move only sets the origin, so the pages don't jump by what the finger covered
    // before play().
    if (mDragStart)
        moveTo(wayOf(event.point.x));
    else
        mDragStart = event.point.x;
}

void SwipeViewTransition::release(double x) {
    if (mFinish || !navigator()) return;
    if (!navigator()->stage()) return complete();
    const double way = wayOf(x);
    // With a distance of -330, a way of -66 leaves 0.8 and goes back if SWIPE_DELAY has passed; a
    // way of -132 leaves 0.6 and finishes.
    const double left = std::abs((mDistance - way) / mDistance);
    mCancelled = left > leastShareLeftToGoBack && navigator()->stage()->now() - mPlayStart > SWIPE_DELAY;
    finish(way, mCancelled ? 0 : mDistance);
}

void SwipeViewTransition::finish(double from, double to) {
    mFinish = std::make_unique<stage::Animation>(*navigator()->stage(), duration(), easing());
    mFinish->animate(from, to, [this](double way) { moveTo(way); });
    mFinish->onEnd = [this] { complete(); };
    mFinish->play();
}

// ---- the end

void SwipeViewTransition::complete() {
    const auto keepAlive = shared_from_this();
    const bool cancelled = std::exchange(mCancelled, false);
    SlideViewTransition::complete();
    // Sent last, so the owner hears of it after the base class has completed the slide.
    if (cancelled) dispatch(base::Event(TRANSITION_CANCELLED));
}

void SwipeViewTransition::cleanUp() {
    mPlaying = false;
    mMove.end();
    mUp.end();
    mOut.end();
    mFinish.reset();
    mTargets.clear();
    // The next drag has to measure from its own first move.
    mDragStart.reset();
    SlideViewTransition::cleanUp();
}

}  // namespace ui

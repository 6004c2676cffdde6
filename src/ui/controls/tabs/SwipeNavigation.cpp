/*
 * Watches the stage's pointer events ahead of the controls and turns a sideways drag into a change
 * of page. press() notes the point if the target allows it, move() decides between scrolling and
 * swiping, and start() hands the target a transition. mStarted means that this drag is a swipe and
 * its events are consumed; mAnimating lasts until the transition ends or is cancelled, and presses
 * are ignored meanwhile.
 */
#include "ui/controls/tabs/SwipeNavigation.h"

#include <cmath>

#include "stage/Stage.h"
#include "ui/controls/tabs/ISwipeNavigationTarget.h"
#include "ui/controls/tabs/SwipeViewTransition.h"

namespace ui {

namespace {

constexpr base::When beforeControls{.priority = 1000, .capture = true};

void consume(base::Event& event) {
    event.preventDefault();
    event.stopAtOnce();
}

}  // namespace

SwipeNavigation::~SwipeNavigation() = default;

void SwipeNavigation::initialize(ISwipeNavigationTarget& target, stage::Stage& stage) {
    mTarget = &target;
    // A second call changes the target only; the subscriptions stay.
    if (mStage) return;
    mStage = &stage;
    mDown = stage.subscribe(stage::mouseDown, this, &SwipeNavigation::press, beforeControls);
    mMove = stage.subscribe(stage::mouseMove, this, &SwipeNavigation::move, beforeControls);
    mUp = stage.subscribe(stage::mouseUp, this, &SwipeNavigation::release, beforeControls);
}

void SwipeNavigation::finalize() {
    for (auto* each : {&mDown, &mMove, &mUp, &mEnd, &mCancel}) each->end();
    mTarget = nullptr;
    mStage = nullptr;
    reset();
}

void SwipeNavigation::reset() {
    mPress.reset();
    mStarted = mAnimating = false;
}

void SwipeNavigation::press(stage::PointerEvent& event) {
    if (mAnimating) return;
    mStarted = false;
    if (!mStage->isLocked() && mTarget->canStartNavigationAt(event.point)) mPress = event.point;
}

void SwipeNavigation::move(stage::PointerEvent& event) {
    if (mPress && !mStarted && !mAnimating) {
        const base::Point way = event.point - *mPress;
        // An eighth of the density: 20 at a density of 160.
        const double affordance = mStage->density() / 8.0;
        // A move of (10, 4) is still too short there and waits for the next; (10, 12) gives up
        // until another press.
        if (std::abs(way.x) <= std::abs(way.y))
            mPress.reset();  // it scrolls a list
        else if (std::abs(way.x) >= affordance)
            start(way.x > 0 ? -1 : 1);
    }
    if (mStarted) consume(event);
}

void SwipeNavigation::release(stage::PointerEvent& event) {
    if (mStarted) consume(event);
    if (mStarted && !mAnimating) return reset();  // there was no page to go to
    // The finger can lift before the transition has begun to play.
    if (mTransition && !mTransition->isPlaying()) mTransition->setCompleteOnPlay(true);
    mPress.reset();
}

void SwipeNavigation::start(int step) {
    mStarted = mAnimating = true;
    const auto direction = step > 0 ? stage::SlideDirection::left : stage::SlideDirection::right;
    const auto transition = mTransition = std::make_shared<SwipeViewTransition>(direction);
    mEnd = transition->subscribe(stage::transitionEnd, [this](base::Event&) { reset(); });
    mCancel =
        transition->subscribe(SwipeViewTransition::TRANSITION_CANCELLED, [this](base::Event&) { cancelled(); });
    // mStarted stays set, so the rest of the drag is still consumed, up to the release.
    if (!mTarget->startNavigate(step, transition)) mAnimating = false;
}

void SwipeNavigation::cancelled() {
    // The target goes back first, while mAnimating still keeps new presses out.
    if (mTarget) mTarget->cancelNavigate();
    reset();
}

}  // namespace ui

/*
 * Turns presses, drags and wheel turns into scroll positions of the viewport. A press notes where
 * the finger and the content are, a move past the slop claims the drag, and letting go hands the
 * finger's velocity to performThrow. That builds one Glide for each axis and plays both with a
 * single Animation, whose end calls settled. mMoving spans all of this, and while it is set
 * stayInContent leaves overscrolled content alone.
 */
#include "stage/controls/Scroller.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "stage/Skin.h"
#include "stage/Stage.h"

namespace stage {

namespace {
constexpr double bounceTime = 400;
constexpr double returnTime = 300;
constexpr double slowest = 0.05;  // pixels in a millisecond
constexpr std::chrono::milliseconds velocityTime{100};

// Halves go up on both sides of zero: 2.5 becomes 3 and -2.5 becomes -2, where std::round would
// give -3.
double whole(double position) { return std::floor(position + 0.5); }

// Past an end the content follows at half speed.
double softened(double position, double end) {
    // With an end of 100, a finger position of 140 shows the content at 120, and -30 shows it at
    // -15.
    return position < 0 ? position / 2 : position > end ? end + (position - end) / 2 : position;
}
// The inverse of softened: 120 with an end of 100 gives 140 again.
double hardened(double position, double end) {
    return position < 0 ? position * 2 : position > end ? end + (position - end) * 2 : position;
}

// The way of a thrown content along one axis: it slows down evenly like the rise of a sine, and swings a little
// past an end that it meets.
struct Glide {
    Glide(double from, double velocity, double end) : from(from), end(end) {
        // The velocity is ignored here; the content just returns to the end in returnTime, with no
        // swing.
        if (from < 0 || from > end) {  // it was pulled past that end
            way = (from < 0 ? 0 : end) - from;
            duration = slowing = returnTime;
            return;
        }
        // The duration stays 0, which tells performThrow that this axis does not move.
        if (std::abs(velocity) < slowest) return;
        // A velocity of 2 slows down in 1000 ms; from 4 upwards it takes the full 1500.
        slowing = std::min(500 + 250 * std::abs(velocity), 1500.0);
        // Chosen so that the sine starts with exactly the finger's velocity: 2 over 1000 ms gives
        // a way of about 1273 pixels.
        way = velocity * slowing / quarter;
        duration = slowing;
        const double edge = way < 0 ? 0 : end;
        if (from + way >= 0 && from + way <= end) return;
        // The edge lies between the start and the goal, so the quotient is within 0 and 1. If the
        // edge is at half the way, the angle is a sixth of pi and a 1000 ms glide meets it after
        // 333 ms.
        const double angle = std::asin((edge - from) / way);
        meeting = slowing * angle / quarter;
        // The cosine gives the speed left at the edge. The final halving lets the swing start at
        // half that speed, as a drag past an end does.
        swing = velocity * std::cos(angle) * bounceTime / std::numbers::pi / 2;
        duration = meeting + bounceTime;
    }
    double at(double time) const {
        if (swing == 0 || time <= meeting) return from + way * std::sin(quarter * std::min(1.0, time / slowing));
        const double share = std::min(1.0, (time - meeting) / bounceTime);
        // The first sine stays frozen at the edge while the second goes out and comes back to it.
        return from + way * std::sin(quarter * meeting / slowing) + swing * std::sin(std::numbers::pi * share);
    }
    // The content may have become shorter since the throw. Then it stops at its new end.
    double at(double time, double endNow) const {
        // Both axes share one animation, so the shorter glide is also asked for times after its
        // own end.
        const double position = at(std::min(time, duration));
        return endNow < end ? std::min(position, endNow) : position;
    }
    static constexpr double quarter = std::numbers::pi / 2;
    double from, end, way = 0, slowing = 1, duration = 0, meeting = 0, swing = 0;
};
}  // namespace

Scroller::Scroller() {
    addStyleType("Scroller");
    mPress = subscribe(mouseDown, this, &Scroller::press);
    mWheel = subscribe(mouseWheel, this, &Scroller::wheel);
}

Scroller::~Scroller() = default;

void Scroller::setViewport(std::shared_ptr<Group> viewport) {
    if (mViewport == viewport) return;
    if (mViewport) mViewport->removeFromParent();
    mViewport = std::move(viewport);
    if (mViewport) mViewport->setClipping(true);
    // Ends the watch on the former group, also when the new viewport is null.
    mContent = {};
    if (mViewport) {
        mContent = mViewport->subscribe(propertyChange, [this](PropertyEvent& event) {
            if (event.name == "contentHeight") callLater([this] { stayInContent(); });
        });
    }
    // Without a skin yet, createChildren adds the viewport later.
    if (mViewport && skin()) skin()->addChildAt(mViewport, 0);
}

void Scroller::createChildren() {
    SkinnableComponent::createChildren();
    if (mViewport) skin()->addChildAt(mViewport, 0);
}

Point Scroller::end() const {
    // Content of 300 in a view of 500 gives 0, not -200. Needs a viewport.
    return {std::max(0.0, mViewport->contentWidth() - mViewport->width()),
            std::max(0.0, mViewport->contentHeight() - mViewport->height())};
}

void Scroller::updateDisplayList(double width, double height) {
    SkinnableComponent::updateDisplayList(width, height);
    callLater([this] { stayInContent(); });
}

void Scroller::stayInContent() {
    // During a touch interaction the content may be past its end, and the throw brings it back.
    if (!mViewport || mMoving) return;
    const Point last = end();
    if (mViewport->horizontalScrollPosition() > last.x) moveTo(last.x, false);
    if (mViewport->verticalScrollPosition() > last.y) moveTo(last.y, true);
}

bool Scroller::canScroll(bool vertical) const { return mViewport && (vertical ? end().y : end().x) > 0; }

void Scroller::moveTo(double position, bool vertical) {
    if (vertical)
        mViewport->setVerticalScrollPosition(whole(position));
    else
        mViewport->setHorizontalScrollPosition(whole(position));
}

// ---- the drag

void Scroller::press(PointerEvent& event) {
    if (!mViewport || !stage()) return;
    mCaught = mThrow && mThrow->playing();
    if (mCaught) {  // the finger stops the content and does nothing else
        mThrow->stop();
        event.preventDefault();
    }
    mDragging = false;
    mPressed = event.point;
    const Point last = end();
    // Undoes the softening, so that content caught past an end does not jump at the first move:
    // shown at -20, it starts from -40, which softened turns into -20 again.
    mStart = {hardened(mViewport->horizontalScrollPosition(), last.x),
              hardened(mViewport->verticalScrollPosition(), last.y)};
    mSteps = {{event.time, event.point}};
    mFinger.follow(
        *stage(), [this](PointerEvent& move) { this->move(move); },
        [this](PointerEvent* release) { letGo(release); });
}

void Scroller::move(PointerEvent& event) {
    // Without a stage the drag ends like a cancelled touch.
    if (!stage()) {
        mFinger.end();
        return letGo(nullptr);
    }
    const Point way = event.point - mPressed;
    mSteps.push_back({event.time, event.point});
    if (!mDragging) {
        const double slop = stage()->density() / 16;  // 10, 15 or 20
        const bool begins =
            (std::abs(way.y) >= slop && canScroll(true)) || (std::abs(way.x) >= slop && canScroll(false));
        // If the claim is refused, the next move tries again.
        if (!begins || !stage()->claimDrag(*this)) return;
        mDragging = true;
        // The axes are fixed for the whole drag, even if the content changes its size meanwhile.
        mDown = canScroll(true);
        mAcross = canScroll(false);
        begin();
    }
    const Point last = end();
    if (mAcross) moveTo(softened(mStart.x - way.x, last.x), false);
    if (mDown) moveTo(softened(mStart.y - way.y, last.y), true);
}

Point Scroller::velocity(std::chrono::milliseconds now) const {
    // Only the last 100 ms count, so a finger that rested longer before it was lifted throws
    // nothing. If it went up 80 pixels in those 100 ms, the result is 0.8.
    auto first = std::ranges::find_if(mSteps, [&](auto& step) { return now - step.time <= velocityTime; });
    if (!mDragging || first == mSteps.end()) return {};
    const double time = static_cast<double>((now - first->time).count());
    const Point way = mSteps.back().point - first->point;
    return time <= 0 ? Point{} : Point{mAcross ? -way.x / time : 0, mDown ? -way.y / time : 0};
}

void Scroller::begin() {
    // If mMoving is still set, this drag continues the same interaction and no second start is
    // dispatched.
    if (std::exchange(mMoving, true)) return;
    dispatch(base::Event(touchInteractionStart, true));
}

void Scroller::letGo(PointerEvent* release) {
    // A plain tap leaves here, so its release keeps its default.
    if (!mDragging && !mCaught) return;
    // A cancelled touch has no velocity but still goes through performThrow, which brings pulled
    // content back. This must come before mDragging is cleared, because velocity reads it.
    const Point thrown = release ? velocity(release->time) : Point{};
    if (release) release->preventDefault();
    mDragging = mCaught = false;
    performThrow(thrown.x, thrown.y);
}

// ---- the throw

void Scroller::performThrow(double velocityX, double velocityY) {
    if (!stage()) return settled();
    const Point last = end();
    const Glide across(mViewport->horizontalScrollPosition(), velocityX, last.x);
    const Glide down(mViewport->verticalScrollPosition(), velocityY, last.y);
    const double duration = std::max(across.duration, down.duration);
    if (duration <= 0) return settled();
    // The easing is linear because the animated value is the elapsed time itself; the Glides do
    // the slowing.
    mThrow = std::make_unique<Animation>(*stage(), duration, linearEasing(0));
    mThrow->animate(0, duration, [this, across, down](double time) {
        const Point now = end();
        if (across.duration > 0) moveTo(across.at(time, now.x), false);
        if (down.duration > 0) moveTo(down.at(time, now.y), true);
    });
    mThrow->onEnd = [this] { settled(); };
    mThrow->play();
}

void Scroller::settled() {
    if (std::exchange(mMoving, false)) dispatch(base::Event(touchInteractionEnd, true));
}

void Scroller::wheel(PointerEvent& event) {
    if (!canScroll(true) || !stage()) return;
    // Adds what rounding withheld: at 10, two turns of 0.4 give 10.4, shown as 10, and then 10.8,
    // shown as 11.
    const double from = mViewport->verticalScrollPosition() + mWheelRest;
    const double position = std::clamp(from - event.way, 0.0, end().y);
    // At an end nothing moves and the event is not stopped.
    if (position == from) return;
    moveTo(position, true);
    mWheelRest = position - mViewport->verticalScrollPosition();
    event.stop();
}

}  // namespace stage

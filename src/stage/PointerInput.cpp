#include "stage/PointerInput.h"

#include <algorithm>
#include <cmath>

#include "stage/Component.h"
#include "stage/FocusManager.h"
#include "stage/HitTest.h"
#include "stage/Stage.h"

namespace stage {

namespace {
constexpr std::chrono::milliseconds doubleClickTime{300};

// Objects that were removed or no longer take input get no events.
bool takesEvents(const std::shared_ptr<DisplayObject>& object) {
    if (!object || !object->stage()) return false;
    for (auto* each = object.get(); each; each = each->parent()) {
        if (auto* component = each->asComponent(); component && !component->enabled()) return false;
        if (each->parent() && !each->parent()->pointerChildren()) return false;
    }
    return true;
}
}  // namespace

// The stage owns this object, so a finger that rests on the stage itself must not own the stage.
PointerInput::Object PointerInput::objectAt(base::Point point) const {
    auto* found = HitTest::find(mStage, point);
    return found && found != &mStage ? found->shared_from_this() : Object(Object(), &mStage);
}

PointerInput::Finger* PointerInput::find(int device) {
    auto found = std::ranges::find(mFingers, device, &Finger::device);
    return found == mFingers.end() ? nullptr : &*found;
}

void PointerInput::raise(base::EventType<TouchEvent> type, const Object& target, const Finger& finger,
                         const Touch& touch, Object related) {
    if (!target || !target->stage()) return;
    TouchEvent event(type, touch.point, finger.number);
    event.time = touch.time;
    event.related = std::move(related);
    target->dispatch(event);
}

bool PointerInput::raise(base::EventType<PointerEvent> type, const Object& target, const Touch& touch,
                         Object related, bool prevented) {
    if (!target || !target->stage()) return false;
    const bool rolls = type == rollOver || type == rollOut;
    PointerEvent event(type, touch.point, !rolls, type == mouseDown || type == mouseUp);
    if (prevented) event.preventDefault();
    event.time = touch.time;
    event.related = std::move(related);
    return target->dispatch(event);
}

void PointerInput::touch(const Touch& touch) {
    if (touch.phase == Touch::Phase::begin) {
        if (find(touch.finger)) cancel(touch.finger);  // its end was lost
        mFingers.push_back({.device = touch.finger,
                            .number = ++mLastNumber,
                            .first = mFingers.empty(),
                            .start = touch.point,
                            .target = mTaps.targetAt(touch.point),
                            .ignored = !mTaps.takesTapAt(touch.point)});
        if (!mFingers.back().ignored) press(mFingers.back(), touch);
        return;
    }
    if (touch.phase != Touch::Phase::cancel) noteDrag(touch);
    auto* known = find(touch.finger);
    if (!known) return;
    if (touch.phase == Touch::Phase::move) {
        if (known->ignored) return;
        Finger finger = *known;  // listeners may cause further touches
        move(finger, touch, objectAt(touch.point));
        if (auto* still = find(touch.finger); still && still->number == finger.number) *still = finger;
        return;
    }
    const Finger finger = *known;
    std::erase_if(mFingers, [&](auto& each) { return each.device == touch.finger; });
    if (finger.ignored) return mTaps.tapIgnored(finger.start, finger.target);
    release(finger, touch);
}

void PointerInput::noteDrag(const Touch& touch) {
    auto* finger = find(touch.finger);
    if (!finger || finger->moved) return;
    const base::Point way = touch.point - finger->start;
    if (std::hypot(way.x, way.y) <= mTaps.tapRadius()) return;
    finger->moved = true;
    if (std::exchange(finger->ignored, false))
        press(*finger, {touch.finger, Touch::Phase::begin, finger->start, touch.time});
    else if (finger->first)
        roll(Object(finger->pointed), over(*finger, {}), touch);
}

// What looks pressed: nothing under a finger that can no longer tap.
PointerInput::Object PointerInput::over(const Finger& finger, const Object& under) {
    return finger.moved ? Object(Object(), &mStage) : under;
}

void PointerInput::cancel(int device) { touch({device, Touch::Phase::cancel, mPosition, mStage.now()}); }

void PointerInput::cancelAll() {
    while (!mFingers.empty()) cancel(mFingers.back().device);
}

void PointerInput::press(Finger finger, const Touch& touch) {
    const Object target = objectAt(touch.point);
    finger.under = finger.pointed = finger.pressed = target;
    if (auto* still = find(touch.finger)) *still = finger;
    if (finger.first) mPosition = touch.point;
    raise(touchBegin, target, finger, touch);
    if (!finger.first) return;
    mDragger = 0;
    roll({}, over(finger, target), touch);
    raise(mouseDown, target, touch);
    mStage.focus().pressed(*target);
}

void PointerInput::move(Finger& finger, const Touch& touch, const Object& now) {
    if (finger.under != now && takesEvents(finger.under)) raise(touchOut, finger.under, finger, touch, now);
    finger.under = now;
    if (touch.phase == Touch::Phase::move) raise(touchMove, now, finger, touch);
    if (!finger.first) return;
    mPosition = touch.point;
    const Object before = std::exchange(finger.pointed, now);
    if (before != now) {
        if (takesEvents(before)) raise(mouseOut, before, touch, now);
        if (!finger.moved) roll(before, now, touch);
    }
    if (touch.phase == Touch::Phase::move) raise(mouseMove, now, touch);
}

void PointerInput::release(Finger finger, const Touch& touch) {
    if (touch.phase == Touch::Phase::cancel) {
        if (takesEvents(finger.under)) raise(touchOut, finger.under, finger, touch);
        if (!finger.first) return;
        if (takesEvents(finger.pointed)) raise(mouseOut, finger.pointed, touch);
        return roll(over(finger, finger.pointed), {}, touch);
    }
    const bool taps = !finger.moved && mTaps.tapped(finger.start, finger.target);
    const Object target = objectAt(touch.point);
    move(finger, touch, target);
    raise(touchEnd, target, finger, touch);
    if (!finger.first) return;
    const bool clicks = raise(mouseUp, target, touch, {}, !taps) && target == finger.pressed && takesEvents(target);
    if (clicks) {
        const bool second = mClicked.lock() == target && touch.time - mClickTime <= doubleClickTime;
        mClicked = second ? Object() : target;
        mClickTime = touch.time;
        raise(click, target, touch);
        if (second) raise(doubleClick, target, touch);
    }
    roll(over(finger, target), {}, touch);  // a lifted finger is over nothing
}

bool PointerInput::claimDrag(const DisplayObject& taker) {
    if (mDragger == 0) mDragger = taker.serial();
    return mDragger == taker.serial();
}

double PointerInput::notch() const { return 48.0 * mStage.density() / 160; }

void PointerInput::scroll(base::Point point, double way) {
    PointerEvent event(mouseWheel, point);
    event.time = mStage.now();
    event.way = way;
    mWheelRest = std::modf(mWheelRest + way / notch(), &event.wheel);
    objectAt(point)->dispatch(event);
}

// Each object that is entered or left with all in it, once.
void PointerInput::roll(Object from, const Object& to, const Touch& touch) {
    if (from && !from->stage()) from = mStage.shared_from_this();  // it was removed meanwhile
    std::vector<Object> left, entered;
    for (auto* each = from.get(); each; each = each->parent()) {
        if (!to || !to->isIn(*each)) left.push_back(each->shared_from_this());
    }
    for (auto* each = to.get(); each; each = each->parent()) {
        if (!from || !from->isIn(*each)) entered.push_back(each->shared_from_this());
    }
    for (auto& each : left) raise(rollOut, each, touch, to);
    std::ranges::reverse(entered);
    for (auto& each : entered) raise(rollOver, each, touch, from);
}

}  // namespace stage

#include "stage/TapGuard.h"

#include <algorithm>
#include <cmath>
#include <typeinfo>
#include <utility>

#include "stage/Group.h"
#include "stage/HitTest.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"

namespace stage {

namespace {

using namespace std::chrono_literals;

constexpr auto timeToSee = 750ms;         // half a second of it passes while a box fades in
constexpr auto timeToSeeBeneath = 400ms;  // where a box has closed
constexpr auto pauseOfBurst = 700ms, pauseBeforeTyping = 400ms;
constexpr auto longestBurst = 2500ms;  // somebody who keeps tapping a button wants to press it

constexpr base::When afterHeldKeys{.priority = 99, .capture = true};

}  // namespace

TapGuard::TapGuard(Stage& stage) : mStage(stage) {
    mKeys = stage.subscribe(
        keyDown,
        [this](KeyEvent& event) {
            if (!takesKeys()) return event.stopAtOnce();
            mLastInput = mStage.now();
        },
        afterHeldKeys);
    mAway = stage.subscribe(deactivate, [this](base::Event&) { mAwaySince = mStage.now(); });
    mReturn = stage.subscribe(activate, [this](base::Event&) { onReturn(); });
}

double TapGuard::tapRadius() const {
    constexpr double millimetres = 3, inch = 25.4;
    return mStage.density() * millimetres / inch;
}

// ---- what appears by itself

void TapGuard::appearedByItself(Component& component) {
    if (!mAwaySince) std::erase_if(mAppearances, [&](auto& each) { return mStage.now() - each.time >= timeToSee; });
    mAppearances.push_back({std::static_pointer_cast<Component>(component.shared_from_this()), mStage.now()});
}

void TapGuard::uncovered(base::Rect area) {
    if (mStage.isHandlingInput()) return;
    if (mUncovered && mStage.now() - mUncovered->time < timeToSeeBeneath) area = area.united(mUncovered->area);
    mUncovered = {area, mStage.now()};
}

void TapGuard::onReturn() {
    const auto since = std::exchange(mAwaySince, std::nullopt);
    const auto begin = [&](Time& time) {
        if (since && time >= *since) time = mStage.now();
    };
    for (auto& each : mAppearances) begin(each.time);
    if (mUncovered) begin(mUncovered->time);
}

bool TapGuard::takesKeys() const {
    const auto popup = mStage.popups().topmostModal();
    return std::ranges::none_of(mAppearances, [&](auto& each) {
        const auto component = each.component.lock();
        return component && component->stage() && mStage.now() - each.time < timeToSee &&
               (!popup || component->isIn(*popup));
    });
}

// ---- taps

bool TapGuard::Target::isSameAs(const Target& other) const {
    // The next page has its own Back and Next buttons.
    return subject == other.subject && (object.lock() == other.object.lock() ||
                                        (!subject.empty() && kind == other.kind && popup == other.popup));
}

TapGuard::Target TapGuard::targetAt(base::Point point) const {
    auto* hit = HitTest::find(mStage, point);
    if (!hit) return {};
    Target target{hit->weak_from_this(), typeid(*hit).name(), {}, mStage.popups().popupOf(*hit)};
    for (auto* each = hit; each; each = each->parent()) {
        if (const auto* component = each->asComponent())
            target.subject += component->tapSubject(component->globalToLocal(point));
    }
    return target;
}

bool TapGuard::isInBurst(base::Point point) const {
    return mBurst && std::hypot(point.x - mBurst->point.x, point.y - mBurst->point.y) <= tapRadius();
}

bool TapGuard::takesTapAt(base::Point point) const {
    const auto* hit = HitTest::find(mStage, point);
    const auto now = mStage.now();
    const bool isNew = hit && std::ranges::any_of(mAppearances, [&](auto& each) {
                           const auto component = each.component.lock();
                           return component && now - each.time < timeToSee && hit->isIn(*component);
                       });
    const bool isUncovered =
        mUncovered && now - mUncovered->time < timeToSeeBeneath && mUncovered->area.contains(point);
    if (isNew || isUncovered) return false;
    if (!isInBurst(point)) return true;
    const auto pause = hit && hit->ancestor<TypingPopup>() ? pauseBeforeTyping : pauseOfBurst;
    return now - mBurst->end >= pause || now - mBurst->begin >= longestBurst ||
           mBurst->target.isSameAs(targetAt(mBurst->point));
}

void TapGuard::tapped(base::Point point, Target target) {
    const auto now = mStage.now(), last = std::exchange(mLastInput, now);
    const auto* object = target.object.lock().get();
    const bool isSliding = dynamic_cast<const Group*>(object) && !object->pointerChildren();
    // A page that the trader has opened takes his next tap on its arrival, another one only after a look.
    if (isSliding && now - last < pauseOfBurst) return;
    mBurst = {point, std::move(target), now, now};
}

void TapGuard::dragged() { mLastInput = mStage.now(); }

// Who taps on what he can't have seen yet may go on tapping there without having read it.
void TapGuard::tapIgnored(base::Point point) {
    const bool isSamePlace = isInBurst(point);
    auto burst = std::exchange(mBurst, std::nullopt);
    if (!isSamePlace || !takesTapAt(point)) burst = {point, {}, mStage.now(), {}};
    mBurst = std::move(burst);
    mBurst->end = mStage.now();
}

}  // namespace stage

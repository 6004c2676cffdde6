#include "stage/TapGuard.h"

#include <algorithm>
#include <cmath>
#include <typeinfo>
#include <utility>

#include "stage/Component.h"
#include "stage/HitTest.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"

namespace stage {

namespace {

using namespace std::chrono_literals;

constexpr auto timeToSee = 750ms;         // half a second of it passes while a box fades in
constexpr auto timeToSeeBeneath = 400ms;  // where a box or page has closed
constexpr auto timeOfOwnChange = 100ms;   // after the tap that causes it

// How soon a tap in the same place means something else than the last one: after a pause, or after the last change.
struct Patience {
    std::chrono::milliseconds pause, sinceChange;
};
constexpr Patience usualPatience{400ms, 1000ms}, patienceOnNewPage{750ms, 1900ms};

double distance(base::Point from, base::Point to) { return std::hypot(to.x - from.x, to.y - from.y); }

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
    mLastChange = mStage.now();
    if (mSeries) mSeries->target.popup = nullptr;  // the trader has not uncovered what lies there now
    const auto shown = std::static_pointer_cast<Component>(component.shared_from_this());
    std::erase_if(mAppearances,
                  [&](auto& each) { return each.component.expired() || each.component.lock() == shown; });
    mAppearances.push_back({shown, mLastChange});
}

// Some changes are carried out only in the next frame.
bool TapGuard::isTraderActing() const {
    return mStage.isHandlingInput() || mStage.now() - mLastInput < timeOfOwnChange;
}

bool TapGuard::opensPage() {
    if (!isTraderActing()) return false;
    if (mSeries) mSeries->opensPage = true;
    return true;
}

void TapGuard::uncovered(const Component& place) {
    if (isTraderActing()) return;
    const auto corner = place.localToGlobal({});
    uncover({corner.x, corner.y, place.width(), place.height()});
}

void TapGuard::resized() { uncover({0, 0, mStage.width(), mStage.height()}); }

void TapGuard::uncover(base::Rect area) {
    mLastChange = mStage.now();
    if (mUncovered && mLastChange - mUncovered->time < timeToSeeBeneath) area = area.united(mUncovered->area);
    mUncovered = {area, mLastChange};
}

void TapGuard::onReturn() {
    const auto since = std::exchange(mAwaySince, std::nullopt);
    const auto begin = [&](Time& time) {
        if (since && time >= *since) time = mStage.now();
    };
    for (auto& each : mAppearances) begin(each.time);
    if (mUncovered) begin(mUncovered->time);
    begin(mLastChange);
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
    Target target{hit->weak_from_this(), typeid(*hit).name(), {}, mStage.popups().popupOf(*hit), false,
                  mStage.now()};
    for (auto* each = hit; each; each = each->parent()) {
        const auto* component = each->asComponent();
        if (!component) continue;
        target.subject += component->tapSubject(component->globalToLocal(point));
        target.takesText |= component->takesFocus();
    }
    return target;
}

bool TapGuard::hasChanged(const Target& pressed) const {
    const auto object = pressed.object.lock();
    return object && std::ranges::any_of(mAppearances, [&](auto& each) {
               const auto component = each.component.lock();
               return component && each.time >= pressed.time && object->isIn(*component);
           });
}

bool TapGuard::isInSeries(base::Point point) const {
    return mSeries && mStage.now() - mSeries->end < patienceOnNewPage.pause &&
           distance(mSeries->point, point) <= tapRadius();
}

// Whether the first tap was on a popup that does not lie here any more. A finger that has clearly moved towards the
// middle of a button since then means the button.
bool TapGuard::isUncoveredByTap(const DisplayObject& hit, base::Point point) const {
    const auto* popup = mSeries->target.popup;
    if (!popup || mStage.popups().popupOf(hit) == popup) return false;
    const auto middle = hit.localToGlobal(hit.paintedBounds().center());
    return distance(mSeries->point, point) < tapRadius() / 3 ||
           distance(point, middle) > distance(mSeries->point, middle) * 2 / 3;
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
    if (!isInSeries(point)) return true;
    const bool mayTrade =
        (mSeries->opensPage || (hit && isUncoveredByTap(*hit, point))) && !targetAt(point).takesText;
    const auto& patience = mayTrade ? patienceOnNewPage : usualPatience;
    return now - mSeries->end >= patience.pause || now - mLastChange >= patience.sinceChange ||
           mSeries->target.isSameAs(targetAt(mSeries->point));
}

bool TapGuard::tapped(base::Point point, Target target) {
    if (hasChanged(target)) {
        tapIgnored(point, target);
        return false;
    }
    mLastInput = mLastChange = mStage.now();
    mSeries = {point, std::move(target), mLastInput};
    return true;
}

// Who taps on what he can't have seen yet may go on tapping there without having read it.
void TapGuard::tapIgnored(base::Point point, const Target& target) {
    if (!isInSeries(point) || mSeries->target.isSameAs(target)) mSeries = {point};
    mSeries->end = mStage.now();
}

}  // namespace stage

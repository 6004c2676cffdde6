/*
 * Adds a sliding thumb to the toggle button. mThumbPosition, from 0 to 1, is what drags and the
 * slide animation change, and moveThumb turns it into pixels. Letting go either toggles or slides
 * the thumb back, depending on the nearer end.
 */
#include "stage/controls/ToggleSwitch.h"

#include <algorithm>
#include <cmath>

#include "stage/Stage.h"

namespace stage {

namespace {
constexpr double slideTime = 150;  // milliseconds from one end to the other
}

ToggleSwitch::ToggleSwitch() {
    addStyleType("ToggleSwitch");
    mPress = subscribe(mouseDown, this, &ToggleSwitch::press);
    keep(subscribe(removedFromStage, [this](base::Event&) { mFinger.end(); }));
}

ToggleSwitch::~ToggleSwitch() = default;

void ToggleSwitch::partAdded(const SkinPartBase& part) {
    ToggleButton::partAdded(part);
    if (part == mThumb)
        mThumb->keep(mThumb->subscribe(resize, [this](base::Event&) { moveThumb(mThumbPosition); }));
    if (part == mTrack)
        mTrack->keep(mTrack->subscribe(resize, [this](base::Event&) { moveThumb(mThumbPosition); }));
}

void ToggleSwitch::updateDisplayList(double width, double height) {
    ToggleButton::updateDisplayList(width, height);
    moveThumb(mThumbPosition);
}

double ToggleSwitch::way() const { return mThumb && mTrack ? std::max(0.0, mTrack->width() - mThumb->width()) : 0; }

void ToggleSwitch::moveThumb(double position) {
    // The thumb is placed even when the position is the same, since the parts may have new sizes;
    // only the event needs a change.
    const bool changed = mThumbPosition != position;
    mThumbPosition = position;
    if (mThumb && mTrack) mThumb->setX(std::floor(mTrack->x() + way() * position + 0.5));
    if (changed) dispatch(base::Event(thumbPositionChanged));
}

void ToggleSwitch::setSelected(bool selected) {
    ToggleButton::setSelected(selected);
    slide();
}

void ToggleSwitch::slide() {
    const double end = selected() ? 1 : 0;
    // Drops a running slide first, so that it cannot pull against the new one.
    mSlide.reset();
    if (mThumbPosition == end) return;
    if (!stage() || way() == 0) return moveThumb(end);
    // The speed stays the same for a part of the way: from 0.4 to 1 takes 90 ms.
    mSlide = std::make_unique<Animation>(*stage(), slideTime * std::abs(end - mThumbPosition));
    mSlide->animate(mThumbPosition, end, [this](double position) { moveThumb(position); });
    mSlide->play();
}

// ---- the drag

void ToggleSwitch::press(PointerEvent& event) {
    if (!stage()) return;
    mDragged = false;
    mPressedAt = event.point.x;
    mPositionThen = mThumbPosition;
    mFinger.follow(*stage(), [this](PointerEvent& move) { drag(move); }, [this](PointerEvent*) { release(); });
}

void ToggleSwitch::drag(PointerEvent& event) {
    const double moved = event.point.x - mPressedAt;
    if (!mDragged && (std::abs(moved) < stage()->density() / 32.0 || !stage()->claimDrag(*this))) return;
    mDragged = true;
    mSlide.reset();
    // With a way of 40 pixels, 10 to the right add 0.25.
    if (way() > 0) moveThumb(std::clamp(mPositionThen + moved / way(), 0.0, 1.0));
}

void ToggleSwitch::release() {
    if (!mDragged) return;
    // The middle counts as on. The base method is called because the override would take this for
    // the click after the drag and ignore it.
    if ((mThumbPosition >= 0.5) != selected())
        ToggleButton::toggle();
    else
        slide();
}

void ToggleSwitch::toggle() {
    // mDragged outlives the release for this purpose and is cleared here, or by the next press if
    // no click comes.
    if (!std::exchange(mDragged, false)) ToggleButton::toggle();  // the click after a drag says nothing more
}

}  // namespace stage

/*
 * Draws a column of rows around a position with fractions, mPosition, while mSelected is the whole
 * row that it rests on or is turning to. A drag moves the position alone. Lifting the finger, the
 * mouse wheel and the arrow keys go through choose(), which rounds to a row, starts the turn to it
 * and dispatches "change" if the row is another. setSelectedIndex() sets both values at once,
 * without a turn or an event.
 */
#include "ui/controls/pickers/WheelColumn.h"

#include <algorithm>
#include <cmath>

#include "base/ports/TextMeasurer.h"
#include "stage/Stage.h"

namespace ui {

namespace {
// An odd number of rows leaves one of them in the middle.
constexpr double turnTime = 150, rowsInView = 5;
// The longest time from press to release for which a drag still counts as quick.
constexpr std::chrono::milliseconds longestSpin{200};
}  // namespace

WheelColumn::WheelColumn(int count, Label label) : mCount(count), mLabel(std::move(label)) {
    addStyleType("WheelColumn");
    mPress = subscribe(stage::mouseDown, this, &WheelColumn::press);
    // Counts from the selected row, not from the moving position, so that quick steps add up while
    // the wheel still turns.
    mWheel = subscribe(stage::mouseWheel, [this](stage::PointerEvent& event) { choose(mSelected - event.wheel); });
    mKey = subscribe(stage::keyDown, [this](stage::KeyEvent& event) {
        if (event.key == stage::Key::up) choose(mSelected - 1);
        if (event.key == stage::Key::down) choose(mSelected + 1);
    });
    // These three listen on the stage, not on the column, so they have to be ended when the column
    // leaves it during a press.
    keep(subscribe(stage::removedFromStage, [this](base::Event&) {
        for (auto* each : {&mMove, &mRelease, &mLost}) each->end();
    }));
}

void WheelColumn::setCount(int count) {
    if (mCount == count) return;
    mCount = count;
    // Brings the selection back into range: with row 30 selected, a change from 31 rows to 28
    // selects row 27. No "change" is dispatched for it.
    setSelectedIndex(mSelected);
    invalidateDisplay();
}

void WheelColumn::setSelectedIndex(int index) {
    // An empty column has index 0.
    index = std::clamp(index, 0, std::max(0, mCount - 1));
    if (mSelected == index && (mTurn || mPosition == index)) return;  // it is on its way there
    mTurn.reset();
    mSelected = index;
    turnTo(index);
}

void WheelColumn::turnTo(double position) {
    mPosition = position;
    invalidateDisplay();
}

void WheelColumn::choose(double position) {
    // Rounds to the nearest row, halves upwards: 2.5 gives 3. The limits are applied before the
    // cast, so a far position can't overflow the int.
    const int index = static_cast<int>(std::clamp(std::floor(position + 0.5), 0.0, std::max(0.0, mCount - 1.0)));
    const bool changed = std::exchange(mSelected, index) != index;
    // Turns even if the row is the same, because a drag to 4.3 has to come back to 4.
    if (stage()) {
        mTurn = std::make_unique<stage::Animation>(*stage(), turnTime, stage::sineEasing(0));
        mTurn->animate(mPosition, index, [this](double at) { turnTo(at); });
        mTurn->play();
    }
    if (changed) dispatch(base::Event(stage::change));
}

// ---- the finger

void WheelColumn::press(stage::PointerEvent& event) {
    if (!stage()) return;
    // Stops a running turn, so the finger catches the wheel where it is.
    mTurn.reset();
    mDragged = false;
    mPressed = event.point;
    mPressTime = event.time;
    mPositionThen = mPosition;
    mMove = stage()->subscribe(stage::mouseMove, this, &WheelColumn::drag, {.capture = true});
    mRelease = stage()->subscribe(stage::mouseUp, this, &WheelColumn::release, {.capture = true});
    // A mouseOut without a related object is taken as the end of the press, as no other object was
    // entered.
    mLost = stage()->subscribe(stage::mouseOut,
                               [this](stage::PointerEvent& out) {
                                   if (!out.related) release(out);
                               },
                               {.capture = true});
}

void WheelColumn::drag(stage::PointerEvent& event) {
    const double moved = event.point.y - mPressed.y;
    // Below a 32nd of the density, 5 at a density of 160, it may still be a tap. The drag is
    // claimed from the stage only beyond that; if it is refused, the next move asks again.
    if (!mDragged && (std::abs(moved) < stage()->density() / 32.0 || !stage()->claimDrag(*this))) return;
    mDragged = true;
    // A finger moving down brings up earlier rows. The wheel can be pulled half a row past either
    // end.
    turnTo(std::clamp(mPositionThen - moved / rowHeight(), -0.5, mCount - 0.5));
}

void WheelColumn::release(stage::PointerEvent& event) {
    for (auto* each : {&mMove, &mRelease, &mLost}) each->end();
    const double moved = event.point.y - mPressed.y;
    if (!mDragged) {  // a tap on a row brings it to the middle
        const double fromMiddle = globalToLocal(event.point).y - height() / 2;
        // With rows of 40 in a column 200 high, a tap at 150 is 50 below the middle: 50 / 40 + 0.5
        // is 1.75, so it goes one row on.
        return choose(mPosition + std::floor(fromMiddle / rowHeight() + 0.5));
    }
    const auto time = event.time - mPressTime;
    // The spin adds twice the way dragged. With rows of 40, a quick drag of -80 from row 5 has
    // moved the position to 7, and a spin of -4 makes it 11.
    const double spin = time <= longestSpin ? 2 * moved / rowHeight() : 0;  // a quick one turns on
    choose(mPosition - spin);
}

// ---- its rows

void WheelColumn::measure() {
    double widest = 0;
    // Measures every label, not just those in view, so the width fits whichever row is turned to.
    for (int i = 0; i < mCount; ++i) {
        widest = std::max(widest, stage()->measurer().line(textFormat(), mLabel(i)).width);
    }
    setMeasuredSize(std::ceil(widest + 2 * getStyle("padding").number()), rowsInView * rowHeight());
}

void WheelColumn::updateDisplayList(double width, double height) {
    auto& canvas = graphics();
    canvas.clear();
    canvas.fill(0, 0);  // all of it can be touched
    canvas.rect({0, 0, width, height});
    canvas.endFill();
    setClip(stage::Rect{0, 0, width, height});
    const double row = rowHeight(), middle = std::floor(height / 2), half = std::floor(row / 2);
    for (const double y : {middle - half, middle + half}) {
        canvas.fill(getStyle("edgeColor").colour());
        canvas.rect({0, y, width, 1});
        canvas.endFill();
    }
    auto format = textFormat();
    const auto chosen = format.colour, other = getStyle("otherColor").colour();
    // Three rows on either side of the nearest one, as parts of more than five rows show while the
    // wheel stands between two.
    const int around = static_cast<int>(rowsInView) / 2 + 1, at = static_cast<int>(std::floor(mPosition + 0.5));
    for (int i = std::max(0, at - around); i <= std::min(mCount - 1, at + around); ++i) {
        format.colour = i == at ? chosen : other;
        const auto text = mLabel(i);
        const auto line = stage()->measurer().line(format, text);
        // At position 4.25 with rows of 40, row 5 is centred 30 below the middle and row 4 10
        // above it.
        const double top = middle + (i - mPosition) * row - line.height / 2;
        canvas.text(
            {{std::floor((width - line.width) / 2), std::floor(top + line.ascent)}, text, format, line.width},
            line);
    }
}

}  // namespace ui

/*
 * Draws one line of editable text with its selection and cursor, and turns an x coordinate back
 * into a character position. `show` stores the content, restarts the blinking and requests
 * measuring and painting. `updateDisplayList` first lets `keepInView` settle `mStart`, the x at
 * which the text begins, and then paints selection, text and cursor relative to it. `positionAt`
 * reads the same `mStart`, so its answers fit the last painted state.
 */
#include "stage/EditedText.h"

#include <algorithm>
#include <cmath>

#include "base/Utf8.h"
#include "stage/Stage.h"
#include "stage/TextLines.h"

namespace stage {

namespace {
constexpr std::chrono::milliseconds blinkTime{500};
}

void EditedText::show(Content content) {
    if (mContent == content) return;
    mContent = std::move(content);
    // A changed content shows the cursor at once and for a full `blinkTime`, so it doesn't vanish
    // while someone types.
    mCursorShown = true;
    blink();
    invalidateSize();
    invalidateDisplay();
}

void EditedText::blink() {
    mBlinking.end();
    if (!mContent.cursor || !stage()) return;
    mBlinking = stage()->loop().every(blinkTime, [this] {
        mCursorShown = !mCursorShown;
        invalidateDisplay();
    });
}

void EditedText::leftStage() {
    // The timer's callback holds a bare `this` and runs on the stage's loop, so it must not
    // outlive the stay on the display.
    mBlinking.end();
    Component::leftStage();
}

double EditedText::widthOf(std::size_t count) const {
    return textMeasurer().line(textFormat(), base::characters(mContent.text, 0, count)).width;
}

std::size_t EditedText::positionAt(double x) const {
    const std::size_t count = mContent.prompt ? 0 : base::characterCount(mContent.text);
    double before = 0;
    for (std::size_t i = 0; i < count; ++i) {
        const double after = widthOf(i + 1);
        // The middle of a letter decides. With letter edges at 0, 10 and 16, an offset of 4 gives
        // position 0, 5 gives 1 and 13 gives 2.
        if (x - mStart < (before + after) / 2) return i;
        before = after;
    }
    return count;
}

void EditedText::measure() {
    const auto line = textMeasurer().line(textFormat(), mContent.text);
    // The extra pixel leaves room for a cursor one pixel wide; without it, text at its measured
    // width would scroll.
    setMeasuredSize(std::ceil(line.width + 1), std::ceil(line.height));
}

void EditedText::keepInView(double room) {
    const double text = widthOf(std::string::npos), align = text <= room ? room - text : 0;
    const auto format = textFormat();
    if (text <= room) {
        mStart = format.align == base::TextAlign::center  ? std::floor(align / 2)
                 : format.align == base::TextAlign::right ? std::floor(align)
                                                          : 0;
        return;
    }
    const double cursor = mContent.focused ? widthOf(mContent.active) : 0;
    // Moves the text only as far as the cursor needs. With room 100, text 300 and the cursor at
    // 250, a start of 0 becomes -150, which puts the cursor at the right edge. Without focus the
    // cursor counts as 0, which shows the beginning.
    mStart = std::clamp(mStart, std::min(-cursor, 0.0), std::min(room - cursor, 0.0));
    // Closes a gap on the right after a deletion: with room 100 and text 120, the start can't stay
    // below -20.
    mStart = std::clamp(mStart, room - text, 0.0);
}

void EditedText::updateDisplayList(double width, double height) {
    const double cursorWidth = std::max(1.0, getStyle("cursorWidth").number(1));
    keepInView(std::max(0.0, width - cursorWidth));
    setClip(Rect{0, 0, width, height});
    auto format = textFormat();
    if (mContent.prompt) format.colour = getStyle("promptColor").colour(format.colour);
    const auto line = textMeasurer().line(format, mContent.text);
    const double top = std::floor((height - line.height) / 2 + 0.5);

    auto& canvas = graphics();
    canvas.clear();
    const auto fill = [&](const StyleValue& colour, Rect box) {
        canvas.fill(colour.colour());
        canvas.rect(box);
        canvas.endFill();
    };
    if (mContent.focused && mContent.anchor != mContent.active) {
        // The anchor lies behind the active end when the selection was extended backwards, hence
        // the ordering.
        const double from = widthOf(std::min(mContent.anchor, mContent.active)),
                     to = widthOf(std::max(mContent.anchor, mContent.active));
        fill(getStyle("selectionColor"), {mStart + from, top, to - from, line.height});
    }
    if (!mContent.text.empty()) canvas.text({{mStart, top + line.ascent}, mContent.text, format, line.width}, line);
    if (mContent.cursor && mCursorShown)
        fill(getStyle("cursorColor"), {std::floor(mStart + (mContent.prompt ? 0 : widthOf(mContent.active))), top,
                                       cursorWidth, line.height});
}

}  // namespace stage

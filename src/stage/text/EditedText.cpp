/*
 * Draws one line of text that its owner passes in as a whole, with the selection, the cursor or a
 * prompt. New content restarts the blinking and asks for measuring and drawing; the drawing first
 * settles where the text starts and then places everything relative to that. Positions count
 * characters, and their x comes from measuring the text in front of them.
 */
#include "stage/text/EditedText.h"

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
    mCursorShown = true;
    // Starts the interval anew, so the cursor stays visible for a full 500 ms after each change,
    // such as during typing.
    blink();
    invalidateSize();
    invalidateDisplay();
}

void EditedText::blink() {
    // Ends the old timer first, so that there is one at most, and none without a cursor.
    mBlinking.end();
    if (!mContent.cursor || !stage()) return;
    mBlinking = stage()->loop().every(blinkTime, [this] {
        mCursorShown = !mCursorShown;
        invalidateDisplay();
    });
}

void EditedText::leftStage() {
    // The timer belongs to the loop of the stage and its callback uses this object, so it ends
    // before the component has left.
    mBlinking.end();
    Component::leftStage();
}

double EditedText::widthOf(std::size_t count) const {
    return textMeasurer().line(textFormat(), base::characters(mContent.text, 0, count)).width;
}

std::size_t EditedText::positionAt(double x) const {
    // A prompt is not text to be edited, so every point in it gives position 0.
    const std::size_t count = mContent.prompt ? 0 : base::characterCount(mContent.text);
    double before = 0;
    for (std::size_t i = 0; i < count; ++i) {
        const double after = widthOf(i + 1);
        // The middle of a character decides. With edges at 0, 10 and 20, a start of -5 and x = 8,
        // the place in the text is 13: past the middle 5, before the middle 15, so the result is
        // 1.
        if (x - mStart < (before + after) / 2) return i;
        before = after;
    }
    return count;
}

void EditedText::measure() {
    const auto line = textMeasurer().line(textFormat(), mContent.text);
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
    // Without focus both limits below are 0, which shows the front of the text again.
    const double cursor = mContent.focused ? widthOf(mContent.active) : 0;
    // Moves the text only as far as the cursor needs. With room 100, text 250 and the cursor at
    // 180, a start of 0 becomes -80, and it stays -80 when the cursor goes back to 150.
    mStart = std::clamp(mStart, std::min(-cursor, 0.0), std::min(room - cursor, 0.0));
    // Leaves no gap at the right after the text became shorter.
    mStart = std::clamp(mStart, room - text, 0.0);
}

void EditedText::updateDisplayList(double width, double height) {
    const double cursorWidth = std::max(1.0, getStyle("cursorWidth").number(1));
    // The width of the cursor is held back, so that it still fits behind the last character.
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
    const auto write = [&](std::size_t from, std::size_t to) {
        const auto part = base::characters(mContent.text, from, to - from);
        const double left = widthOf(from);
        if (!part.empty())
            canvas.text({{mStart + left, top + line.ascent}, std::string(part), format, widthOf(to) - left}, line);
    };
    const auto [first, last] = std::minmax(mContent.anchor, mContent.active);
    if (mContent.focused && first != last && !mContent.prompt) {
        fill(getStyle("selectionColor"),
             {mStart + widthOf(first), top, widthOf(last) - widthOf(first), line.height});
        write(0, first);
        write(last, base::characterCount(mContent.text));
        // `write` refers to `format`, so the new colour applies to the selected part alone, which
        // is therefore written last.
        format.colour = getStyle("selectedTextColor").colour(format.colour);
        write(first, last);
    } else {
        write(0, base::characterCount(mContent.text));
    }
    if (mContent.cursor && mCursorShown)
        fill(getStyle("cursorColor"), {std::floor(mStart + getStyle("cursorGap").number() +
                                                  (mContent.prompt ? 0 : widthOf(mContent.active))),
                                       top, cursorWidth, line.height});
}

}  // namespace stage

/*
 * Measures and draws a text that may wrap, shrink or be shortened. Both steps choose the type size
 * through the same helper, which tries smaller sizes before the text is cut. The height of wrapped
 * text depends on a width that may be known only when drawing, so drawing records the width and
 * asks for another measuring.
 */
#include "stage/text/Label.h"

#include <algorithm>
#include <cmath>

#include "stage/styles/ByDevice.h"

namespace stage {

namespace {

// Without breaking a word.
bool fitsLines(const std::string& text, const TextFormat& format, int count, double room) {
    auto words = text;
    // Puts each word on a line of its own, so the width is that of the widest word. If that
    // exceeds the room, the size doesn't fit, however few lines it takes.
    if (count > 1) std::ranges::replace(words, ' ', '\n');
    if (TextLines::broken(textMeasurer(), format, words).width() > room) return false;
    return count == 1 ||
           TextLines::broken(textMeasurer(), format, text, room).lines().size() <= static_cast<std::size_t>(count);
}

// A text that is a little too long is set in smaller type instead of being shortened.
TextFormat formatFor(const std::string& text, const TextFormat& format, int lines, double room) {
    constexpr double leastShare = 0.75;
    // For size 16, where byDensity gives 10, the limit is 12, and 15, 14, 13 and 12 are tried.
    // Where it gives 14, only 15 and 14 are.
    const double leastSize = std::max(byDensity(10.0, 14.0, 19.0), format.size * leastShare);
    if (lines == 0 || fitsLines(text, format, lines, room)) return format;
    for (auto smaller = format; smaller.size - 1 >= leastSize;) {
        smaller.size -= 1;
        if (fitsLines(text, smaller, lines, room)) return smaller;
    }
    // No size was enough, so the text keeps its full size and is shortened when drawn.
    return format;
}

}  // namespace

Label::Label() { addStyleType("Label"); }

Label::Label(std::string text) : Label() { mText = std::move(text); }

void Label::setText(std::string text) {
    if (mText == text) return;
    mText = std::move(text);
    invalidateSize();
    invalidateDisplay();
}

void Label::setMaxDisplayedLines(int count) {
    if (mMaxLines == count) return;
    mMaxLines = count;
    invalidateSize();
    invalidateDisplay();
}

TextLines Label::lines(std::optional<double> room) const {
    return TextLines::broken(textMeasurer(), textFormat(), mText, wraps() ? room : std::nullopt);
}

// Taken from the normal size. It holds for smaller type too, because that is moved down onto this
// baseline when drawn.
double Label::baseline() const { return inset + textMeasurer().line(textFormat(), mText).ascent; }

void Label::measure() {
    const TextLines natural = lines({});
    // A width set by the owner counts before the one of the last layout. Before the first layout
    // there may be neither, and the text is measured unwrapped.
    std::optional<double> room = explicitWidth() ? explicitWidth() : mWrapWidth;
    const bool narrow = wraps() && room && *room < natural.width() + 2 * inset;
    const TextLines broken = narrow ? lines(*room - 2 * inset) : natural;
    std::size_t shown = broken.lines().size();
    if (mMaxLines > 0) shown = std::min(shown, static_cast<std::size_t>(mMaxLines));
    if (narrow && mMaxLines > 0) {  // smaller type may need fewer lines
        const auto format = formatFor(mText, textFormat(), mMaxLines, *room - 2 * inset);
        const auto smaller = TextLines::broken(textMeasurer(), format, mText, *room - 2 * inset);
        // Only the number of lines comes from the smaller type; the height is still that of lines
        // in the normal size.
        shown = std::min(shown, smaller.lines().size());
    }
    setMeasuredSize(std::ceil(natural.width() + 5), std::ceil(broken.height(shown) + 4));
}

void Label::updateDisplayList(double width, double) {
    graphics().clear();
    // The comparison ends the cycle of measuring and drawing: the same width again asks for
    // nothing.
    if (wraps() && mWrapWidth != width) {
        mWrapWidth = width;
        invalidateSize();
    }
    const double room = width - 2 * inset;
    mTruncated = false;
    if (mText.empty() || room <= 0) return;
    const auto format = formatFor(mText, textFormat(), mMaxLines, room);
    TextLines broken =
        TextLines::broken(textMeasurer(), format, mText, wraps() ? std::optional(room) : std::nullopt);
    const std::size_t allowed = mMaxLines > 0 ? static_cast<std::size_t>(mMaxLines) : broken.lines().size();
    mTruncated = broken.truncate(textMeasurer(), format, allowed, room);
    const auto baselineOf = [this](const TextFormat& each) { return textMeasurer().line(each, mText).ascent; };
    // With an ascent of 15 in the normal size and 12 in the smaller one, the text moves down by 3.
    const double down = format == textFormat() ? 0 : std::round(baselineOf(textFormat()) - baselineOf(format));
    broken.draw(graphics(), {inset, inset + down}, room);
}

}  // namespace stage

#include "stage/text/Label.h"

#include <algorithm>
#include <cmath>

namespace stage {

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

double Label::baseline() const { return inset + textMeasurer().line(textFormat(), mText).ascent; }

void Label::measure() {
    const TextLines natural = lines({});
    std::optional<double> room = explicitWidth() ? explicitWidth() : mWrapWidth;
    const bool narrow = wraps() && room && *room < natural.width() + 2 * inset;
    const TextLines broken = narrow ? lines(*room - 2 * inset) : natural;
    std::size_t shown = broken.lines().size();
    if (mMaxLines > 0) shown = std::min(shown, static_cast<std::size_t>(mMaxLines));
    setMeasuredSize(std::ceil(natural.width() + 5), std::ceil(broken.height(shown) + 4));
}

void Label::updateDisplayList(double width, double) {
    graphics().clear();
    if (wraps() && mWrapWidth != width) {
        mWrapWidth = width;
        invalidateSize();
    }
    const double room = width - 2 * inset;
    mTruncated = false;
    if (mText.empty() || room <= 0) return;
    TextLines broken = lines(room);
    const std::size_t allowed = mMaxLines > 0 ? static_cast<std::size_t>(mMaxLines) : broken.lines().size();
    mTruncated = broken.truncate(textMeasurer(), textFormat(), allowed, room);
    broken.draw(graphics(), {inset, inset}, room);
}

}  // namespace stage

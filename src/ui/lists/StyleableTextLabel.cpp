#include "ui/lists/StyleableTextLabel.h"

#include <cmath>

#include "base/Utf8.h"
#include "ui/lists/TextStyleRegistry.h"

namespace ui {

void StyleableTextLabel::setStyleName(std::string_view name) {
    if (mStyleName == name) return;
    mStyleName = name;
    mStyleInvalid = true;
}

void StyleableTextLabel::commitStyles() {
    if (!std::exchange(mStyleInvalid, false)) return;
    const auto& format = mRegistry.getStyle(mStyleName);
    setDefaultFormat(format);
    applyFormat(format);
    if (text().empty()) setWidth(format.size + TEXT_WIDTH_PADDING);
    mSizeInvalid = true;
}

void StyleableTextLabel::setText(std::string text) {
    if (mFullText == text) return;
    mFullText = text;
    mTruncated = false;
    show(std::move(text));
}

void StyleableTextLabel::show(std::string text) {
    if (this->text() == text) return;
    TextField::setText(std::move(text));
    mSizeInvalid = true;
}

const base::Size& StyleableTextLabel::measuredTextSize() {
    commitStyles();
    if (std::exchange(mSizeInvalid, false)) {
        mMeasured = {std::ceil(textWidth() + TEXT_WIDTH_PADDING), std::ceil(textHeight() + TEXT_HEIGHT_PADDING)};
        setSize(mMeasured);
    }
    return mMeasured;
}

// The longest beginning that fits together with the suffix. Only the result is shown, so that a label whose text
// stays as it was isn't painted again.
template <class Fits>
void StyleableTextLabel::shorten(std::string_view suffix, const Fits& fits) {
    commitStyles();
    mTruncated = !mFullText.empty() && !fits(mFullText);
    if (!mTruncated) return show(mFullText);
    const auto shortened = [&](std::size_t count) {
        return std::string(base::characters(mFullText, 0, count)).append(suffix);
    };
    std::size_t best = 1, tooMany = base::characterCount(mFullText);
    while (tooMany > best + 1) {
        const std::size_t middle = (best + tooMany) / 2;
        (fits(shortened(middle)) ? best : tooMany) = middle;
    }
    show(shortened(best));
}

void StyleableTextLabel::truncateToFit(double width, std::string_view suffix) {
    shorten(suffix, [&](std::string_view text) {
        const auto lines = stage::TextLines::broken(stage::textMeasurer(), defaultFormat(), text);
        return std::ceil(lines.width() + TEXT_WIDTH_PADDING) <= width;
    });
}

void StyleableTextLabel::truncateToFitLines(int lines, std::string_view suffix) {
    shorten(suffix, [&](std::string_view text) {
        const auto broken =
            stage::TextLines::broken(stage::textMeasurer(), defaultFormat(), text, width() - 2 * inset);
        return static_cast<int>(broken.lines().size()) <= lines;
    });
}

}  // namespace ui

/*
 * Holds a text or lines of coloured runs and breaks them into measured lines when someone asks for
 * their size or draws them. Changes to text, format or wrapping go through one method that drops
 * these lines and adapts the box, so the size is right as soon as a setter returns.
 */
#include "stage/text/TextField.h"

namespace stage {

void TextField::setText(std::string text) {
    // The same text still has work to do after `setRuns` or `applyFormat`, because it returns to
    // plain text in the default format.
    if (mText == text && mRuns.empty() && mFormat == mDefaultFormat) return;
    mText = std::move(text);
    mRuns.clear();
    mFormat = mDefaultFormat;
    textChanged();
}

void TextField::setRuns(std::vector<std::vector<TextRun>> lines) {
    if (mRuns == lines && mFormat == mDefaultFormat) return;
    mRuns = std::move(lines);
    mFormat = mDefaultFormat;
    mText.clear();
    for (auto& line : mRuns) {
        if (!mText.empty()) mText += '\n';
        for (auto& run : line) mText += run.text;
    }
    textChanged();
}

void TextField::applyFormat(TextFormat format) {
    if (mFormat == format) return;
    mFormat = std::move(format);
    textChanged();
}

// A centred field keeps the middle of its box where it was.
void TextField::textChanged() {
    // Read before the width is replaced below, since the shift needs the old one.
    const double before = mAutoSize == AutoSize::center ? width() : 0;
    mLines.reset();
    drawingChanged();
    if (mAutoSize == AutoSize::none) return;
    // With word wrap the width is given and only the height follows the text. Otherwise a centred
    // box of 100 at x = 50 whose text needs 60 moves to x = 70, and its middle stays at 100.
    if (!mWordWrap) {
        const double now = textWidth() + 2 * inset;
        if (mAutoSize == AutoSize::center) setX(x() + (before - now) / 2);
        mSize.width = now;
    }
    mSize.height = textHeight() + 2 * inset;
}

void TextField::setSize(Size size) {
    if (mSize == size) return;
    mSize = size;
    // Only wrapped lines depend on the width, so otherwise the measured lines are kept.
    if (mWordWrap)
        textChanged();
    else
        drawingChanged();
}

void TextField::setWordWrap(bool wrap) {
    if (mWordWrap == wrap) return;
    mWordWrap = wrap;
    textChanged();
}

void TextField::setAutoSize(AutoSize autoSize) {
    if (mAutoSize == autoSize) return;
    mAutoSize = autoSize;
    textChanged();
}

void TextField::setBackground(std::optional<Colour> colour) {
    if (mBackground == colour) return;
    mBackground = colour;
    drawingChanged();
}

const TextLines& TextField::lines() const {
    if (mLines) return *mLines;
    auto& measurer = textMeasurer();
    if (mRuns.empty()) {
        mLines = TextLines::broken(measurer, mFormat, mText,
                                   mWordWrap ? std::optional(mSize.width - 2 * inset) : std::nullopt);
    } else {
        mLines.emplace();
        // Runs keep the lines they came in: word wrap does not break them.
        for (auto& line : mRuns) mLines->addLine(measurer, mFormat, line);
    }
    return *mLines;
}

void TextField::redraw() {
    auto& canvas = graphics();
    canvas.clear();
    if (mBackground) {
        canvas.fill(*mBackground);
        canvas.rect(backgroundBox());
        canvas.endFill();
    }
    if (!mText.empty()) lines().draw(canvas, {inset, inset}, width() - 2 * inset);
}

}  // namespace stage

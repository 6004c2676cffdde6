/*
 * Holds what axis labels share: a text field, its format, the gaps around it and helpers for style
 * images. Changes to the text or format mark the background invalid where it is affected and then
 * call the virtual `draw`, which derived labels override. Width follows the text unless it is
 * fixed, while height follows the format alone.
 */
#include "chart/labels/RuleLabel.h"

#include "chart/frames/MathUtils.h"

namespace chart {

RuleLabel::RuleLabel(const base::TextFormat& format, base::Colour textColor, base::Colour bgColor,
                     bool drawInVector)
    : mGaps(drawInVector ? VECTOR_GAPS : BITMAP_GAPS), mBgColor(bgColor), mDrawInVector(drawInVector) {
    setPointerEnabled(false);
    mTextLabel = addTextField();
    // No override of a derived class runs from here, `draw` included, because its members don't
    // exist yet.
    RuleLabel::setTextFormat(format, textColor);
}

std::shared_ptr<stage::TextField> RuleLabel::addTextField() {
    auto field = stage::make<stage::TextField>();
    field->setPointerEnabled(false);
    // Fields added after the constructor has set the format start with it; the first field gets it
    // right afterwards.
    field->setDefaultFormat(mTextFormat);
    field->setAutoSize(stage::TextField::AutoSize::left);
    field->setPosition({mGaps.left, mGaps.top});
    addChild(field);
    return field;
}

void RuleLabel::setText(const std::string& text) {
    const double before = mTextLabel->textWidth();
    mTextLabel->setText(text);
    if (mTextLabel->textWidth() != before) mInvalidBackground = true;
    draw();
}

void RuleLabel::setTextFormat(const base::TextFormat& format, base::Colour textColor) {
    mTextFormat = format;
    mTextFormat.colour = textColor;
    // Measured on a sample figure, so that labels of one format are equally high whatever their
    // text.
    mLineHeight = stage::textMeasurer().line(mTextFormat, "0").height;
    mTextLabel->setDefaultFormat(mTextFormat);
    mTextLabel->applyFormat(mTextFormat);
    mInvalidBackground = true;
    draw();
}

// Does not draw; the colour waits for the next `draw`.
void RuleLabel::setBgColor(base::Colour colour) {
    mBgColor = colour;
    mInvalidBackground = true;
}

int RuleLabel::getWidth() const {
    return wholePart(mFixedWidth.value_or(mTextLabel->textWidth() + mGaps.left + mGaps.right));
}

int RuleLabel::getHeight() const { return wholePart(mLineHeight + mGaps.top + mGaps.bottom); }

// Bounds the figures without the space above and below them: a line height of 18 trims 3 at each
// end and leaves 12. Hidden fields are skipped, such as the time field of a label with one text.
base::Rect RuleLabel::figuresBox() const {
    const double leading = mLineHeight / 6;
    base::Rect box;
    for (const auto& child : children()) {
        const auto* field = dynamic_cast<const stage::TextField*>(child.get());
        if (!field || !field->visible()) continue;
        box = box.united({field->x() + field->inset, field->y() + field->inset + leading, field->textWidth(),
                          mLineHeight - 2 * leading});
    }
    return box;
}

std::optional<stage::StyleImage> RuleLabel::imageFromStyle(std::string_view property) const {
    const auto value = getStyle(property);
    return value.image() ? std::optional(*value.image()) : std::nullopt;
}

void RuleLabel::drawImage(const std::optional<stage::StyleImage>& image, const base::Rect& target) {
    if (image) graphics().image({{image->name}, target, image->slices});
}

}  // namespace chart

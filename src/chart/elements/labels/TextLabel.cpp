#include "chart/elements/labels/TextLabel.h"

#include "chart/frames/MathUtils.h"

namespace chart {

TextLabel::TextLabel(base::TextFormat format, base::Colour textColor) : mField(stage::make<stage::TextField>()) {
    format.colour = textColor;
    mField->setDefaultFormat(std::move(format));
    mField->setAutoSize(stage::TextField::AutoSize::left);
    mField->setPointerEnabled(false);
    addChild(mField);
}

void TextLabel::setLocation(Location location) {
    if (location == Location::TOP || location == Location::BOTTOM) mLocation = location;
}

int TextLabel::getWidth() const { return wholePart(mField->firstLineWidth()); }

int TextLabel::getHeight() const { return wholePart(mField->defaultFormat().size); }

void TextLabel::setTextFormat(base::TextFormat format) {
    mField->setDefaultFormat(format);
    mField->applyFormat(std::move(format));
    draw();
}

void TextLabel::setTextColor(base::Colour colour) {
    auto format = mField->defaultFormat();
    format.colour = colour;
    setTextFormat(std::move(format));
}

void TextLabel::setColor(base::Colour colour) {
    mColor = colour;
    draw();
}

}  // namespace chart

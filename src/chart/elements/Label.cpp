#include "chart/elements/Label.h"

#include "chart/elements/ElementGeometry.h"
#include "chart/options/ChartOptionId.h"
#include "chart/paint/FontUtils.h"
#include "config/options/Options.h"

namespace chart {

Label::Label(ChartPoint location) : mLocation(location) {
    mField->setAutoSize(stage::TextField::AutoSize::left);
    followOptions();
}

void Label::setText(std::string text) {
    mField->setText(text);
    setName(std::move(text));
}

void Label::setTextColor(base::Colour colour) {
    mCustomTextColor |= colour != mFormat.colour;
    mFormat.colour = colour;
    applyLook();
}

void Label::setBackgroundColor(base::Colour colour) {
    mCustomBackgroundColor |= colour != mBackgroundColor;
    mBackgroundColor = colour;
    applyLook();
}

std::string Label::getFont() const { return FontUtils::convertTextFormatToString(mFormat); }

void Label::setFont(std::string_view font) {
    const auto before = mFormat;
    FontUtils::updateTextFormat(font, mFormat);
    mCustomFont |= !FontUtils::equals(before, mFormat);
    applyLook();
}

void Label::hideBackground() {
    mHasBackground = false;
    applyLook();
}

void Label::onOptionChanged(std::string_view option) {
    if (option == ChartOptionId::LabelBackgroundColor || option == ChartOptionId::LabelTextColor ||
        option == ChartOptionId::LabelTextFont)
        followOptions();
}

void Label::followOptions() {
    using config::Options;
    if (!mCustomBackgroundColor)
        mBackgroundColor = Options::getUint(ChartOptionId::LabelBackgroundColor, DEFAULT_BACKGROUND_COLOR);
    if (!mCustomTextColor) mFormat.colour = Options::getUint(ChartOptionId::LabelTextColor, DEFAULT_COLOR);
    if (!mCustomFont)
        FontUtils::updateTextFormat(Options::getString(ChartOptionId::LabelTextFont, DEFAULT_FONT), mFormat);
    applyLook();
}

void Label::applyLook() {
    mField->setDefaultFormat(mFormat);
    mField->applyFormat(mFormat);
    mField->setBackground(mHasBackground ? std::optional(mBackgroundColor) : std::nullopt);
}

void Label::setSurface(std::shared_ptr<ISurface> surface) {
    ChartElement::setSurface(std::move(surface));
    mShape.place(mSurface, ChartElementContainerLayer::BOTTOM_LEVEL);
}

void Label::beforeRemove(IElementArea& area) {
    mShape.remove();
    ChartElement::beforeRemove(area);
}

void Label::draw() {
    const auto* converter = readyConverter();
    if (!converter) return;
    const auto corner = logicalToScreen(mLocation.date, mLocation.rate, *converter);
    const bool fits = isOnPlot(corner, *converter) &&
                      isOnPlot(corner + base::Point{mField->width(), mField->height()}, *converter);
    mField->setVisible(fits && isVisible());
    if (fits) mField->setPosition(corner);
}

bool Label::hit(double x, double y) {
    const auto offset = base::Point{x, y} - mField->position();
    return readyConverter() && mField->visible() && offset.x >= 0 && offset.y >= 0 && offset.x <= mField->width() &&
           offset.y <= mField->height();
}

void Label::move(int bars, double price, ElementPart) {
    if (const auto* converter = readyConverter())
        mLocation = {moveDate(mLocation.date, bars, *converter), mLocation.rate + price};
}

}  // namespace chart

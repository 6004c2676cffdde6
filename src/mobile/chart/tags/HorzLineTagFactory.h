// Makes the price tags of horizontal lines, indicator levels and the market price. It also names the chart's font.
#pragma once

#include <string_view>

#include "chart/elements/ITagFactory.h"

namespace mobile {

class HorzLineTagFactory : public chart::IIndicatorLevelTagFactory {
public:
    static constexpr std::string_view fontName = "Roboto";
    static double fontSize();

    explicit HorzLineTagFactory(base::Colour colour, double width = 2) : mLevelColor(colour), mLevelWidth(width) {}

    std::shared_ptr<chart::Tag> newInstance() override;

    // Both apply to the tags made from now on.
    base::Colour levelColor() const override { return mLevelColor; }
    void setLevelColor(base::Colour colour) override { mLevelColor = colour; }
    double levelWidth() const { return mLevelWidth; }
    void setLevelWidth(double width) { mLevelWidth = width; }

private:
    base::Colour mLevelColor;
    double mLevelWidth;
};

}  // namespace mobile

// What the tags of both axes share: a flat box in the colour of the line, joined to that line by a short connector.
#pragma once

#include <cmath>
#include <string>

#include "chart/labels/Tag.h"
#include "mobile/chart/tags/HorzLineTagFactory.h"

namespace mobile {

// Not one of the chart library's kinds, so such a tag never takes a skin image.
inline constexpr auto HorzLineTagType = static_cast<chart::TagType>(100);

template <class AxisTag>
class FlatTag : public AxisTag {
public:
    static constexpr double CONNECTOR_LENGTH = 4, DEFAULT_LINE_WIDTH = 2;

    FlatTag(base::Colour colour, double fontSize, double lineWidth = DEFAULT_LINE_WIDTH)
        : AxisTag(HorzLineTagType), mColour(colour), mLineWidth(lineWidth) {
        auto format = chart::Tag::defaultTextFormat();
        format.family = HorzLineTagFactory::fontName;
        format.size = fontSize;
        this->setTextFormat(format);
        this->mGaps = gaps;
    }

protected:
    virtual base::Rect connector(base::Size body) const = 0;

    double lineWidth() const { return mLineWidth; }
    // Where the connector begins along a side of the body that is centred on the line.
    double connectorOffset(double side) const { return std::floor(side / 2) - std::floor(mLineWidth / 2); }

    void reloadStyles() override {}  // the gaps do not depend on a skin

    void updateDisplay(base::Colour textColor, base::Colour, const std::string& text) override {
        AxisTag::updateDisplay(textColor, mColour, text);
    }

    void drawVectorBackround(base::Colour colour, double width, double height) override {
        auto& graphics = this->displayObject()->graphics();
        for (const auto& box : {base::Rect{0, 0, width, height}, connector({width, height})}) {
            graphics.fill(colour);
            graphics.rect(box);
            graphics.endFill();
        }
    }

private:
    static constexpr base::Insets gaps{.left = 0, .top = -1, .right = 4, .bottom = 4};

    const base::Colour mColour;
    const double mLineWidth;
};

}  // namespace mobile

// The tag of a horizontal line on the price axis.
#pragma once

#include "chart/labels/VTag.h"
#include "mobile/chart/tags/FlatTag.h"

namespace mobile {

class HorzLineTag final : public FlatTag<chart::VTag> {
public:
    using FlatTag::FlatTag;

    // A line exactly on the top or bottom edge still has its tag.
    void update(double y, base::Colour textColor, base::Colour backgroundColor, const chart::IConverter& converter,
                const chart::IVertRuleLabelFormatter& formatter) override {
        if (y > converter.height()) return setShown(false);
        VTag::update(y, textColor, backgroundColor, converter, formatter);
        displayObject()->setX(CONNECTOR_LENGTH);
    }

private:
    base::Rect connector(base::Size body) const override {
        return {-CONNECTOR_LENGTH, connectorOffset(body.height), CONNECTOR_LENGTH, lineWidth()};
    }
};

}  // namespace mobile

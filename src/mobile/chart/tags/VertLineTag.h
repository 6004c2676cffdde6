// The tag of a vertical line on the time axis.
#pragma once

#include "chart/labels/HTag.h"
#include "mobile/chart/tags/FlatTag.h"

namespace mobile {

class VertLineTag final : public FlatTag<chart::HTag> {
public:
    using FlatTag::FlatTag;

    void update(double x, base::Colour textColor, base::Colour backgroundColor, const chart::IConverter& converter,
                const chart::IHorzRuleLabelFormatter& formatter,
                const std::optional<std::string>& text = {}) override {
        HTag::update(x, textColor, backgroundColor, converter, formatter, text);
        if (!displayObject()->visible()) return;
        displayObject()->setPosition({chart::roundHalfUp(x) - std::floor(width() / 2), CONNECTOR_LENGTH});
    }

private:
    base::Rect connector(base::Size body) const override {
        return {connectorOffset(body.width), -CONNECTOR_LENGTH, lineWidth(), CONNECTOR_LENGTH};
    }
};

}  // namespace mobile

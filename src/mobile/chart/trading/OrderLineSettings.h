// The settings of an order line. They are never stored. Dates are on the server's clock.
#pragma once

#include <optional>

#include "chart/elements/settings/LineSettings.h"

namespace mobile {

class OrderLineSettings final : public chart::HorzLineSettings {
public:
    bool compare(const chart::IChartElementSettings& other) const override {
        const auto* line = dynamic_cast<const OrderLineSettings*>(&other);
        return line && HorzLineSettings::compare(other) && creationDate == line->creationDate &&
               extensionStyle == line->extensionStyle && lineId == line->lineId && lineStyle == line->lineStyle;
    }

    base::CivilTime creationDate;  // the line has its own pattern from here on
    std::optional<base::CivilTime> removeDate;
    indicators::LineStyle extensionStyle = indicators::LineStyle::Dot;
    std::string lineId, lineStyle;  // the owner's ids, reported in OrderLineEvent
};

}  // namespace mobile

// A history together with the look in which it is drawn. Series are plain values; the looks are in `SeriesLooks.h`.
#pragma once

#include <memory>
#include <string>

#include "chart/series/DisplayKind.h"
#include "chart/series/IPeriodOutputCustomization.h"

namespace prices {
class IHistory;
}

namespace chart {

class ChartSeries {
public:
    virtual ~ChartSeries() = default;

    virtual DisplayKind displayKind() const = 0;
    // Shares the history and the customization. A clone does not follow the options as its model may.
    virtual std::shared_ptr<ChartSeries> clone() const = 0;

    // The colour of a period: its own where it has one.
    base::Colour colorAt(int period, base::Colour otherwise) const {
        const auto* custom = periodCustomization.get();
        return custom && custom->hasColor(period) ? custom->getColor(period) : otherwise;
    }

    std::shared_ptr<prices::IHistory> history;
    std::string label;
    std::shared_ptr<const IPeriodOutputCustomization> periodCustomization;
    bool isOverlay = false;  // shows another instrument, on that instrument's own scale
};

// Gives a concrete series its display kind and its `clone`.
template <class Self, DisplayKind kind, class Base = ChartSeries>
struct SeriesOfKind : Base {
    DisplayKind displayKind() const override { return kind; }
    std::shared_ptr<ChartSeries> clone() const override {
        return std::make_shared<Self>(static_cast<const Self&>(*this));
    }
};

}  // namespace chart

// A chart area as its elements see it.
#pragma once

#include <memory>

#include "base/Lifetime.h"
#include "chart/elements/ChartAreaType.h"

namespace prices {
class IHistory;
}

namespace chart {

class HScrollableRule;
class IElementCanvas;
class IElementChart;
class VScrollableRule;
class YFrame;

class IElementArea {
public:
    virtual ~IElementArea() = default;

    virtual IElementChart& elementChart() const = 0;
    virtual IElementCanvas& elementCanvas() const = 0;

    virtual ChartAreaType areaType() const = 0;
    virtual bool isPriceArea() const = 0;                           // also true for an overlay's own area
    virtual std::shared_ptr<prices::IHistory> history() const = 0;  // null before the first load
    virtual const YFrame* yframe() const = 0;                       // likewise

    virtual VScrollableRule* getVRule() const = 0;
    virtual HScrollableRule* getHRule() const = 0;     // null for an area without a time axis
    virtual VScrollableRule* overlayRule() const = 0;  // null without a price overlay

    virtual void invalidate() = 0;  // requests a full repaint of the canvas

    // Expires when the area is destroyed. Stored drawings can outlive their area.
    base::Lifetime::Watch watchArea() const { return mAreaLifetime.watch(); }

private:
    base::Lifetime mAreaLifetime;
};

// A pointer to an area that becomes null when the area is destroyed.
class AreaLink {
public:
    AreaLink() = default;
    AreaLink(IElementArea& area) : mArea(&area), mWatch(area.watchArea()) {}

    IElementArea* get() const { return mWatch.expired() ? nullptr : mArea; }

private:
    IElementArea* mArea = nullptr;
    base::Lifetime::Watch mWatch;
};

}  // namespace chart

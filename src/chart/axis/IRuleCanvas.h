// What the axes, the grid, the cross cursor and the pinch zoom need of their canvas, its area and its chart.
//
// They keep a plain reference to it, so the canvas finalizes or destroys them before it is destroyed itself.
#pragma once

#include <memory>
#include <string>

namespace base {
class IDateConverter;
}

namespace prices {
class IHistory;
}

namespace stage {
class Component;
}

namespace chart {

class ChartViewSettings;
class HScrollableRule;
class IConverter;
class VScrollableRule;
class XFrame;

class IRuleCanvas {
public:
    virtual ~IRuleCanvas() = default;

    // ---- The canvas
    virtual stage::Component& canvasComponent() = 0;  // has the size; raises the history events and the touches
    virtual IConverter* converter() const = 0;        // null until it has series
    virtual std::shared_ptr<prices::IHistory> history() const = 0;                     // likewise
    virtual std::shared_ptr<const base::IDateConverter> getDateConverter() const = 0;  // never null
    virtual bool isReady() const = 0;         // the control has given it its series
    virtual bool canShowHistory() const = 0;  // its area draws a price history

    // ---- Its area
    virtual bool isMainPriceArea() const = 0;  // both a price area and that of the chart's main history
    virtual bool showsPrices() const = 0;      // a price or an overlay area: its axis counts in points
    virtual bool isAutoscaleVertically() const = 0;
    virtual std::shared_ptr<prices::IHistory> mainHistoryOutput() const = 0;  // what the value axis stands for
    virtual XFrame* timeFrame() const = 0;
    virtual HScrollableRule* timeRule() const = 0;  // null in all areas but the price area
    virtual VScrollableRule* priceRule() const = 0;
    virtual VScrollableRule* overlayPriceRule() const = 0;  // null without a price overlay
    virtual void invalidateArea() = 0;

    // ---- Its chart
    virtual ChartViewSettings& viewSettings() const = 0;
    // What gives all price axes their width: a sample rate, and the widest label on any of them.
    virtual std::string horzTagTemplate() const = 0;
    virtual int widestPriceLabel() const = 0;
    virtual void onPriceLabelWidened() = 0;
    virtual void invalidateChart() = 0;
    virtual void fitChartVertically() = 0;
};

}  // namespace chart

// A change of what a chart shows: its elements and areas, or a tap on a canvas or a price axis.
#pragma once

#include <memory>
#include <optional>

#include "base/Event.h"
#include "base/drawing/Geometry.h"

namespace chart {

class ChartElement;
class IElementArea;

struct ChartDisplayEvent : base::Event {
    using Type = base::EventType<ChartDisplayEvent>;
    static constexpr Type TOOLTIP_SHOW{"tooltip_show"}, TOOLTIP_HIDE{"tooltip_hide"};         // on a canvas
    static constexpr Type ELEMENT_ADDED{"element_dded"}, ELEMENT_REMOVED{"element_removed"},  // on the manager
        CHART_AREA_EMPTY{"chart_area_empty"};
    static constexpr Type PRICE_LABEL_CLICKED{"price_label_clicked"}, VRULE_CLICKED{"vrule_clicked"};  // on an axis
    static constexpr Type CHART_AREA_SHOW{"chart_area_show"}, CHART_AREA_HIDE{"chart_area_hide"},  // on the control
        AREA_RESIZE{"chart_area_resize"}, CURSOR_DATA_HIDE_SHOW{"cursor_data_hide_show"};

    explicit ChartDisplayEvent(Type type, bool bubbles = false, bool cancelable = false)
        : Event(type, bubbles, cancelable) {}

    std::optional<base::Point> location;  // on the stage
    int period = 0;                       // a bar index
    IElementArea* area = nullptr;         // a listener may remove it from the chart, but it outlives the event
    std::shared_ptr<ChartElement> element;
};

}  // namespace chart

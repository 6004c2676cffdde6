// The text of the ruler or the crosshair, at the top left of a chart area. While it exists, the legend of the area
// is placed below it.
#pragma once

#include <memory>
#include <string_view>

#include "chart/area/ChartLegend.h"

namespace chart {
class ChartArea;
}

namespace mobile {

class ToolLabel {
public:
    ToolLabel(chart::ChartArea& area, base::Colour colour);
    ToolLabel(const ToolLabel&) = delete;
    ToolLabel& operator=(const ToolLabel&) = delete;
    ~ToolLabel();

    void setText(std::string_view text);  // may have several lines

private:
    std::weak_ptr<chart::ChartArea> mArea;
    const std::shared_ptr<stage::DisplayObject> mBox = stage::make<stage::DisplayObject>();  // with the paddings
    const std::shared_ptr<chart::ChartLegend> mLines = stage::make<chart::ChartLegend>();
};

}  // namespace mobile

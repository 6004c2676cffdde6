// How a trader draws on the chart that is shown, and gets to the list of the drawings.
#pragma once

#include "mobile/chart/tools/MobileChartState.h"

namespace driver {

class ClientDriver;

struct DrawingTool {
    chart::ChartState state;
    std::size_t taps;
};

struct DrawingTools {
    using State = mobile::MobileChartState;
    static constexpr DrawingTool line{State::Line, 2}, horizontalLine{State::HorizontalLine, 1},
        verticalLine{State::VerticalLine, 1}, retracement{State::FibonacciRetracement, 2},
        expansion{State::FibonacciExpansion, 3}, rectangle{State::Rectangle, 2}, ellipse{State::Ellipse, 2},
        arrow{State::Arrow, 1};
};

// Starts the tool and taps its points on the price area. It ends in the dialog of the new drawing.
void drawWith(ClientDriver& trader, const DrawingTool& tool);
void openDrawingList(ClientDriver& trader);  // through the chart's menu

}  // namespace driver

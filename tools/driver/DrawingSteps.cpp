/*
 * Carries out drawing on the shown chart in two independent sequences. drawWith sets the tool
 * directly on the chart control but places its points by real taps, while openDrawingList goes
 * through the chart menu. Both let simulated time pass after a tap, so that the next step meets
 * the finished result.
 */
#include "driver/DrawingSteps.h"

#include <algorithm>
#include <span>
#include <stdexcept>

#include "base/LocalizedText.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "driver/ClientDriver.h"
#include "driver/DirectChart.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "stage/controls/Scroller.h"

namespace driver {

void drawWith(ClientDriver& trader, const DrawingTool& tool) {
    constexpr stage::Point places[] = {{0.3, 0.7}, {0.55, 0.35}, {0.7, 0.55}};  // in parts of the area
    auto& chart = DirectChart::controller(*trader).control();
    chart.setState(tool.state);
    const auto& canvas = chart.getPriceArea()->getCanvas();
    // At most three taps, as there are three places. On a canvas of 400 by 300, a tool with two
    // taps gets (120, 210) and (220, 105).
    for (const auto& place : std::span(places).first(tool.taps)) {
        trader.tap(canvas.localToGlobal({place.x * canvas.width(), place.y * canvas.height()}));
        trader.advance(1000);
    }
}

void openDrawingList(ClientDriver& trader) {
    trader.tapControl("customizeButton");
    const auto* row = trader.findText(base::localizedText("LbLineElements"));
    if (!row) throw std::runtime_error("the chart menu does not offer the list of drawings");
    auto& menu = *row->ancestor<stage::Scroller>()->viewport();
    // Content of 900 in a menu of 500 scrolls to 400; content that fits stays at 0.
    menu.setVerticalScrollPosition(std::max(0.0, menu.contentHeight() - menu.height()));
    // The new scroll position has to reach the layout before tapAt works out where the row is.
    trader.frame();
    trader.tapAt(*row);
    trader.advance(1000);
}

}  // namespace driver

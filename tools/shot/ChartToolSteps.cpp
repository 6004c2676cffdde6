/*
 * Plays a user's finger on the chart at places given as fractions of the price area, so the same
 * steps work for any size of screen. A tool is chosen directly on the control, while the drawing
 * itself goes through press, move and release. The waits in simulated time between them let the
 * chart react, so their order matters.
 */
#include "shot/ChartToolSteps.h"

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "driver/ClientDriver.h"
#include "driver/DirectChart.h"
#include "mobile/chart/highlow/HighLowHistoryDialogController.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/chart/tools/MobileChartState.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "ui/contracts/ControlId.h"

namespace shot {

namespace {

using driver::ClientDriver;
using stage::Point;

// As fractions of the price area.
constexpr Point swingLow{0.12, 0.85}, swingHigh{0.58, 0.4}, trendStart{0.7, 0.3}, trendEnd{0.95, 0.36};

chart::ChartControl& chartOf(ClientDriver& trader) { return driver::DirectChart::controller(*trader).control(); }

// The state is set before the controller announces the change, so whoever hears of it finds the
// new tool.
void selectTool(ClientDriver& trader, chart::ChartState tool) {
    auto& controller = driver::DirectChart::controller(*trader);
    controller.control().setState(tool);
    controller.dispatchChartChanged();
}

// On a canvas of 300 by 200, swingLow lies at 36, 170, which is then turned into a place on the
// stage.
Point onPriceArea(ClientDriver& trader, Point fraction) {
    const auto& canvas = chartOf(trader).getPriceArea()->getCanvas();
    return canvas.localToGlobal({fraction.x * canvas.width(), fraction.y * canvas.height()});
}

// The finger rests for 400 ms before it moves. It stays down at the end, so a caller that wants
// the drawing finished has to release it.
void holdOnChart(ClientDriver& trader, Point from, Point to) {
    trader.press(onPriceArea(trader, from));
    trader.advance(400);
    trader.moveTo(onPriceArea(trader, to));
    trader.advance(100);
}

// Drawing ends with a dialog whose OK button has to be tapped before the next tool can be used.
void drawOnChart(ClientDriver& trader, chart::ChartState tool, Point from, Point to) {
    selectTool(trader, tool);
    holdOnChart(trader, from, to);
    trader.release();
    trader.advance(1000);
    trader.tapControl(ui::ControlId::OKButton);
    trader.advance(1500);
}

// The handle has to be an end point of one of the two drawings, because the finger is put down
// exactly there and doesn't move.
void holdDrawingAt(ClientDriver& trader, Point handle) {
    drawOnChart(trader, mobile::MobileChartState::FibonacciRetracement, swingLow, swingHigh);
    drawOnChart(trader, mobile::MobileChartState::Line, trendStart, trendEnd);
    holdOnChart(trader, handle, handle);
}

}  // namespace

void showCrosshair(ClientDriver& trader) {
    trader.advance(500);
    selectTool(trader, mobile::MobileChartState::Crosshair);
}

void holdRuler(ClientDriver& trader) {
    selectTool(trader, chart::ChartState::RULER);
    holdOnChart(trader, swingLow, swingHigh);
}

void holdRetracement(ClientDriver& trader) { holdDrawingAt(trader, swingHigh); }

void holdTrendLine(ClientDriver& trader) { holdDrawingAt(trader, trendStart); }

void showHighAndLow(ClientDriver& trader) {
    auto& screens = mobile::TradingApplication::instance().viewFactory();
    const auto popup = screens.highLowHistory();
    // Set before the dialog is shown, as the popup is made without an instrument from here.
    popup->instrument = "EUR/USD";
    screens.showDialog(popup);
    trader.advance(2000);
}

}  // namespace shot

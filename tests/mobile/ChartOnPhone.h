// A trader with a session on a quiet market, and the steps that open a chart and touch it.
#pragma once

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "driver/DirectChart.h"
#include "mobile/TradingOnPhone.h"
#include "mobile/chart/screen/ChartViewController.h"

namespace mobile {

class ChartOnPhone : public TradingOnPhone {
protected:
    // Taps a row of the list that is shown, and waits for the prices.
    void openChart(std::string_view symbol = "EUR/USD") {
        tapText(symbol);
        advance(1500);
    }
    void goBack() {
        back();
        advance(1500);
    }

    // Another one after each page that has covered the chart.
    ChartViewController& chartController() const { return driver::DirectChart::controller(*phone); }
    chart::ChartControl& shownChart() const { return chartController().control(); }
    chart::ChartCanvas& priceCanvas() const { return shownChart().getPriceArea()->getCanvas(); }

    // On the stage; both arguments run from 0 to 1 across the price area.
    stage::Point chartPoint(double x, double y) const {
        return priceCanvas().localToGlobal({x * priceCanvas().width(), y * priceCanvas().height()});
    }
    // Slowly enough to move an element, and without the momentum of a flick.
    void dragBetween(stage::Point from, stage::Point to) {
        constexpr int steps = 8;
        press(from);
        advance(400);
        for (int i = 1; i <= steps; ++i) {
            moveTo({from.x + (to.x - from.x) * i / steps, from.y + (to.y - from.y) * i / steps});
            advance(32);
        }
        advance(200);
        release();
        advance(1000);
    }

    void addIndicator(std::string_view id) {
        driver::DirectChart::addIndicator(*phone, id);
        advance(100);
    }
    std::vector<chart::ElementRef> elementsOf(const chart::ElementType& type) const {
        auto elements = shownChart().elementsManager().getAllElements();
        std::erase_if(elements, [&](const auto& each) { return each->type() != type; });
        return elements;
    }
};

}  // namespace mobile

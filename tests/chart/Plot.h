// The frames and the converter of one area over sample bars, for the tests of what draws on them.
#pragma once

#include <memory>

#include "chart/frames/GridManager.h"
#include "prices/fakes/SampleBars.h"

namespace chart {

// Keeps the bars, both frames and the converter together. By default 1150 x 460 pixels with cells
// of 115 give 10 columns and 4 rows.
struct Plot {
    struct Options {
        int width = 1150, height = 460, cellSize = 115;
    };

    // `bars` has been moved from, so the later initializers read the member `history`, which must
    // stay declared first. The time frame starts with the whole history in view.
    Plot(std::shared_ptr<prices::HistoryBarPrice> bars, Options options)
        : history(std::move(bars)),
          xframe(std::make_shared<XFrame>(0, history->getLength(), history)),
          converter(history, xframe, yframe) {
        // The sizes are set before `initialize`, so that it starts from the final dimensions.
        converter.setCellSize(options.cellSize);
        converter.setWidth(options.width);
        converter.setHeight(options.height);
        converter.initialize();
    }
    explicit Plot(int bars) : Plot(bars, Options{}) {}
    Plot(int bars, Options options) : Plot(prices::sample::barHistory(prices::sample::randomBars(bars)), options) {}

    void showPrices(double min, double max) {
        yframe->onStartScale(min, max);
        yframe->scaleCustom(min, max);
    }

    std::shared_ptr<prices::HistoryBarPrice> history;
    std::shared_ptr<XFrame> xframe;
    // Starts with the range 0 to 100; call `showPrices` for a range that fits the bars.
    std::shared_ptr<YFrame> yframe = std::make_shared<YFrame>(0, 100, 0.00001);
    GridManager converter;
};

}  // namespace chart

// The drawing of an area's price series and indicator outputs over one range of bars. A canvas has two: the body,
// and the tail that a tick repaints alone.
//
// Each repaint is `begin`, the `paint` calls from the lowest drawing to the topmost, `end`.
//
// A tick changes the last period of an output. Where that lies before the newest bar, as in a line that is drawn
// shifted back, the tail of that output begins as much earlier.
#pragma once

#include <memory>

#include "chart/paint/TextOutputPainter.h"
#include "stage/DisplayObject.h"

namespace indicators {
class IndicatorOutputGroup;
}

namespace chart {

class ChartCanvas;
class ChartSeries;
class IndicatorElement;
class PriceOverlayElement;

class SeriesLayer {
public:
    SeriesLayer(const ChartCanvas& canvas, std::unique_ptr<TextOutputPainter> textPainter);

    const std::shared_ptr<stage::DisplayObject>& shape() const { return mShape; }
    const std::shared_ptr<stage::DisplayObject>& texts() const { return mTextPainter->outputLayer(); }

    void begin(int from, int to);  // the bars `from` to `to - 1`; a `to` of -1 is the end
    void paintPriceSeries();
    void paintIndicator(const IndicatorElement& element);
    void paintOverlay(const PriceOverlayElement& overlay);  // one in the price area
    void end() { mTextPainter->endPaint(); }

private:
    struct View {
        const IConverter& converter;
        const IPeriodConverter& periods;
        bool selected = false;
    };

    struct Bars {
        int from, to;
    };

    Bars barsOf(int extent) const;  // of an output that reaches that far past the prices
    void paint(const ChartSeries& series, const View& view, int extent = 0);
    void paintGroup(const std::shared_ptr<indicators::IndicatorOutputGroup>& group, const View& view);

    const ChartCanvas& mCanvas;
    std::shared_ptr<stage::DisplayObject> mShape = stage::make<stage::DisplayObject>();
    std::unique_ptr<TextOutputPainter> mTextPainter;
    int mFrom = 0, mTo = 0;
};

}  // namespace chart

/*
 * Keeps one constant instance of each painter and selects among them by the code of the series'
 * display kind.
 */
#include "chart/paint/PainterFactory.h"

#include "chart/paint/SeriesPainters.h"

namespace chart {
namespace {

template <class Painter>
const Painter thePainter;

// In the order of the codes of `DisplayKind`.
constexpr const IDataPainter* paintersByKind[] = {
    &thePainter<LinePainter>,
    &thePainter<AreaPainter>,
    &thePainter<DotPainter>,
    &thePainter<BarPainter>,
    &thePainter<CandlePainter>,
    &thePainter<OHLCBarPainter>,
    &thePainter<HorizontalLinePainter>,
    &thePainter<VerticalLinePainter>,
    &thePainter<OHLCLinePainter>,
};

}  // namespace

const IDataPainter& PainterFactory::getPainter(const ChartSeries& series) {
    // The index is not checked, so a new display kind needs an entry at the position of its code.
    return *paintersByKind[code(series.displayKind())];
}

}  // namespace chart

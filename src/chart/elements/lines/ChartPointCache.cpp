#include "chart/elements/lines/ChartPointCache.h"

#include "chart/frames/IConverter.h"
#include "prices/history/IHistory.h"

namespace chart {

base::Point ChartPointCache::toScreen(ChartPoint point, int slot, prices::TickPeriodAlign align,
                                      const IConverter& converter, const prices::IHistory* history) {
    const int length = history ? history->getLength() : 0;
    const auto lastBar = length > 0 ? history->getDate(length - 1) : base::CivilTime();
    auto& cached = mPoints.at(slot);
    if (!cached || cached->dateTime != point.date || cached->historyLength != length || cached->lastBar != lastBar)
        cached = ChartPointData{point.date, lastBar, length, converter.getXIndex(point.date)};

    using prices::TickPeriodAlign;
    const double offset = align == TickPeriodAlign::Open ? -0.5 : align == TickPeriodAlign::Close ? 0.5 : 0;
    return converter.toScreen({cached->periodIndex + offset, point.rate});
}

}  // namespace chart

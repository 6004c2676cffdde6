/*
 * Holds shared series in drawing order and finds them by address, so a clone does not count as a
 * member.
 */
#include "chart/series/ChartSeriesCollection.h"

#include <algorithm>

namespace chart {

std::shared_ptr<ChartSeries> ChartSeriesCollection::getAt(int index) const {
    return index >= 0 && index < length() ? mSeries[static_cast<std::size_t>(index)] : nullptr;
}

void ChartSeriesCollection::remove(const ChartSeries& series) {
    const auto found = std::ranges::find(mSeries, &series, &std::shared_ptr<ChartSeries>::get);
    if (found != mSeries.end()) mSeries.erase(found);
}

bool ChartSeriesCollection::contains(const ChartSeries& series) const {
    return std::ranges::any_of(mSeries, [&](const auto& each) { return each.get() == &series; });
}

std::shared_ptr<prices::IHistory> ChartSeriesCollection::mainHistory() const {
    // Null when neither a history was set nor a series added.
    if (mMainHistory || mSeries.empty()) return mMainHistory;
    // The projection looks for the first series whose `isOverlay` is false. If all are overlays,
    // `front` is valid because the empty case has already returned.
    const auto own = std::ranges::find(mSeries, false, &ChartSeries::isOverlay);
    return (own != mSeries.end() ? *own : mSeries.front())->history;
}

std::shared_ptr<ChartSeriesCollection> ChartSeriesCollection::clone() const {
    auto copy = std::make_shared<ChartSeriesCollection>();
    for (const auto& series : mSeries) copy->add(series->clone());
    return copy;
}

}  // namespace chart

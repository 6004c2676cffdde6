// The series of one area, in the order in which they are drawn.
#pragma once

#include <memory>
#include <vector>

#include "chart/series/ChartSeries.h"

namespace chart {

class ChartSeriesCollection {
public:
    int length() const { return static_cast<int>(mSeries.size()); }
    std::shared_ptr<ChartSeries> getAt(int index) const;  // null outside the range
    auto begin() const { return mSeries.begin(); }
    auto end() const { return mSeries.end(); }

    void add(std::shared_ptr<ChartSeries> series) { mSeries.push_back(std::move(series)); }
    void remove(const ChartSeries& series);  // its first occurrence
    bool contains(const ChartSeries& series) const;

    // The one that was set; else that of the first series that is no overlay; else that of the first series.
    std::shared_ptr<prices::IHistory> mainHistory() const;
    void setMainHistory(std::shared_ptr<prices::IHistory> history) { mMainHistory = std::move(history); }

    // Clones every series. A main history that was set is not carried over.
    std::shared_ptr<ChartSeriesCollection> clone() const;

private:
    std::vector<std::shared_ptr<ChartSeries>> mSeries;
    std::shared_ptr<prices::IHistory> mMainHistory;
};

}  // namespace chart

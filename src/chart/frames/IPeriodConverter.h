// Maps the bar indexes of the chart's main history to those of a series' own history.
#pragma once

namespace chart {

class IPeriodConverter {
public:
    virtual ~IPeriodConverter() = default;

    // -1 where there is none. With `exact` only a bar of the very same time counts, else the nearest one.
    virtual int convertPeriod(int index, bool exact = true) const = 0;
    virtual int periodCount() const = 0;  // how many bars of the main history the series covers
};

}  // namespace chart

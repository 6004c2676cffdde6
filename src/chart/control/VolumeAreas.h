// The areas of a chart control that show the volume of an instrument; there is at most one for each.
#pragma once

#include <string_view>

#include "prices/history/IHistory.h"

namespace chart {

class ChartArea;
class ChartControl;

class VolumeAreas {
public:
    explicit VolumeAreas(ChartControl& control) : mControl(control) {}

    ChartArea* find(std::string_view instrument) const;
    ChartArea* show(std::string_view instrument, bool shown);  // null when there is none to hide or none to show
    void destroy(std::string_view instrument);                 // with the indicators computed on that volume
    void setUp(ChartArea& area);                               // gives it the volume of the current history

private:
    void attach(ChartArea& area, const prices::HistoryRef& history);

    ChartControl& mControl;
};

}  // namespace chart

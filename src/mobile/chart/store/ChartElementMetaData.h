// The stored record of one drawing.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "chart/elements/ChartElement.h"
#include "chart/elements/settings/IChartElementSettings.h"

namespace mobile {

struct ChartElementMetaData {
    std::string className;  // in the ChartElementTypeRegistry
    // Shared with the live element, so a drag changes the record at once. Records are found again by this object.
    std::shared_ptr<chart::IChartElementSettings> settings;
    std::string areaName;  // empty for the price area
    std::string name;
    chart::ElementRef element;  // null unless it is shown on a chart
    bool isIndicatorBased = false;
};

using ChartElementRecords = std::vector<ChartElementMetaData>;

}  // namespace mobile

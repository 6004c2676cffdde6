// Opens the property dialog of a drawing, and the list of a chart's drawings.
//
// Both work on the stored records of the chart's symbol, so save the chart's drawings first.
#pragma once

#include <memory>

#include "mobile/chart/store/ChartViewElementsConfig.h"

namespace chart {
class ChartControl;
}

namespace mobile {

class ChartElementDialogController;

// Null for a kind of element that has no dialog. With `asPage` it is for the navigator of the list of drawings.
std::shared_ptr<ChartElementDialogController> createElementDialogController(
    chart::ElementRef element, std::shared_ptr<chart::IChartElementSettings> settings, bool asPage);

// Does nothing for a kind of element that has no dialog.
void showElementProperties(const chart::ElementRef& element, chart::ChartControl& chart,
                           std::shared_ptr<ChartViewElementsConfig> viewConfig, bool isCreationMode);

// On a phone, `depth` pages are closed after a drawing was changed or deleted in its dialog: the list, and the menu
// if that lies below it.
void showLineElementsList(chart::ChartControl& chart, std::shared_ptr<ChartViewElementsConfig> viewConfig,
                          int depth = 0);

}  // namespace mobile

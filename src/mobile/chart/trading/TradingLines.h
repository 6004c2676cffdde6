// The way into this folder: the lines of orders and positions on the chart of a details page.
#pragma once

#include <memory>

#include "mobile/chart/trading/ChartTradingLinesController.h"

namespace mobile {

class IViewFactory;
struct Registries;

void registerTradingLines(const Registries& registries);

// The controller that the option "chartTradingLinesMode" selects for this row, not yet initialized. Null if the
// chart shows no lines, as it does before login.
std::unique_ptr<ChartTradingLinesController> createTradingLines(model::RowRef row, chart::ChartControl& control,
                                                                ViewConfig& viewConfig, IViewFactory& screens);

}  // namespace mobile

// The way into this folder: the lines of orders and positions on the chart of a details page.
#pragma once

#include <functional>
#include <memory>

#include "mobile/chart/trading/ChartTradingLinesController.h"

namespace mobile {

class IViewFactory;
struct Registries;

void registerTradingLines(const Registries& registries);

// The controller that the option "chartTradingLinesMode" selects for this row, not yet initialized. Null if the
// chart shows no lines, as it does before login. `canChange` says whether the trader may now change the row's stop
// (true) or limit (false); their lines can be dragged only then.
std::unique_ptr<ChartTradingLinesController> createTradingLines(model::RowRef row, chart::ChartControl& control,
                                                                ViewConfig& viewConfig, IViewFactory& screens,
                                                                std::function<bool(bool isStop)> canChange);

}  // namespace mobile

/*
 * Chooses the controller that draws trading lines on a chart. The stored mode is looked at first;
 * only in the default mode does the type of the row's table decide which class is made. A null
 * result is a normal outcome that the caller has to expect. The arrow icons are registered
 * separately, through registerTradingLines().
 */
#include "mobile/chart/trading/TradingLines.h"

#include "chart/control/ChartControl.h"
#include "config/options/Options.h"
#include "mobile/chart/trading/AllTradingLinesController.h"
#include "mobile/chart/trading/ClosedPositionLinesController.h"
#include "mobile/chart/trading/OpenPositionLinesController.h"
#include "mobile/chart/trading/OrderLinesController.h"
#include "mobile/chart/trading/SummaryLinesController.h"
#include "mobile/chart/trading/TradingLinesMode.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/ViewConfig.h"

namespace mobile {
namespace {

constexpr stage::StyleRow tradeArrowRows[] = {
    {".chartCustomizationIcons", "iconArrowUp_dark", stage::image("icons/chart-trade-up@12#8CC7B6"),
     stage::image("icons/chart-trade-up@18#8CC7B6"), stage::image("icons/chart-trade-up@24#8CC7B6")},
    {".chartCustomizationIcons", "iconArrowDown_dark", stage::image("icons/chart-trade-down@12#D59A89"),
     stage::image("icons/chart-trade-down@18#D59A89"), stage::image("icons/chart-trade-down@24#D59A89")},
};

}  // namespace

void registerTradingLines(const Registries& registries) { registries.styles.add(tradeArrowRows); }

std::unique_ptr<ChartTradingLinesController> createTradingLines(model::RowRef row, chart::ChartControl& control,
                                                                ViewConfig& viewConfig, IViewFactory& screens,
                                                                std::function<bool(bool isStop)> canChange) {
    // Checked first, so that neither the option nor the row is looked at while there are no
    // tables.
    if (!viewConfig.tableGroup()) return nullptr;
    // shared_from_this() requires that a shared_ptr already owns the control; otherwise it throws.
    // The cast restores the type that the controllers take.
    const auto chart = std::static_pointer_cast<chart::ChartControl>(control.shared_from_this());
    const auto mode = tradingLinesModeFromCode(config::Options::getInt(config::OptionId::ChartTradingLinesMode));
    if (mode == TradingLinesMode::All)
        return std::make_unique<AllTradingLinesController>(row, chart, viewConfig, screens, canChange);
    // Catches both None and an unknown code. Code 7, for example, gives an empty optional, which
    // equals neither All nor Default, so the chart gets no lines.
    if (mode != TradingLinesMode::Default) return nullptr;

    switch (row->table().type()) {
        // Each controller reads fields by name from its row, so a row must go to the class written
        // for its table.
        case model::TableType::OpenPositions:
            return std::make_unique<OpenPositionLinesController>(row, chart, viewConfig, screens, canChange);
        case model::TableType::Orders:
            return std::make_unique<OrderLinesController>(row, chart, viewConfig, screens, canChange);
        case model::TableType::Summary:
            return std::make_unique<SummaryLinesController>(row, chart, viewConfig, screens, canChange);
        case model::TableType::ClosedPositions:
            return std::make_unique<ClosedPositionLinesController>(row, chart, viewConfig, screens, canChange);
        default:
            return nullptr;
    }
}

}  // namespace mobile

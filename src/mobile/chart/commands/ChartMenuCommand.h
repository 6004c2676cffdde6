// What the trader can ask for in the chart menu and on the shortcut toolbar.
#pragma once

#include <optional>

#include "chart/host/ChartState.h"
#include "chart/series/DisplayKind.h"
#include "prices/PriceType.h"

namespace mobile {

enum class ChartMenuCommand {
    ModeCandlestick,
    ModeBar,
    ModeLine,
    PriceBid,
    PriceAsk,
    ViewMaximize,
    ViewRestore,
    ViewExpand,
    ViewCollapse,
    ToolDefault,
    ToolCrosshair,
    ToolRuler,
    ElementsIndicators,
    ElementsTrendLines,
    ElementsLine,
    ElementsHLine,
    ElementsVLine,
    ElementsFibonacci,
    ElementsFibonacciRetracement,
    ElementsFibonacciExpansion,
    ElementsShapes,
    ElementsRectangle,
    ElementsEllipse,
    ElementsArrow,
    ElementsList,
    InfoHighLowHistory,
    TemplatesSave,
    TemplatesLoad,
    Shortcuts,
};

// Whether it opens a further screen over the menu. Every other command closes the menu.
bool isMultiStepCommand(ChartMenuCommand command);

// What a command selects, if it is of that kind.
std::optional<chart::DisplayKind> displayKindOf(ChartMenuCommand command);
std::optional<prices::PriceType> priceTypeOf(ChartMenuCommand command);
std::optional<chart::ChartState> toolOf(ChartMenuCommand command);

}  // namespace mobile

/*
 * Classifies menu commands by looking them up in constant tables. One table lists the commands
 * that open a further screen; the other three pair a command with the display kind, price type or
 * tool that it selects. Supporting a new choice therefore means adding a row here.
 */
#include "mobile/chart/commands/ChartMenuCommand.h"

#include <algorithm>
#include <utility>

#include "mobile/chart/tools/MobileChartState.h"

namespace mobile {
namespace {

using enum ChartMenuCommand;

// None of these appears in the tables below, so they select nothing themselves. ElementsFibonacci
// opens a screen, for example, while ElementsFibonacciRetracement selects a tool.
constexpr ChartMenuCommand multiStepCommands[] = {ElementsIndicators, ElementsTrendLines, ElementsFibonacci,
                                                  ElementsShapes,     ElementsList,       TemplatesSave,
                                                  TemplatesLoad,      Shortcuts};

constexpr std::pair<ChartMenuCommand, chart::DisplayKind> commandDisplayKinds[] = {
    {ModeCandlestick, chart::DisplayKind::Candle},
    {ModeBar, chart::DisplayKind::CandleBar},
    {ModeLine, chart::DisplayKind::OHLCLine},
};

constexpr std::pair<ChartMenuCommand, prices::PriceType> commandPriceTypes[] = {
    {PriceBid, prices::PriceType::BID},
    {PriceAsk, prices::PriceType::ASK},
};

// A command absent from this table leaves the choice of tool to the caller, which supplies its own
// fallback.
constexpr std::pair<ChartMenuCommand, chart::ChartState> commandTools[] = {
    {ToolDefault, chart::ChartState::DEFAULT},
    {ToolCrosshair, MobileChartState::Crosshair},
    {ToolRuler, chart::ChartState::RULER},
    {ElementsLine, MobileChartState::Line},
    {ElementsHLine, MobileChartState::HorizontalLine},
    {ElementsVLine, MobileChartState::VerticalLine},
    {ElementsFibonacciRetracement, MobileChartState::FibonacciRetracement},
    {ElementsFibonacciExpansion, MobileChartState::FibonacciExpansion},
    {ElementsRectangle, MobileChartState::Rectangle},
    {ElementsEllipse, MobileChartState::Ellipse},
    {ElementsArrow, MobileChartState::Arrow},
};

// Returns the value of the first matching row, or nullopt. ElementsRectangle gives Rectangle from
// commandTools, but nullopt from commandPriceTypes.
template <class Value, std::size_t count>
std::optional<Value> selectedBy(ChartMenuCommand command,
                                const std::pair<ChartMenuCommand, Value> (&table)[count]) {
    for (const auto& [each, value] : table) {
        if (each == command) return value;
    }
    return std::nullopt;
}

}  // namespace

bool isMultiStepCommand(ChartMenuCommand command) { return std::ranges::count(multiStepCommands, command) > 0; }

std::optional<chart::DisplayKind> displayKindOf(ChartMenuCommand command) {
    return selectedBy(command, commandDisplayKinds);
}
std::optional<prices::PriceType> priceTypeOf(ChartMenuCommand command) {
    return selectedBy(command, commandPriceTypes);
}
std::optional<chart::ChartState> toolOf(ChartMenuCommand command) { return selectedBy(command, commandTools); }

}  // namespace mobile

// The choices of the menu's three bars, from left to right: what each is called and what it selects.
#pragma once

#include <string_view>

#include "chart/host/ChartState.h"
#include "chart/series/DisplayKind.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/menu/ChartMenuCommand.h"
#include "prices/PriceType.h"

namespace mobile {

// One lookup by `command` serves the three tables, whatever type of value they select. The views
// own no text, so an entry must name strings that live as long as the program, as the constants
// here do.
template <class Value>
struct ChartMenuChoice {
    std::string_view command, labelId;
    Value value;
};

// The columns don't match word for word: "modeBar" selects CandleBar, and "modeLine" carries the
// OHLC label and selects OHLCLine.
inline constexpr ChartMenuChoice<chart::DisplayKind> displayModeChoices[] = {
    {ChartMenuCommand::ModeCandlestick, config::ViewResourceId::LbChartTypeCandle, chart::DisplayKind::Candle},
    {ChartMenuCommand::ModeBar, config::ViewResourceId::LbChartTypeBar, chart::DisplayKind::CandleBar},
    {ChartMenuCommand::ModeLine, config::ViewResourceId::LbChartTypeOHLC, chart::DisplayKind::OHLCLine},
};

inline constexpr ChartMenuChoice<prices::PriceType> priceTypeChoices[] = {
    {ChartMenuCommand::PriceBid, config::ViewResourceId::BtnBid, prices::PriceType::BID},
    {ChartMenuCommand::PriceAsk, config::ViewResourceId::BtnAsk, prices::PriceType::ASK},
};

// A command that is missing here chooses no tool; ChartMenuCommandProcessor then falls back to the
// state it was given.
inline constexpr ChartMenuChoice<chart::ChartState> chartToolChoices[] = {
    {ChartMenuCommand::ToolDefault, config::ViewResourceId::LbDefaultTool, chart::ChartState::DEFAULT},
    {ChartMenuCommand::ToolRuler, config::ViewResourceId::LbRulerTool, chart::ChartState::RULER},
};

}  // namespace mobile

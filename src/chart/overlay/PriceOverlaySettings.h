// How a second instrument is shown on a chart. The host fills it in; it is not stored.
#pragma once

#include <array>

#include "base/drawing/Colour.h"
#include "chart/series/ChartMode.h"
#include "prices/HistoryInfo.h"
#include "prices/Instrument.h"
#include "prices/PriceType.h"

namespace chart {

struct PriceOverlaySettings {
    // CLR_LINE is for the price area and for ticks; the others are for bars in an area of their own.
    enum Slot {
        CLR_LINE,
        CLR_BID_LINE,
        CLR_ASK_LINE,
        CLR_HIGH_LINE,
        CLR_LOW_LINE,
        CLR_ASC_CANDLE,
        CLR_DESC_CANDLE,
        CLR_COUNT
    };

    base::Colour getColor(Slot slot) const { return colors.at(slot); }
    void setColor(Slot slot, base::Colour colour) { colors.at(slot) = colour; }
    base::Colour closeColor() const {
        return colors[marketSide == prices::PriceType::ASK ? CLR_ASK_LINE : CLR_BID_LINE];
    }

    // The colour that stands for the overlay in the legend.
    base::Colour getLineColor(ChartMode mode) const {
        if (showInPriceArea) return colors[CLR_LINE];
        if (mode == ChartMode::CANDLE || mode == ChartMode::BAR) return colors[CLR_ASC_CANDLE];
        return mode == ChartMode::OHLC_LINE ? closeColor() : colors[CLR_LINE];
    }

    // An instrument that is not set on either side is not compared.
    bool compare(const PriceOverlaySettings& other) const {
        if (instrument && other.instrument && instrument->getName() != other.instrument->getName()) return false;
        return showInPriceArea == other.showInPriceArea && showLegend == other.showLegend &&
               showLabel == other.showLabel && lineWidth == other.lineWidth && colors == other.colors &&
               historyType == other.historyType && marketSide == other.marketSide;
    }

    prices::InstrumentRef instrument;
    bool showInPriceArea = false;  // otherwise it has an area of its own
    bool showLegend = false;
    bool showLabel = false;  // in the price area only
    double lineWidth = 2;
    std::array<base::Colour, CLR_COUNT> colors{};
    prices::HistoryInfo historyType = prices::HistoryInfo::CLOSE;  // the price of each bar in the price area
    prices::PriceType marketSide = prices::PriceType::ASK;
};

}  // namespace chart

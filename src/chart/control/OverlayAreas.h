// Puts price overlays into the areas of a chart control, and brings the areas up to date when their histories
// change.
#pragma once

#include "chart/control/PriceOverlayElement.h"
#include "prices/collection/HistoryEvent.h"

namespace chart {

class ChartControl;
class ChartSeries;

class OverlayAreas {
public:
    explicit OverlayAreas(ChartControl& control) : mControl(control) {}

    // Into the given area; else into the price area or a new one, as the settings say. Null while the chart has no
    // history that was loaded through a collection manager.
    OverlayRef createOverlay(PriceOverlaySettings settings, ChartArea* area = nullptr);
    // Gives the overlay that stands for the edited one: a new one if the instrument or the placement has changed.
    OverlayRef editPriceOverlay(OverlayRef overlay, PriceOverlaySettings settings);
    void createForSeries(ChartSeries& series);  // for an overlay series of a displayed collection

    // The prices of the chart's instrument or of an overlay's; null for any other. The first are indexed like the
    // main history and serve areas, the second have their own bars and serve indicators.
    prices::HistoryRef alignedPrices(std::string_view instrument) const;
    prices::HistoryRef sourcePrices(std::string_view instrument) const;

    std::shared_ptr<ChartSeries> createSeries(
        const prices::HistoryRef& output) const;  // null for no overlay's output
    void attachSeries(ChartArea& area);           // gives an overlay's own area its current prices
    void onOverlayRemoved(const OverlayRef& overlay, bool keepIndicators = false, bool clearArea = true);
    void onOverlayHistoryChanged(const PriceOverlayElement& overlay, prices::HistoryEvent event);

private:
    prices::HistoryRef mainHistoryOf(std::string_view instrument) const;

    ChartControl& mControl;
};

}  // namespace chart

// A second instrument on a chart: over the price area, or in an area of its own. The canvas paints its prices from
// `createPriceAreaOutput`; the element itself draws only its name label, which stays at a fixed pixel position.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "chart/elements/LabeledChartElement.h"
#include "chart/overlay/HistoryAdapters.h"
#include "chart/overlay/PriceOverlaySettings.h"
#include "chart/series/PriceChartSeriesFactory.h"

namespace chart {

class ChartArea;

class PriceOverlayElement final : public LabeledChartElement {
public:
    static constexpr double CONNECTOR_WIDTH = 1;
    static constexpr base::Colour LABEL_COLOR = 0xBCBCBC;
    static constexpr int MENU_ITEM_SHOW_VOLUME = 102, MENU_ITEM_HIDE_VOLUME = 103;

    PriceOverlayElement(PriceOverlaySettings settings, ChartArea& area);

    const PriceOverlaySettings& settings() const { return mSettings; }
    void setSettings(PriceOverlaySettings settings);
    const prices::HistoryRef& history() const { return mHistory; }  // of both sides, with its own bars
    void setHistory(prices::HistoryRef history);
    ChartArea* chartArea() const;  // null once that has been removed

    std::string description() const;  // for the legend and the label
    bool visible() const;             // false while an indicator draws candles of its instrument in its place
    bool hasSeries() const { return mHasSeries; }  // a series of the area draws it
    void setHasSeries(bool hasSeries) { mHasSeries = hasSeries; }
    OverlayLook look() const;

    prices::HistoryRef outputRootHistory() const;  // the chosen side
    prices::HistoryRef outputHistory() const;      // in the price area, the chosen price of each bar of that side
    // The output indexed like the chart's main history, which must exist. It is also the period converter.
    const std::shared_ptr<HistoryAdapterBase>& createPriceAreaOutput() const;
    std::shared_ptr<HistoryAdapterBase> createTableOutput() const;  // the same of the whole side, for a table

    // Loading and extending, as the registry drives them.
    bool isHistoryLoading() const { return mLoading; }
    void setHistoryLoading(bool loading);
    bool isHistoryExtending() const { return mExtending; }
    void setHistoryExtending(bool extending);
    bool isExtendRequired() const;                                    // it begins later than the main history
    int emptyResponseCount() const { return mEmptyResponseCount; }    // extensions in a row without older bars
    int incompleteExtendRequests() const { return mExtendRequests; }  // those after which it still began later

    const ElementType& type() const override { return ElementType::PRICE_OVERLAY; }
    bool isVisible() const override { return true; }
    bool canMove(ElementPart part) const override { return part == LinePart::LABEL; }
    void draw() override;
    bool hit(double x, double y) override;
    ElementPart getHitPart(double x, double y) override;
    void move(int bars, double price, ElementPart part) override;
    void stopMove(double /*x*/, double /*y*/) override {}
    void select(bool on) override;
    void beforeRemove(IElementArea& area) override;

private:
    static constexpr base::Point firstLabelPosition{150, 0};

    bool hasLabel() const override { return mSettings.showInPriceArea; }
    void setIsLabelVisible(bool visible) override { mSettings.showLabel = visible; }
    void onShowLabel(bool show) override;
    void buildContextMenu(ContextMenuWrapper& menu) override;
    std::string getMenuItemCaption(int id) const override;

    const IConverter& overlayConverter() const;
    void drawConnector();
    std::optional<base::Point> pointOfBar(int bar) const;
    bool hitLine(base::Point point) const;
    bool hitBar(base::Point point) const;

    PriceOverlaySettings mSettings;
    prices::HistoryRef mHistory;
    mutable std::shared_ptr<HistoryAdapterBase> mAdaptedHistory;
    bool mLoading = false, mExtending = false, mHasSeries = false;
    int mEmptyResponseCount = 0, mExtendRequests = 0;
    int mHistoryZeroSerial = -1;  // of the first bar when the current extension began

    SurfaceShape mConnector;
    base::Point mLabelOffset = firstLabelPosition;
    int mConnectorBar = -1;  // the last one that it pointed at
};

using OverlayRef = std::shared_ptr<PriceOverlayElement>;

}  // namespace chart

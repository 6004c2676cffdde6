// The chart of one details page: restores the page's indicators and the drawings of its symbol, and saves them.
//
// All pages draw on one chart control. A controller that is initialized takes it over; the one that had it saves
// first, and does not touch the chart again.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "base/Subscriptions.h"
#include "mobile/chart/store/ChartElementsConfig.h"
#include "prices/PriceType.h"
#include "ui/contracts/BaseController.h"

namespace chart {
class ChartArea;
class ChartControl;
class ChartIndicatorCollection;
}  // namespace chart

namespace mobile {

class ChartContainer;

class ChartViewController final : public ui::BaseController {
public:
    static constexpr base::EventType<base::Event> CHART_CHANGED{"chartChanged"};

    // The container must have its chart control.
    ChartViewController(std::string viewId, std::shared_ptr<ChartContainer> container);
    ~ChartViewController() override;

    void initialize() override;
    void finalize() override;
    bool isAttached() const { return mAttached; }

    const std::string& viewId() const { return mViewId; }
    ChartContainer& chartContainer() const { return *mContainer; }
    chart::ChartControl& control() const { return *mControl; }
    chart::ChartIndicatorCollection& indicators() const { return *mIndicators; }
    static ChartElementsConfig& chartsConfig();
    std::shared_ptr<ChartViewElementsConfig> elementsConfig() const;  // null until the page has saved once

    // Draws the stored drawings again; at the first call and for a new symbol also the indicators.
    void setupElements();
    void reloadElements();  // always with the indicators: the stored part was replaced, as by a template
    void saveElements();    // ends a drawing in progress; does nothing before the first `setupElements`

    bool showIndicators() const;
    void setShowIndicators(bool show);
    prices::PriceType priceType() const { return mPriceType; }
    void setPriceType(prices::PriceType type);
    void dispatchChartChanged() { dispatch(base::Event(CHART_CHANGED)); }

private:
    void detach();
    void removeDrawings();
    void restoreIndicators();
    void restoreDrawing(const ChartElementMetaData& record);
    ChartViewElementsConfig::Records collectDrawings(const ChartViewElementsConfig& stored) const;
    chart::ChartArea* findArea(const ChartElementMetaData& record) const;

    const std::string mViewId;
    const std::shared_ptr<ChartContainer> mContainer;
    chart::ChartControl* const mControl;  // owned by the container
    std::unique_ptr<chart::ChartIndicatorCollection> mIndicators;
    // Whose drawings are on the chart; none before the first restore. While another symbol loads, or after it has
    // failed to, this is not the chart's instrument.
    std::optional<std::string> mSymbol;
    prices::PriceType mPriceType = prices::PriceType::BID;
    bool mAttached = false;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile

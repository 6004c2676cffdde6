// The chart of one details page: restores the page's indicators and the drawings of its symbol, and saves them.
//
// All pages draw on one chart control. A controller is attached to it from `initialize` until another controller is
// initialized or the control is released, as at a logout. `finalize` does not detach it: on the phone, the pages
// that edit the chart cover the details page and keep working with its finalized controller. A detached controller
// changes neither the chart nor the stored configuration.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/Subscriptions.h"
#include "mobile/chart/store/ChartElementsConfig.h"
#include "mobile/shell/ApplicationAccess.h"
#include "prices/PriceType.h"
#include "ui/contracts/BaseController.h"

namespace chart {
class ChartControl;
class ChartIndicatorCollection;
}  // namespace chart

namespace mobile {

class ChartContainer;
class ChartDrawings;
class ChartElementTaps;

class ChartViewController final : public ui::BaseController, private ApplicationAccess {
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

    // Draws the stored drawings again; at the first call and for a new symbol also the indicators. It is also the
    // answer to EDIT_ITEM_DONE on the application's view; EDIT_ALL_CHANGED there always includes the indicators.
    void setupElements();
    // Ends the active tool, and has the configuration written soon. Does nothing before `setupElements`.
    void saveElements();
    // Saves, and takes drawings and indicators off the chart until the next `setupElements`. Call it before a new
    // history is loaded, so that a load that fails cannot change what is stored.
    void releaseElements();
    // Replaces an indicator and saves. The drawings on its area move to the area of the replacement.
    void replaceIndicator(const chart::IndicatorConfig& old, const chart::IndicatorConfigRef& replacement);

    bool showIndicators() const;
    void setShowIndicators(bool show);
    prices::PriceType priceType() const { return mPriceType; }
    void setPriceType(prices::PriceType type);
    void dispatchChartChanged() { dispatch(base::Event(CHART_CHANGED)); }

private:
    void reserveStoredNames();
    void listenToChart();
    void listenToEditors();
    void detach();
    void endTool();
    void clearDrawings();
    void restoreIndicators();
    void storeIndicators();
    void storeElements();
    ChartViewElementsConfig& storedPart();  // creates it if there is none
    std::vector<std::string> indicatorAreaNames() const;

    const std::string mViewId;
    const std::shared_ptr<ChartContainer> mContainer;
    chart::ChartControl* const mControl;  // owned by the container
    const std::unique_ptr<chart::ChartIndicatorCollection> mIndicators;
    const std::unique_ptr<ChartDrawings> mDrawings;
    std::unique_ptr<ChartElementTaps> mTaps;  // from `initialize` to `finalize`
    std::optional<std::string> mSymbol;       // whose drawings are on the chart; none while nothing is restored
    prices::PriceType mPriceType = prices::PriceType::BID;
    bool mAttached = false;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile

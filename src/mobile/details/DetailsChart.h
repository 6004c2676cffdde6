// The chart of a details page: loads the prices of the row's symbol into the shared chart, offers the periods, and
// keeps the chart current. It belongs to the page's controller, and is initialized and finalized with it.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "base/Lifetime.h"
#include "base/Subscriptions.h"
#include "mobile/chart/menu/ChartMenuCommandProcessor.h"
#include "prices/Period.h"
#include "prices/PriceType.h"
#include "prices/history/WeekendDataMode.h"

namespace chart {
class ChartControl;
}

namespace mobile {

class ChartContainer;
class ChartTradingLinesController;
class ChartViewController;
class RowDetailsViewController;

class DetailsChart {
public:
    explicit DetailsChart(RowDetailsViewController& page);
    ~DetailsChart();

    void initialize();
    void loadSettings();  // gives the chart the size that it had on the last details page
    void start();         // once the page is on top; later calls do nothing
    void activate();      // the application is back in the foreground
    void finalize();

    void leaveRow();  // before the page turns to another row
    void showRow();   // after it has

    // Null until the chart has started.
    const std::shared_ptr<ChartViewController>& controller() const { return mController; }

private:
    chart::ChartControl* control() const;  // null unless this page has the chart
    std::string symbol() const;

    void buildPeriodsBar();
    void selectPeriodButton();
    void onPeriodButton();

    void listenToChart(chart::ChartControl& control);
    void setUpForRow(chart::ChartControl& control);
    void showInitialChart();
    bool canReuseHistory(const chart::ChartControl& control, const prices::Period& period) const;
    void loadHistory(chart::ChartControl& control, const prices::Period& period);
    void updateHistory(bool scrollToEnd);
    void onHistoryLoaded();
    void prepareChartView(chart::ChartControl& control);
    void onOptionChanged(std::string_view option);

    void showTradingLines(chart::ChartControl& control);
    void showImportantLevels(chart::ChartControl& control);
    void removeTradingLines();

    void openMenu();
    void executePendingCommand();

    RowDetailsViewController& mPage;
    std::shared_ptr<ChartContainer> mContainer;
    std::shared_ptr<ChartViewController> mController;
    prices::PriceType mPriceType = prices::PriceType::BID;      // kept while a dialog covers the page
    std::optional<prices::WeekendDataMode> mWeekendModeAtLoad;  // none before this page's first load
    bool mLoading = false;                                      // a new history, not an update of it
    bool mScrollToNewData = false;
    bool mScrollLock = false;  // a page that returns keeps the bars that the trader was looking at
    base::Subscription mConnected, mUpdateTimer;
    base::Subscriptions mSubscriptions;
    std::unique_ptr<ChartTradingLinesController> mTradingLines;
    bool mLevelsShown = false;
    std::optional<ChartMenuCommandProcessor> mPendingCommand;  // chosen in the menu while it covered the page
    base::Lifetime mLifetime;
};

}  // namespace mobile

// The chart of a details page: loads the prices of the row's symbol into the shared chart, offers the periods, and
// keeps the chart current. It belongs to the page's controller, and is initialized and finalized with it.
//
// It needs no session, only a MobileChartModule that is bound.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "base/Subscriptions.h"
#include "mobile/chart/menu/ChartCommands.h"
#include "mobile/chart/screen/ChartPeriodsBar.h"
#include "mobile/chart/screen/NewBarFollower.h"
#include "mobile/shell/ApplicationAccess.h"
#include "prices/PriceType.h"
#include "prices/history/WeekendDataMode.h"

namespace chart {
class ChartControl;
}
namespace model {
class Row;
}
namespace net {
class ITradingSession;
}

namespace mobile {

class ChartContainer;
class ChartSharing;
class ChartTradingLinesController;
class ChartViewController;
class HistoryUpdater;
class RowDetailsViewController;

class DetailsChart : private ApplicationAccess {
public:
    explicit DetailsChart(RowDetailsViewController& page);
    ~DetailsChart();

    // These bar sizes are always offered, and no other can be chosen. Call it before the page is shown.
    void restrictPeriods(ChartPeriodsBar::BarSizes usable) { mPeriods.restrictTo(std::move(usable)); }
    // While it is set the chart does not start. It ends by itself if the page is not activated within a second.
    void setDelayChartLoading(bool delay);

    void initialize();
    void loadSettings();  // gives the chart the size that it had on the last details page, and starts it
    void activateView();  // the page has come to the top
    void activate();      // the application is back in the foreground
    void finalize();

    void leaveRow();                          // before the page turns to another row
    void showRow();                           // after it has
    void showLoadingError(std::string text);  // in place of a chart that is waiting for its source of prices

    // Null until the chart has started, and after another page has taken it.
    const std::shared_ptr<ChartViewController>& controller() const { return mController; }

private:
    static net::ITradingSession* connectedSession();  // null without a connection
    chart::ChartControl& control() const;             // while there is a controller
    std::string symbol() const;
    std::shared_ptr<model::Row> offer() const;  // of the symbol; null if there is none

    void takeContainer();
    void releaseContainer();
    void onContainerWithdrawn();
    void start();
    void listenToChart();
    void onOptionChanged(std::string_view option);

    void setUpForRow();
    void loadOnceConnected();
    void showSourceFailure();
    void showInitialChart();
    bool canReuseHistory() const;
    void loadHistory();
    void updateHistory(std::string_view reason, bool scrollToEnd = false);
    void onQuotesMissed();
    void onHistoryLoaded();
    void prepareChartView();

    void showTradingLines();
    void removeTradingLines();

    RowDetailsViewController& mPage;
    std::shared_ptr<ChartContainer> mContainer;  // while this page has it
    std::shared_ptr<ChartViewController> mController;
    ChartPeriodsBar mPeriods;
    std::unique_ptr<ChartSharing> mSharing;
    std::unique_ptr<NewBarFollower> mFollower;
    std::unique_ptr<HistoryUpdater> mUpdater;
    std::unique_ptr<ChartTradingLinesController> mTradingLines;

    // Kept while a dialog covers the page.
    prices::PriceType mPriceType = prices::PriceType::BID;
    std::optional<prices::WeekendDataMode> mWeekendModeAtLoad;  // none unless this page's last load succeeded
    NewBarFollower::NewestBar mNewestBar;                       // when the page was covered
    bool mScrollLock = false;   // a page that returns keeps the bars that the trader was looking at
    bool mLevelsShown = false;  // the price range has been fitted to the row's lines
    bool mDelayed = false;

    bool mLoading = false;  // a new history, not an update of it; stays set if that fails
    bool mScrollToNewData = false;
    base::Subscription mConnected, mSourceFailed, mDelayTimer, mUpdateTimer, mRetake;
    base::Subscriptions mViewEvents, mContainerEvents;
    ChartCommands mCommands;
};

}  // namespace mobile

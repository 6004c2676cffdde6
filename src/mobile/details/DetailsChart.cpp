/*
 * Runs the price chart of a details page on a container borrowed from the view. `takeContainer`
 * gets the container, `start` builds the controller and its helpers on it, and `showRow` loads the
 * history or reuses what the chart holds. First loads and updates both end in `onHistoryLoaded`;
 * `mLoading` tells them apart, and `mWeekendModeAtLoad` is empty from the start of a load until it
 * succeeds, which holds updates back. `releaseContainer` undoes all this but keeps the price type
 * and the newest bar for the next controller.
 */
#include "mobile/details/DetailsChart.h"

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/DateTexts.h"
#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "chart/host/ChartHistoryEvent.h"
#include "config/options/OptionChangeEvent.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/chart/screen/ChartContainer.h"
#include "mobile/chart/screen/ChartContainerEvent.h"
#include "mobile/chart/screen/ChartSharing.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/chart/screen/HistoryUpdater.h"
#include "mobile/chart/screen/PriceSeriesStyle.h"
#include "mobile/chart/tags/VertRuleLabelFormatter.h"
#include "mobile/chart/trading/TradingLines.h"
#include "mobile/details/RowDetailsView.h"
#include "mobile/details/RowDetailsViewController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"
#include "prices/collection/CollectionManager.h"
#include "stage/Events.h"
#include "stage/controls/Button.h"
#include "stage/styles/ByDevice.h"
#include "ui/format/DateViewFormatter.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

using config::OptionId;
using config::Options;

namespace {

constexpr int MIN_REFRESH_RATE = 10000;  // milliseconds; quotes that are this rare do not make a true bar
constexpr std::chrono::milliseconds longestChartDelay{1000}, updateAfterActivation{1000};

// Shared by all details pages while the application runs.
struct DetailsChartSize {
    bool expanded = false, maximized = false;
};

void storeChartSize(std::string_view name, bool& flag, bool value) {
    flag = value;
    base::CrashReport::log("Chart." + std::string(name) + (value ? " = true" : " = false"));
}

}  // namespace

DetailsChart::DetailsChart(RowDetailsViewController& page) : mPage(page) {}

DetailsChart::~DetailsChart() = default;

// A session whose trading channel is not initialized counts as none, so callers need only one test
// for null.
net::ITradingSession* DetailsChart::connectedSession() {
    auto* session = application().session().get();
    return session && session->tradingChannelStatus() == net::TransportStatus::Initialized ? session : nullptr;
}

chart::ChartControl& DetailsChart::control() const { return mController->control(); }

std::string DetailsChart::symbol() const { return mPage.row()->getString("currency"); }

model::RowRef DetailsChart::offer() const {
    return mPage.row()->table().dataModel().offers()->findRow("currency", symbol());
}

// ---- life cycle

void DetailsChart::initialize() { takeContainer(); }

void DetailsChart::loadSettings() {
    using Event = ChartContainerEvent;
    auto& view = mPage.detailsView();
    auto& size = base::Context::current().get<DetailsChartSize>();
    // The stored size is applied before the subscriptions below, so that restoring it is not
    // recorded as a new change.
    view.setChartExpanded(size.expanded);
    view.setChartMaximized(size.maximized);
    // The handlers ask the view for its state, so one handler serves both directions.
    for (const auto type : {Event::CHART_MAXIMIZE, Event::CHART_RESTORE}) {
        mViewEvents += view.subscribe(
            type, [&view, &size](Event&) { storeChartSize("maximized", size.maximized, view.isChartMaximized()); });
    }
    for (const auto type : {Event::CHART_EXPAND_TOP, Event::CHART_COLLAPSE_TOP}) {
        mViewEvents += view.subscribe(
            type, [&view, &size](Event&) { storeChartSize("expanded", size.expanded, view.isChartExpanded()); });
    }
    mViewEvents += view.subscribe(Event::CHART_TOGGLE_MAXIMIZED,
                                  [&view](Event&) { view.setChartMaximized(!view.isChartMaximized()); });

    // If the page is not active yet or is delayed, the timer ends the delay after a second at the
    // latest. It starts the chart only if the page is active by then; otherwise `activateView`
    // does.
    if (mPage.isActive() && !mDelayed) return start();
    mDelayTimer = ports().loop.after(longestChartDelay, [this] { setDelayChartLoading(false); });
}

void DetailsChart::setDelayChartLoading(bool delay) {
    // Only a change from delayed to not delayed starts the chart, so repeated calls with false do
    // nothing.
    if (std::exchange(mDelayed, delay) && !delay && mPage.view() && mPage.isActive()) start();
}

void DetailsChart::activateView() {
    mDelayTimer.end();
    // The container can be gone after a withdrawal, and is then taken again. `start` still does
    // nothing while `mDelayed` is set.
    if (!mContainer && mPage.detailsView().hasChartControl()) takeContainer();
    start();
}

void DetailsChart::activate() {
    mUpdateTimer = ports().loop.after(updateAfterActivation, [this] { updateHistory("Details view activated"); });
}

void DetailsChart::finalize() {
    mViewEvents.clear();
    // The timers' closures use this object, so none may fire once the page is being closed.
    for (auto* timer : {&mDelayTimer, &mUpdateTimer, &mRetake}) timer->end();
    mScrollLock = true;
    releaseContainer();
}

// ---- the shared chart

void DetailsChart::takeContainer() {
    mContainer = mPage.detailsView().takeChartContainer();
    // The container shows that it is loading from the moment it is taken, even if `start` has to
    // wait.
    mContainer->setLoading(true);
    mPeriods.bind(*mContainer->periodsBar, [this] {
        if (mController) showRow();
    });
    mSharing = std::make_unique<ChartSharing>(*mContainer);
    mContainerEvents += mContainer->subscribe(ChartContainer::WITHDRAWN, [this](auto&) { onContainerWithdrawn(); });
    mCommands.initialize(*mContainer);
}

void DetailsChart::releaseContainer() {
    // Events stop first, because their handlers call `control()`, which needs the controller that
    // is taken away below.
    mContainerEvents.clear();
    mConnected.end();
    mSourceFailed.end();
    mPeriods.release();
    mSharing.reset();
    mCommands.finalize();
    // The lines were created on the controller's chart, so they go while it still exists.
    removeTradingLines();
    if (const auto follower = std::exchange(mFollower, nullptr)) mNewestBar = follower->newest();
    mUpdater.reset();
    // The member is already null while the old controller is finalized, so a call of `showRow` or
    // `updateHistory` in between returns at once.
    if (const auto controller = std::exchange(mController, nullptr)) {
        if (std::exchange(mLoading, false)) controller->control().cancelLoading();
        mPriceType = controller->priceType();
        controller->finalize();
    }
    mContainer.reset();
}

// After a change of the colour scheme nobody has the chart, and the page that is on top gets a new one.
void DetailsChart::onContainerWithdrawn() {
    releaseContainer();
    // A new container is requested in the next frame, not from inside the withdrawal event. By
    // then the page may have been left, hence the tests in the closure.
    mRetake = ports().loop.nextFrame([this] {
        const bool isShown = mPage.view() && mPage.view()->stage() && mPage.isActive();
        if (isShown && MobileChartModule::instance().histories()) activateView();
    });
}

void DetailsChart::start() {
    // Several paths lead here, and the first condition makes repeated calls harmless. Whichever of
    // the container, the row and the end of the delay comes last has to call again.
    if (mController || mDelayed || !mContainer || !mPage.row()) return;
    mContainer->createChartControl();
    mController = std::make_shared<ChartViewController>(mPage.viewId(), mContainer);
    mController->setPriceType(mPriceType);
    mController->initialize();
    // `mNewestBar` comes from the follower of the previous controller, so the new one continues
    // from there.
    mFollower = std::make_unique<NewBarFollower>(control(), mNewestBar);
    mUpdater = std::make_unique<HistoryUpdater>(control(), application().session(), ports().loop,
                                                [this] { onQuotesMissed(); });
    // Subscribed before `showRow`, so that no event of the first load is missed.
    listenToChart();
    if (const auto& converter = viewConfig().dateConverter) control().setDateConverter(converter);
    showRow();
    mCommands.bind(mController, mPage.detailsView());
}

void DetailsChart::listenToChart() {
    using chart::ChartHistoryEvent;
    // These subscriptions join `mContainerEvents` and so end together in `releaseContainer`,
    // before the chart they refer to.
    auto& chart = control();
    mContainerEvents += chart.subscribe(ChartHistoryEvent::LOADED, [this](base::Event&) { onHistoryLoaded(); });
    // Each failure is logged, but only one of a first load covers the chart with a message.
    // `mLoading` then stays true, so either the next connection or `onQuotesMissed` can repeat the
    // load.
    mContainerEvents += chart.subscribe(ChartHistoryEvent::FAILED, [this](ChartHistoryEvent& event) {
        const auto text = event.Tag.toText();
        base::CrashReport::log("Failed to load price history: " + text);
        // After a failed update the bars on the chart are still true.
        if (!mLoading) return;
        mContainer->displayLoadingError(text);
        loadOnceConnected();
    });
    mContainerEvents += mPage.row()->table().dataModel().offers()->subscribe(
        model::oldPricesChange, [this](base::Event&) { control().updateHistory(); });
    mContainerEvents += chart.subscribe(ChartHistoryEvent::NEW_PERIOD, [this](base::Event&) {
        const auto* session = connectedSession();
        // With a refresh rate of 10000 each new period fetches its history again; with 9999 the
        // bars built from quotes are kept.
        if (session && session->priceRefreshRate() >= MIN_REFRESH_RATE) updateHistory("New period is received");
    });
    mContainerEvents +=
        Options::addOptionChangedListener([this](auto& event) { onOptionChanged(event.optionId()); });
    mContainerEvents += base::DateTexts::current().subscribe(base::DateTexts::ZONE_CHANGED, [this](base::Event&) {
        if (const auto& converter = viewConfig().dateConverter) control().setDateConverter(converter);
    });
    // The lines of the account that was selected before must not stay on the chart.
    mContainerEvents += viewConfig().subscribe(ViewConfig::EVENT_GROUP_CHANGE, [this](base::Event&) {
        removeTradingLines();
        // Before the history is loaded there is nothing to draw on; `prepareChartView` will then
        // add the lines of the new account.
        if (mWeekendModeAtLoad) showTradingLines();
    });
}

void DetailsChart::onOptionChanged(std::string_view option) {
    if (option == OptionId::ChartAutoScale) control().setAutoScaleVertically(Options::getBoolean(option));
    if (option == OptionId::ChartMode) setupPriceSeries(control());
}

// ---- the history

void DetailsChart::leaveRow() { removeTradingLines(); }

void DetailsChart::showRow() {
    if (!mController) return;
    setUpForRow();
    auto& component = MobileChartModule::instance().component();
    // A connected source goes straight to the chart. Otherwise the row waits for COMPLETE or
    // FAILED, whichever comes first.
    if (component.isConnected()) return showInitialChart();
    mLoading = false;  // a late answer is that of the row or the period before
    mContainer->setLoading(true);
    loadOnceConnected();
    mSourceFailed =
        component.subscribe(chart::ChartComponent::FAILED, [this](base::Event&) { showSourceFailure(); });
    // The source may have failed before the subscription was made, and no event would then report
    // it.
    showSourceFailure();
}

void DetailsChart::loadOnceConnected() {
    mConnected = MobileChartModule::instance().component().subscribe(chart::ChartComponent::COMPLETE,
                                                                     [this](base::Event&) { showInitialChart(); });
}

void DetailsChart::showSourceFailure() {
    const auto& failure = MobileChartModule::instance().component().failure();
    // Without a connected session the failure is not shown, and the container keeps its loading
    // state.
    if (connectedSession() && !failure.empty()) showLoadingError(failure);
}

void DetailsChart::showLoadingError(std::string text) {
    // `mConnected` is set only while a connection is awaited, so a late failure cannot cover a
    // chart that is already loading or shown.
    if (mController && mConnected) mContainer->displayLoadingError(std::move(text));
}

void DetailsChart::setUpForRow() {
    const auto& row = *mPage.row();
    const auto formatter = std::make_shared<VertRuleLabelFormatter>(
        row.ratePrecision(), row.getNumber("pipFraction"), mPage.environment()->rateFormatter());
    // The offer may be missing; the template is then formatted from 9.99999 with the row's own
    // precision.
    const auto prices = offer();
    control().setHorzTagFormatter(formatter);
    control().setHorzTagTemplate(formatter->format(prices ? prices->getNumber("buy") : 9.99999));
}

void DetailsChart::showInitialChart() {
    // Both waits end here, so a later reconnection does not come back to this method by itself.
    mConnected.end();
    mSourceFailed.end();
    if (!canReuseHistory()) return loadHistory();
    base::CrashReport::log("Skip reloading chart");
    setupPriceSeries(control());
    prepareChartView();
    // Bars may have been added while the chart was not shown, so they are fetched and the view
    // moves to the newest.
    updateHistory("Chart is shown again", true);
}

bool DetailsChart::canReuseHistory() const {
    const auto& chart = control();
    // An empty `mWeekendModeAtLoad` equals no mode, so a history that never finished loading is
    // not reused. Validity is tested before the instrument and the period are dereferenced.
    return mWeekendModeAtLoad == chart.getCollectionManager()->weekendDataMode() && chart.isHistoryValid() &&
           chart.instrument()->getName() == symbol() && *chart.period() == mPeriods.period();
}

void DetailsChart::loadHistory() {
    base::CrashReport::log("Load " + mPeriods.period().barSize() + " chart of " + symbol());
    auto& chart = control();
    const auto& component = MobileChartModule::instance().component();
    const auto* serverPeriod = component.periodDataProvider()->periods().find(mPeriods.period());
    const auto instrument = component.instrDataProvider()->getByName(symbol());
    mController->releaseElements();
    // From here until `onHistoryLoaded`, `updateHistory` returns early and cannot interfere with
    // the load.
    mWeekendModeAtLoad.reset();
    // The source must know both the period and the instrument. If it lacks one, a message takes
    // the place of the chart and no load is pending.
    mLoading = serverPeriod && instrument;
    if (!mLoading) return mContainer->displayLoadingError(base::localizedText("MsgNoChart"));

    mContainer->setLoading(true);
    setupPriceSeries(chart);
    const int bars = stage::byDevice<int>({.phone = {40, 55, 40}, .tablet = {75, 55, 75}});
    // With 40 visible bars the depth is 80 plus the preload gap, so about one more screen of
    // history is ready for scrolling back.
    const int depth = 2 * bars + chart::ChartControl::PRELOAD_GAP;
    chart.settings().defaultHistoryDepth = depth;
    chart.getCollectionManager()->clear();
    chart.loadHistory(instrument, *serverPeriod, mController->priceType(), {}, {}, bars, depth);
    chart.setViewLock(true);
}

void DetailsChart::updateHistory(std::string_view reason, bool scrollToEnd) {
    // An update extends a loaded history, so it needs a chart, a finished load and a connection.
    // Calls that come too early are dropped, not queued.
    if (!mController || !mWeekendModeAtLoad || !connectedSession()) return;
    base::CrashReport::log(std::string(reason) + ", update price history");
    // A wish to scroll that is still pending survives a later update without one. It is set before
    // `update`, so that the answer finds it.
    mScrollToNewData |= scrollToEnd;
    mUpdater->update();
}

void DetailsChart::onQuotesMissed() {
    // A loaded history only needs its gaps filled, which keeps the bars on the chart.
    if (mWeekendModeAtLoad) return updateHistory("Quotes may be missing");
    if (mLoading && !control().getCollectionManager()->isLoading()) loadHistory();  // the first load was cut off
}

void DetailsChart::onHistoryLoaded() {
    // LOADED also follows updates, and those must not set up the chart again.
    if (std::exchange(mLoading, false)) {
        base::CrashReport::log("Price history is loaded");
        mWeekendModeAtLoad = control().getCollectionManager()->weekendDataMode();
        prepareChartView();
    }
    // The flag is cleared even when scrolling is locked, because the exchange comes first in the
    // condition.
    if (std::exchange(mScrollToNewData, false) && !mScrollLock) control().scrollToEnd();
}

void DetailsChart::prepareChartView() {
    control().enableChart(true);
    mContainer->setLoading(false);
    // The elements come before the trading lines, and `loadHistory` releases them again before the
    // next load.
    mController->setupElements();
    control().pruneAreas();
    showTradingLines();
    control().setAutoScaleVertically(Options::getBoolean(OptionId::ChartAutoScale));
}

// ---- the lines of orders and positions

void DetailsChart::showTradingLines() {
    // The lines outlast a change of period; they are made anew only after `removeTradingLines`.
    if (mTradingLines) return;
    // The page is asked whenever a line needs to know, so the answer is not fixed when the lines
    // are made.
    const auto canChange = [this](bool isStop) { return mPage.canChangeStopLimit(isStop); };
    mTradingLines = createTradingLines(mPage.row(), control(), viewConfig(), viewFactory(), canChange);
    if (!mTradingLines) return;
    // `mLevelsShown` changes only if there are important levels, so a page that opens without them
    // still fits the view once when the first appear.
    mTradingLines->initialize();
    // Without autoscale, the lines are only brought into view when the page opens.
    if (!mTradingLines->importantLevels().empty() && !std::exchange(mLevelsShown, true))
        control().getPriceArea()->fitVertically();
}

void DetailsChart::removeTradingLines() {
    // The member is emptied before `finalize` runs, so `showTradingLines` can create new lines
    // right afterwards. Without lines this does nothing.
    if (const auto lines = std::move(mTradingLines)) lines->finalize();
}

}  // namespace mobile

#include "mobile/details/DetailsChart.h"

#include <algorithm>
#include "base/LocalizedText.h"

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "base/ResourceManager.h"
#include "base/StringUtils.h"
#include "base/ports/Loop.h"
#include "chart/host/ChartHistoryEvent.h"
#include "chart/series/SeriesLooks.h"
#include "config/options/OptionChangeEvent.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/chart/menu/ChartMenuViewController.h"
#include "mobile/chart/screen/ChartContainer.h"
#include "mobile/chart/screen/ChartContainerEvent.h"
#include "mobile/chart/screen/ChartPeriods.h"
#include "mobile/chart/screen/ChartViewController.h"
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
#include "stage/controls/ButtonBar.h"
#include "stage/styles/ByDevice.h"
#include "ui/format/DateViewFormatter.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

using config::OptionId;
using config::Options;

namespace {

constexpr int slowPriceRefresh = 10000;  // milliseconds; quotes that are this rare do not make a true bar
constexpr std::chrono::milliseconds updateAfterActivation{1000};

// Shared by all details pages while the application runs.
struct DetailsChartSize {
    bool expanded = false, maximized = false;
};

net::ITradingSession* connectedSession() {
    auto* session = TradingApplication::instance().session().get();
    return session && session->tradingChannelStatus() == net::TransportStatus::Initialized ? session : nullptr;
}

template <class Series>
std::shared_ptr<Series> candleSeries() {
    auto series = std::make_shared<Series>();
    series->ascendingColor = Options::getUint(OptionId::ChartAscColor);
    series->descendingColor = Options::getUint(OptionId::ChartDescColor);
    return series;
}

void setupPriceSeries(chart::ChartControl& control) {
    const auto kind = chart::displayKindFromCode(Options::getInt(OptionId::ChartMode));
    if (kind == chart::DisplayKind::CandleBar) {
        control.setPriceSeries(candleSeries<chart::CandleBarChartSeries>());
        control.setChartMode(chart::ChartMode::BAR);
    } else if (kind == chart::DisplayKind::OHLCLine) {
        auto line = std::make_shared<chart::OHLCLineChartSeries>();
        line->closeColor = Options::getUint(OptionId::ChartLinesCloseColor);
        line->showHigh = line->showLow = false;
        control.setPriceSeries(line);
        control.setChartMode(chart::ChartMode::LINE);
    } else {
        control.setPriceSeries(candleSeries<chart::CandleChartSeries>());
        control.setChartMode(chart::ChartMode::CANDLE);
    }
}

base::ItemRef periodBarItem(std::string label, std::string_view barSize) {
    return std::make_shared<base::Record>(
        base::Record{{"label", std::move(label)}, {"barSize", std::string(barSize)}});
}

std::optional<prices::Period> periodOfItem(const base::ItemRef& item) {
    return item ? prices::Period::fromBarSize(item->get("barSize").toText()) : std::nullopt;
}

}  // namespace

DetailsChart::DetailsChart(RowDetailsViewController& page) : mPage(page) {}

DetailsChart::~DetailsChart() = default;

chart::ChartControl* DetailsChart::control() const {
    return mController && mController->isAttached() ? &mController->control() : nullptr;
}

std::string DetailsChart::symbol() const { return mPage.row()->get("currency").toText(); }

// ---- life cycle

void DetailsChart::initialize() {
    mContainer = mPage.detailsView().takeChartContainer();
    mContainer->setLoading(true);
    buildPeriodsBar();
    mSubscriptions += mContainer->customizeButton->subscribe(stage::click, [this](base::Event&) { openMenu(); });
    mSubscriptions += Options::addOptionChangedListener([this](auto& event) { onOptionChanged(event.optionId()); });
    if (mPage.isActive()) start();
}

void DetailsChart::loadSettings() {
    auto& view = mPage.detailsView();
    auto& size = base::Context::current().get<DetailsChartSize>();
    view.setChartExpanded(size.expanded);
    view.setChartMaximized(size.maximized);
    for (const auto type : {ChartContainerEvent::CHART_MAXIMIZE, ChartContainerEvent::CHART_RESTORE,
                            ChartContainerEvent::CHART_EXPAND_TOP, ChartContainerEvent::CHART_COLLAPSE_TOP}) {
        mSubscriptions += view.subscribe(
            type, [&view, &size](base::Event&) { size = {view.isChartExpanded(), view.isChartMaximized()}; });
    }
    mSubscriptions += view.subscribe(ChartContainerEvent::CHART_TOGGLE_MAXIMIZED,
                                     [&view](base::Event&) { view.setChartMaximized(!view.isChartMaximized()); });
}

void DetailsChart::start() {
    if (mController || !mContainer || !mPage.row() || !mPage.detailsView().hasChartControl()) return;
    mContainer->createChartControl();
    mContainer->validateNow();
    auto& chart = *mContainer->chartControl();
    mController = std::make_shared<ChartViewController>(mPage.viewId(), mContainer);
    mController->setPriceType(mPriceType);
    mController->initialize();
    listenToChart(chart);
    mSubscriptions += chart.subscribe(ChartContainer::CHART_ATTACH, [this](base::Event&) { removeTradingLines(); });
    if (const auto& converter = TradingApplication::instance().viewConfig().dateConverter)
        chart.setDateConverter(converter);
    showRow();
    executePendingCommand();
}

void DetailsChart::activate() {
    if (!mContainer) return;
    mUpdateTimer =
        TradingApplication::instance().ports().loop.after(updateAfterActivation, [this] { updateHistory(true); });
}

void DetailsChart::finalize() {
    mSubscriptions.clear();
    mConnected.end();
    mUpdateTimer.end();
    mScrollLock = true;
    removeTradingLines();
    if (std::exchange(mLoading, false) && control()) control()->cancelLoading();
    if (const auto controller = std::exchange(mController, nullptr)) {
        mPriceType = controller->priceType();
        controller->finalize();
    }
    mContainer.reset();
}

// ---- the period bar

void DetailsChart::buildPeriodsBar() {
    const auto stored = Options::getString(OptionId::ChartPeriods);
    const auto enabled = base::StringUtils::split(stored, ',');
    const auto isEnabled = [&](std::string_view size) { return std::ranges::find(enabled, size) != enabled.end(); };
    std::vector<base::ItemRef> items;
    for (const auto& period : chartPeriods) {
        if (isEnabled(period.barSize))
            items.push_back(periodBarItem(base::localizedText(period.buttonTextId), period.barSize));
    }
    if (!items.empty() && !isEnabled(defaultChartPeriod().barSize()))
        setDefaultChartPeriod(*periodOfItem(items.front()));

    auto& bar = *mContainer->periodsBar;
    if (TradingApplication::instance().viewFactory().has(Screen::chartPeriods)) {
        items.push_back(periodBarItem({}, {}));
        items.back()->set("icon", "ICONPERIODS");
    }
    bar.setDataProvider(std::make_shared<base::ObservableList>(std::move(items)));
    selectPeriodButton();
    mSubscriptions += bar.subscribe(stage::change, [this](base::Event&) { onPeriodButton(); });
}

void DetailsChart::selectPeriodButton() {
    auto& bar = *mContainer->periodsBar;
    for (const auto& item : bar.dataProvider()->items()) {
        if (periodOfItem(item) == defaultChartPeriod()) bar.setSelectedItem(item);
    }
}

void DetailsChart::onPeriodButton() {
    if (!control()) return;
    if (const auto period = periodOfItem(mContainer->periodsBar->selectedItem())) {
        setDefaultChartPeriod(*period);
        mController->saveElements();
        loadHistory(*control(), *period);
    } else {
        selectPeriodButton();
        TradingApplication::instance().viewFactory().make(Screen::chartPeriods);
    }
}

// ---- the history

void DetailsChart::listenToChart(chart::ChartControl& chart) {
    using chart::ChartHistoryEvent;
    mSubscriptions += chart.subscribe(ChartHistoryEvent::LOADED, [this](base::Event&) { onHistoryLoaded(); });
    mSubscriptions += chart.subscribe(ChartHistoryEvent::FAILED, [this](ChartHistoryEvent& event) {
        if (!control()) return;
        const auto text = event.Tag.toText();
        base::CrashReport::log("Failed to load price history: " + text);
        // After a failed update the bars on the chart are still true.
        if (mLoading) mContainer->displayLoadingError(text);
    });
    mSubscriptions += chart.subscribe(ChartHistoryEvent::NEW_PERIOD, [this](base::Event&) {
        const auto* session = connectedSession();
        if (session && session->priceRefreshRate() >= slowPriceRefresh) updateHistory(false);
    });
}

void DetailsChart::leaveRow() {
    removeTradingLines();
    if (control()) mController->saveElements();
}

void DetailsChart::showRow() {
    if (!control()) return;
    setUpForRow(*control());
    auto& component = MobileChartModule::instance().component();
    if (component.isConnected()) return showInitialChart();
    mContainer->setLoading(true);
    mConnected = component.subscribe(chart::ChartComponent::COMPLETE, [this, &component](base::Event&) {
        if (component.isConnected()) showInitialChart();
    });
}

void DetailsChart::setUpForRow(chart::ChartControl& chart) {
    const auto& row = *mPage.row();
    const auto formatter = std::make_shared<VertRuleLabelFormatter>(
        row.ratePrecision(), row.getNumber("pipFraction"), mPage.environment()->rateFormatter());
    const auto offer = row.table().dataModel().offers()->findRow("currency", symbol());
    chart.setHorzTagFormatter(formatter);
    chart.setHorzTagTemplate(formatter->format(offer ? offer->getNumber("buy") : 9.99999));
}

void DetailsChart::showInitialChart() {
    mConnected.end();
    auto* chart = control();
    if (!chart || !chart->getPriceArea()) return;
    const auto period = defaultChartPeriod();
    selectPeriodButton();
    if (!canReuseHistory(*chart, period)) return loadHistory(*chart, period);

    base::CrashReport::log("Skip reloading chart");
    chart->setPriceType(mController->priceType());
    setupPriceSeries(*chart);
    chart->rebuildSeries();
    prepareChartView(*chart);
    updateHistory(true);
}

bool DetailsChart::canReuseHistory(const chart::ChartControl& chart, const prices::Period& period) const {
    return !mLoading && chart.instrument() && chart.instrument()->getName() == symbol() && chart.isHistoryValid() &&
           chart.period() && *chart.period() == period &&
           mWeekendModeAtLoad == chart.getCollectionManager()->weekendDataMode();
}

void DetailsChart::loadHistory(chart::ChartControl& chart, const prices::Period& period) {
    base::CrashReport::log("Load " + period.barSize() + " chart of " + symbol());
    const auto& component = MobileChartModule::instance().component();
    const auto* periods = component.periodDataProvider();
    const auto* instruments = component.instrDataProvider();
    const auto* serverPeriod = periods ? periods->periods().find(period) : nullptr;
    const auto instrument = instruments ? instruments->getByName(symbol()) : nullptr;
    mLoading = true;
    chart.getCollectionManager()->clear();
    if (!serverPeriod || !instrument) return mContainer->displayLoadingError(base::localizedText("MsgNoChart"));

    mContainer->setLoading(true);
    setupPriceSeries(chart);
    const int bars = stage::byDevice<int>({40, 75, 55, 40, 75});
    const int depth = 2 * bars + chart::ChartControl::PRELOAD_GAP;
    chart.settings().defaultHistoryDepth = depth;
    mWeekendModeAtLoad = chart.getCollectionManager()->weekendDataMode();
    chart.loadHistory(instrument, *serverPeriod, mController->priceType(), {}, {}, bars, depth);
    chart.setViewLock(true);
}

void DetailsChart::updateHistory(bool scrollToEnd) {
    if (!control() || mLoading || !connectedSession()) return;
    mScrollToNewData |= scrollToEnd;
    control()->update();
}

void DetailsChart::onHistoryLoaded() {
    auto* chart = control();
    if (!chart) return;
    if (std::exchange(mLoading, false)) {
        base::CrashReport::log("Price history is loaded");
        prepareChartView(*chart);
    }
    if (std::exchange(mScrollToNewData, false) && !mScrollLock) chart->scrollToEnd();
}

void DetailsChart::prepareChartView(chart::ChartControl& chart) {
    chart.enableChart(true);
    mContainer->setLoading(false);
    mController->setupElements();
    showTradingLines(chart);
    chart.pruneAreas();
    chart.setAutoScaleVertically(Options::getBoolean(OptionId::ChartAutoScale));
}

void DetailsChart::onOptionChanged(std::string_view option) {
    auto* chart = control();
    if (!chart) return;
    if (option == OptionId::ChartAutoScale) chart->setAutoScaleVertically(Options::getBoolean(option));
    if (option != OptionId::ChartMode) return;
    setupPriceSeries(*chart);
    chart->rebuildSeries();
}

// ---- the lines of orders and positions

void DetailsChart::showTradingLines(chart::ChartControl& chart) {
    if (mTradingLines) return;
    mTradingLines = createTradingLines(mPage.row(), chart, TradingApplication::instance().viewConfig());
    if (!mTradingLines) return;
    mTradingLines->initialize();
    if (!std::exchange(mLevelsShown, true)) showImportantLevels(chart);
}

// The price range only grows, and leaves one pip of room around the levels.
void DetailsChart::showImportantLevels(chart::ChartControl& chart) {
    const auto levels = mTradingLines->importantLevels();
    if (levels.empty()) return;
    chart.validateNow();
    auto scale = chart.getPriceArea()->saveScale();
    if (!scale) return;
    const auto offer = mPage.row()->table().dataModel().offers()->findRow("currency", symbol());
    const double pip = offer ? offer->getNumber("pip") : 0;
    const auto [lowest, highest] = std::ranges::minmax(levels);
    if (scale->minValue <= lowest - pip && scale->maxValue >= highest + pip) return;
    scale->minValue = std::min(scale->minValue, lowest - pip);
    scale->maxValue = std::max(scale->maxValue, highest + pip);
    chart.getPriceArea()->applyScale(*scale);
}

void DetailsChart::removeTradingLines() {
    if (const auto lines = std::move(mTradingLines)) lines->finalize();
}

// ---- the menu

void DetailsChart::openMenu() {
    if (!control() || !control()->instrument() || !mPage.isActive()) return;
    const auto state = control()->getState();  // saving resets it
    mController->saveElements();
    const auto config = mController->elementsConfig();
    if (!config) return;
    const ChartTemplate current{
        .instrument = symbol(),
        .indicators = config->indicators,
        .elements = config->getElementsForSymbol(symbol()),
        .priceMode = mController->priceType(),
        .displayMode =
            chart::displayKindFromCode(Options::getInt(OptionId::ChartMode)).value_or(chart::DisplayKind::Candle),
        .maximized = mPage.detailsView().isChartMaximized(),
        .expanded = mPage.detailsView().isChartExpanded(),
        .autoScaleEnabled = control()->isAutoScaleVertically(),
        .colorScheme = Options::getString(OptionId::ChartColorScheme)};
    const auto menu = TradingApplication::instance().viewFactory().make(Screen::chartMenu);
    dynamic_cast<ChartMenuViewController&>(*menu).setChart(
        {current, state, config}, mLifetime.guard([this](const ChartMenuCommandProcessor& command) {
            mPendingCommand = command;
            executePendingCommand();
        }));
}

void DetailsChart::executePendingCommand() {
    if (!mPendingCommand || !control()) return;
    std::exchange(mPendingCommand, std::nullopt)->execute(*mController, [this](bool maximized) {
        base::Context::current().get<DetailsChartSize>().maximized = maximized;  // `loadSettings` may follow
        mPage.detailsView().setChartMaximized(maximized);
    });
}

}  // namespace mobile

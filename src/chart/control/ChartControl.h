// The chart that a screen shows: a stack of areas over one price history, with its indicators and drawings.
//
// A host gets it from `ChartControlModule::createControl` and then
//   1. changes `settings()` and sets the collection manager;
//   2. adds it to the display, which creates the price area;
//   3. sets the date converter, the formatters and the chart mode, and calls `loadHistory`;
//   4. on "historyLoaded" calls `enableChart(true)` and adds drawings and indicators.
//
// It raises `ChartHistoryEvent`s, the area events of `ChartDisplayEvent`, and `EVENT_ZOOMED`.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "base/Subscriptions.h"
#include "chart/area/ListenerList.h"
#include "chart/control/ChartArea.h"
#include "chart/control/ChartVDividerBox.h"
#include "chart/control/IStateHolder.h"
#include "chart/control/IndicatorPlacer.h"
#include "chart/control/MainHistory.h"
#include "chart/control/OverlayAreas.h"
#include "chart/control/PriceOverlayRegistry.h"
#include "chart/control/VolumeAreas.h"
#include "chart/elements/IElementChart.h"
#include "chart/elements/manager/ChartElementsManager.h"
#include "chart/frames/IScaleListener.h"
#include "chart/host/ChartDisplayEvent.h"
#include "chart/host/ITradingApplication.h"
#include "chart/options/ChartViewSettings.h"
#include "chart/series/ChartMode.h"
#include "model/access/Feature.h"
#include "model/access/FeatureStatus.h"

namespace model {
class Row;
}

namespace chart {

class ChartComponent;
class TextOutputPainter;

class ChartControl final : public stage::Component, public IElementChart, public IStateHolder {
public:
    static constexpr int PRELOAD_GAP = 50;  // older bars are loaded when fewer lie to the left of the view
    static constexpr int INITIAL_HISTORY_SIZE = 100;
    static constexpr base::EventType<base::Event> EVENT_ZOOMED{"ChartZoomed"};  // at every change of a converter

    using Date = MainHistory::Date;
    using LabelFactory = std::shared_ptr<const IRuleLabelFactory>;
    using TextPainterFactory = std::function<std::unique_ptr<TextOutputPainter>()>;

    ChartControl();
    ~ChartControl() override;
    void finalize();  // removes the history and all areas; the control is not used again
    bool isFinalized() const { return mFinalized; }

    // ---- What it works with
    ChartViewSettings& settings() { return mSettings; }
    ChartElementsManager& elementsManager() override { return mElementsManager; }
    ChartElementControlContainer& getControlElementsContainer() const { return mElementsManager.controlSurface(); }
    stage::Component& controlComponent() override { return *this; }
    ChartComponent* component() const { return mComponent.lock().get(); }
    void setComponent(const std::shared_ptr<ChartComponent>& component) { mComponent = component; }
    const std::shared_ptr<ITradingApplication>& hostApplication() const { return mHostApplication; }
    void setHostApplication(std::shared_ptr<ITradingApplication> host) { mHostApplication = std::move(host); }
    const std::shared_ptr<prices::CollectionManager>& getCollectionManager() const {
        return mMainHistory.manager();
    }
    void setCollectionManager(std::shared_ptr<prices::CollectionManager> manager);
    std::shared_ptr<indicators::IBrelixHost> brelixHost() override;  // a BrelixHost unless another was set
    void setBrelixHost(std::shared_ptr<indicators::IBrelixHost> host) { mBrelixHost = std::move(host); }
    // For the row's account and instrument, else for the chart's instrument. Hidden without a data model.
    model::FeatureStatus checkFeature(model::Feature feature, const model::Row* row = nullptr) const;
    bool hasOldPrices() const override;

    // ---- Texts and tags of the axes
    void setDateConverter(ChartArea::DateConverter converter);  // also for the periods of the whole process
    const HScrollableRule::Formatter& horzRuleFormatter() const { return mHorzRuleFormatter; }  // of new areas
    void setHorzRuleFormatter(HScrollableRule::Formatter formatter) { mHorzRuleFormatter = std::move(formatter); }
    const VScrollableRule::Formatter& vertRuleFormatter() const { return mVertRuleFormatter; }
    void setVertRuleFormatter(VScrollableRule::Formatter formatter);
    const VScrollableRule::Formatter& horzTagFormatter() const { return mHorzTagFormatter; }  // of price tags
    void setHorzTagFormatter(VScrollableRule::Formatter formatter);
    const std::string& horzTagTemplate() const { return mHorzTagTemplate; }  // sets the width of the price axes
    void setHorzTagTemplate(std::string sample);
    // The bars of all areas stay aligned, because their price axes are equally wide.
    int widestPriceLabel() const;
    void resizePriceAxes();
    const LabelFactory& horzRuleLabelFactory() const { return mHorzRuleLabelFactory; }
    void setHorzRuleLabelFactory(LabelFactory factory);
    const LabelFactory& vertRuleLabelFactory() const { return mVertRuleLabelFactory; }
    void setVertRuleLabelFactory(LabelFactory factory);
    std::shared_ptr<ITagFactory> marketPriceTagFactory() const override { return mMarketPriceTagFactory; }
    void setMarketPriceTagFactory(std::shared_ptr<ITagFactory> factory) {
        mMarketPriceTagFactory = std::move(factory);
    }
    void setTextOutputPainterFactory(TextPainterFactory factory) { mTextPainterFactory = std::move(factory); }
    std::unique_ptr<TextOutputPainter> createTextOutputPainter() const;

    // ---- The history. Without a collection manager nothing is loaded.
    // The range is the number of bars to show at first, the depth the most bars to load. Dates are UTC.
    void loadHistory(prices::InstrumentRef instrument, prices::ServerSupportedPeriod period,
                     prices::PriceType priceType, Date from = {}, Date to = {}, int initialPeriodRange = 0,
                     int depth = 0);
    void displaySeries(const ChartSeriesCollection& series, bool keepScale = true);  // instead of loading
    void reload();
    void cancelLoading() { mMainHistory.cancelLoading(); }  // removes a history that is loading or has failed
    void removeHistory() { mMainHistory.remove(); }
    void update() { mMainHistory.update(); }  // asks the server for the last bar again
    void extendHistory() { mMainHistory.extend(); }
    void extendHistoryLater();  // for a paint, into which no answer may come
    void postloadHistory() { mMainHistory.postload(); }
    void updateHistory() { mMainHistory.updateTail(); }
    void onNewPeriod();
    prices::HistoryRef getHistory() const override { return mMainHistory.history(); }
    const prices::InstrumentRef& instrument() const { return mMainHistory.instrument(); }
    const std::optional<prices::ServerSupportedPeriod>& period() const { return mMainHistory.period(); }
    prices::PriceType getPriceType() const { return mMainHistory.priceType(); }
    void setPriceType(prices::PriceType type) { mMainHistory.setPriceType(type); }  // bars ignore BOTH
    bool isLoading() const { return mMainHistory.isLoading(); }
    bool isHistoryValid() const { return mMainHistory.isValid(); }

    // ---- Series
    ChartMode getChartMode() const { return mChartMode; }
    void setChartMode(ChartMode mode);
    const std::shared_ptr<const ChartSeries>& priceSeries() const { return mPriceSeries; }
    // A model for the price series. It counts from the next history, chart mode or `rebuildSeries` on.
    void setPriceSeries(std::shared_ptr<const ChartSeries> series) { mPriceSeries = std::move(series); }
    void rebuildSeries();

    // ---- Areas. One that is removed stays in memory until the next frame.
    ChartArea* getPriceArea() const override { return mPriceArea; }  // null before the first display
    std::vector<ChartArea*> getAreas() const { return mStack->chartAreas(); }
    base::Rect getPriceAreaBounds() const;  // of its canvas
    ChartArea& addArea(ChartAreaType type, bool isPriceArea = false, double weight = 0);
    void removeArea(ChartArea& area);
    void pruneAreas() override;  // hides the areas that have nothing to show, and shows the others
    void setAreasHeight(std::vector<double> percents) override;
    double calcAreaPercentHeight(const IElementArea& area) const override;
    void enableChart(bool enabled) { mStack->setVisible(enabled); }
    void invalidate();
    void updateLabel(bool repaint = true);  // rebuilds all legends

    // ---- Indicators and drawings
    void addIndicator(std::shared_ptr<IndicatorElement> element, IElementArea* area, bool newArea = false,
                      bool useArea = false, double weight = 0) override;
    std::shared_ptr<IndicatorElement> recreateIndicator(const IndicatorElement& element, IElementArea* area,
                                                        prices::HistoryRef source = {},
                                                        const prices::Instrument* instrument = nullptr,
                                                        bool useArea = false) override;
    void updateIndicatorsOutput();
    void removeAll();  // every element of a kind that the trader sees
    void activate(bool active);
    void onShowChartElements() override {}

    // ---- Price overlays
    OverlayAreas& overlayAreas() { return mOverlayAreas; }
    PriceOverlayRegistry& overlayRegistry() { return mOverlayRegistry; }
    std::shared_ptr<const IPeriodConverter> overlayPeriodConverter(
        const prices::Instrument& instrument) const override;

    // ---- Volume
    bool isVolumeSupported() const;
    bool isVolumeVisible() const;
    bool isInstrVolumeVisible(std::string_view instrument) const;
    ChartArea* showVolume(std::string_view instrument, bool shown) { return mVolumeAreas.show(instrument, shown); }
    void destroyVolume(std::string_view instrument) { mVolumeAreas.destroy(instrument); }

    // ---- The view
    void zoomIn();
    void zoomOut();
    void zoomCustom(int bars);
    int visiblePeriods() const { return mPriceArea ? mPriceArea->visiblePeriods() : 0; }
    bool isZoomInAvailable() const;
    void fitVertically();
    void fitHorizontally(bool fitVertically = true, bool toEnd = false);
    void fitFull();
    bool isAutoScaleVertically() const;
    void setAutoScaleVertically(bool autoscale);
    void autoscaleVertically();  // each area inverts its own flag
    void scrollToEnd();
    void scrollBy(int bars);                       // positive moves toward newer bars
    bool isViewLock() const { return mLockView; }  // a new bar does not scroll the view
    void setViewLock(bool locked) { mLockView = locked; }
    void lockView() { mLockView = !mLockView; }
    void addScaleListener(IScaleListener* listener) { mScaleListeners.add(listener); }
    void removeScaleListener(IScaleListener* listener) { mScaleListeners.remove(listener); }
    // A picture of the chart with its current size and settings, to be shared. Empty while it shows nothing.
    base::Image drawToBitmap();

    // ---- Interaction
    ChartState getState() const override { return mState; }
    void setState(ChartState state);
    bool takesFocus() const override { return true; }

protected:
    void createChildren() override { createPriceArea(); }
    void updateDisplayList(double width, double height) override;
    // A change of a style elsewhere never walks the chart's tree.
    void regenerateStyleCache(bool) override {}
    void notifyStyleChangeInChildren(std::string_view, bool) override {}

private:
    friend class IndicatorPlacer;
    friend class MainHistory;
    friend class OverlayAreas;
    friend class VolumeAreas;
    std::shared_ptr<model::Row> offer() const;  // of the chart's instrument; null without a data model

    IndicatorPlacer& indicatorPlacer() { return mIndicatorPlacer; }
    void listenToCanvases();
    void listenToElements();
    void createPriceArea();
    void setAreaHidden(ChartArea& area, bool hidden);
    void raiseAreaEvent(ChartDisplayEvent::Type type, ChartArea* area);
    ChartArea::SeriesRef createSeries(ChartAreaType type, const prices::HistoryRef& history) const;
    void addPriceSeries(ChartSeriesCollection& series) const;
    void attachSeries(ChartArea& area, const prices::HistoryRef& history, bool showHistory);
    void rebindAreas();
    void onHistoryAssigned();
    void onAreaEmpty(ChartArea& area);
    void onMouseWheel(stage::PointerEvent& event);

    std::weak_ptr<ChartComponent> mComponent;
    std::shared_ptr<ITradingApplication> mHostApplication;
    std::shared_ptr<indicators::IBrelixHost> mBrelixHost;
    ChartViewSettings mSettings;

    ChartArea::DateConverter mDateConverter;
    HScrollableRule::Formatter mHorzRuleFormatter;
    VScrollableRule::Formatter mVertRuleFormatter, mHorzTagFormatter;
    std::string mHorzTagTemplate = "9.99999";
    LabelFactory mHorzRuleLabelFactory, mVertRuleLabelFactory;
    std::shared_ptr<ITagFactory> mMarketPriceTagFactory;
    TextPainterFactory mTextPainterFactory;

    ChartMode mChartMode = ChartMode::CANDLE;
    std::shared_ptr<const ChartSeries> mPriceSeries;
    ChartState mState = ChartState::DEFAULT;
    bool mAutoScaleVertically = true;  // while there is no price area
    bool mLockView = false, mFinalized = false;

    ChartElementsManager mElementsManager;
    std::shared_ptr<ChartVDividerBox> mStack = stage::make<ChartVDividerBox>();
    ChartArea* mPriceArea = nullptr;
    std::vector<std::shared_ptr<ChartArea>> mRemovedAreas;
    MainHistory mMainHistory{*this};
    IndicatorPlacer mIndicatorPlacer{*this};
    VolumeAreas mVolumeAreas{*this};
    OverlayAreas mOverlayAreas{*this};
    PriceOverlayRegistry mOverlayRegistry{*this, MainHistory::MAX_LOADED_HISTORY_SIZE,
                                          MainHistory::MAX_EMPTY_LOAD_ATTEMPTS};

    ListenerList<IScaleListener> mScaleListeners;
    base::Subscription mFrameScaled;
    base::Subscriptions mSubscriptions;
};

}  // namespace chart

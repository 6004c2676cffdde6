// The drawing surface of one area. From the bottom up: background, grid, background elements, series and indicator
// outputs, other elements, cross cursor, trading elements, legend.
//
// It paints in two ways. The full paint is its display update, so any number of requests lead to one paint in the
// next frame. A tick within the newest bar repaints only the tail at once. After it the canvas must look as after a
// full paint, so whatever a tick changes elsewhere needs a full paint, as does every new bar.
#pragma once

#include <algorithm>
#include <memory>
#include <optional>
#include <vector>

#include "base/Subscriptions.h"
#include "chart/area/ChartLegend.h"
#include "chart/axis/IRuleCanvas.h"
#include "chart/control/CanvasInput.h"
#include "chart/control/CanvasMenu.h"
#include "chart/control/PriceLines.h"
#include "chart/control/SeriesLayer.h"
#include "chart/elements/ChartElementContainer.h"
#include "chart/elements/IElementCanvas.h"
#include "chart/frames/GridManager.h"
#include "chart/overlay/OverlayConverterRegistry.h"
#include "stage/Component.h"

namespace indicators {
class IIndicatorInstance;
class IndicatorOutputGroupCandle;
}  // namespace indicators

namespace chart {

class ChartArea;
class ChartControl;
class ChartElement;
class ChartElementsManager;
class ChartSeriesCollection;
class CrossCursor;
class Grid;
class IRule;
class PriceOverlayElement;

class ChartCanvas final : public stage::Component, public IRuleCanvas, public IElementCanvas {
public:
    static constexpr base::Colour DEFAULT_BACKGROUND_COLOR = 0xFAFAFF;
    static constexpr double DEFAULT_TOOLTIP_LOCATION_Y = 17;

    explicit ChartCanvas(ChartArea& area);
    ~ChartCanvas() override;
    void beforeRemove();  // after it the canvas neither paints nor takes input

    ChartArea& area() const { return mArea; }
    ChartControl* control() const;  // null once the area has been removed
    ChartElementsManager& elementsManager() const;
    void selectElement(std::shared_ptr<ChartElement> element);

    // ---- Series and frames
    // The canvas paints nothing from then on until it is set ready.
    void setSeries(std::shared_ptr<ChartSeriesCollection> series, bool showHistory, std::shared_ptr<XFrame> xframe,
                   std::shared_ptr<YFrame> yframe);
    void updateSeries(std::shared_ptr<ChartSeriesCollection> series) { mSeries = std::move(series); }
    std::shared_ptr<prices::IHistory> history() const override;
    GridManager* converter() const override { return mConverter.get(); }  // replaced with each `setSeries`
    const OverlayConverterRegistry* overlayConverterRegistry() const {
        return mConverterRegistry.get();
    }  // likewise
    const IConverter* overlayConverter(const prices::Instrument& instrument) const override;
    int rateDigits() const { return mConverter ? mConverter->rateDigits() : -1; }
    bool isReady() const override { return mReady; }
    void setReady(bool ready);
    bool canShowHistory() const override { return mShowHistory; }
    void setCanShowHistory(bool show) { mShowHistory = show; }
    void zoomCustom(int bars);  // before the first paint it is kept for that paint

    // An indicator that draws candles of the area's instrument hides the price series.
    static std::shared_ptr<indicators::IndicatorOutputGroupCandle> candleGroupOf(
        const indicators::IIndicatorInstance& instance);
    std::shared_ptr<indicators::IIndicatorInstance> candleIndicator() const;
    bool isPriceHistoryVisible() const { return mShowHistory && !candleIndicator(); }

    // ---- The history has changed
    void postloadHistory(int prependedBars);
    void postloadOverlayHistory(const PriceOverlayElement& overlay);
    void updateHistory();  // after a tick, once the indicators are up to date

    // ---- Parts
    const std::shared_ptr<ChartElementContainer>& getElementsContainer() const override { return mElements; }
    const std::shared_ptr<ChartElementContainer>& getTradeElementsContainer() const override {
        return mTradeElements;
    }
    CrossCursor* crossCursor() const { return mCrossCursor.get(); }  // null unless the settings asked for one
    bool crossCursorFixed() const;
    void setCrossCursorFixed(bool fixed) override;
    void addRule(
        std::shared_ptr<IRule> rule);  // at most once. It draws those it owns; its grid follows the others.
    void removeRule(const IRule& rule);
    PriceLines& priceLines() { return mPriceLines; }
    CanvasMenu& menu() { return mMenu; }
    bool isTradingEnabled() const { return mTradingEnabled; }
    void enableTrading(bool enabled) { mTradingEnabled = enabled; }
    void showSplash(std::optional<base::Point> point = {});  // raises "tooltip_show"; by default at the pointer
    base::Point pointer() const;                             // where the first finger was last
    bool wasPinched() const { return mInput.wasPinched(); }  // during the last press

    // ---- Legend
    void updateLabel() override;
    ChartLegend& legendLabel() const { return *mLegend; }
    base::Rect legendBounds() const;
    void alignLabel();  // at its paddings, or below the area's tool display
    void alignScreenshotLabels(stage::DisplayObject* toolDisplay);
    bool hitIndicatorLabel(const IndicatorElement& element, double x, double y) const override;
    bool hitElementLabel(std::string_view text, double x, double y) const { return mLegend->hit(text, {x, y}); }
    base::Point getTooltipWindowDefaultLocation() const;

    // ---- For the axes and the elements
    stage::Component& canvasComponent() override { return *this; }
    IElementArea& elementArea() const override;
    std::shared_ptr<const base::IDateConverter> getDateConverter() const override;
    bool isMainPriceArea() const override;
    bool showsPrices() const override;
    bool isAutoscaleVertically() const override;
    std::shared_ptr<prices::IHistory> mainHistoryOutput() const override;
    XFrame* timeFrame() const override;
    HScrollableRule* timeRule() const override;
    VScrollableRule* priceRule() const override;
    VScrollableRule* overlayPriceRule() const override;
    void invalidateArea() override;
    ChartViewSettings& viewSettings() const override;
    std::string horzTagTemplate() const override;
    int widestPriceLabel() const override;
    void onPriceLabelWidened() override;
    void invalidateChart() override;
    void fitChartVertically() override;

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;
    bool isHit(base::Point point) const override { return backgroundBox().contains(point); }

private:
    struct Background {
        base::Size size;
        base::Colour color = 0;
        std::optional<base::Colour> borderColor;
        base::Image watermark;

        friend bool operator==(const Background&, const Background&) = default;
    };

    ChartControl& owner() const;  // also after the area has been removed
    void stackLayers();
    void setFrames(std::shared_ptr<XFrame> xframe, std::shared_ptr<YFrame> yframe);
    void onConverterChange();
    void setConverterRegistered(const ChartElement& element, bool registered);
    void applyLegendLook();
    void paintBackground();
    bool prepareConverter();
    void paintRulesAndGrid();
    void paintElements(bool inBackground);
    void paintTailOfIndicators(bool inBackground);
    int tailHead() const { return std::max(mPaintedLength - 2, 0); }  // the first bar of the tail

    ChartArea& mArea;
    std::shared_ptr<ChartSeriesCollection> mSeries;
    std::shared_ptr<GridManager> mConverter;
    std::unique_ptr<OverlayConverterRegistry> mConverterRegistry;
    bool mShowHistory = false, mReady = false, mTradingEnabled = true;
    int mPaintedLength = 0;  // of the history in the last full paint
    int mPendingZoom = 0;
    Background mBackground;  // as painted

    std::shared_ptr<ChartElementContainer> mElements = stage::make<ChartElementContainer>(false);
    std::shared_ptr<ChartElementContainer> mTradeElements = stage::make<ChartElementContainer>(true);
    std::shared_ptr<ChartLegend> mLegend = stage::make<ChartLegend>();
    std::shared_ptr<CrossCursor> mCrossCursor;
    std::unique_ptr<Grid> mGrid;
    SeriesLayer mBody, mTail;
    std::vector<std::shared_ptr<IRule>> mRules;
    PriceLines mPriceLines{mArea};
    CanvasInput mInput{*this};
    CanvasMenu mMenu{*this};
    base::Subscription mConverterChange;
    base::Subscriptions mSubscriptions;
};

}  // namespace chart

// One pane of a chart: a canvas with its axes, its series and its range of values.
//
// The price area owns the window of bars and the time axis; all other areas share them, so that they scroll and
// zoom together. The area never draws prices: it changes frames and asks the canvas for a repaint.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/IDateConverter.h"
#include "base/Subscriptions.h"
#include "chart/area/AreaLayout.h"
#include "chart/axis/HScrollableRule.h"
#include "chart/axis/MainPriceRule.h"
#include "chart/control/AreaRange.h"
#include "chart/control/OverlayRules.h"
#include "chart/elements/IElementArea.h"
#include "chart/frames/ChartScale.h"
#include "chart/frames/XFrame.h"
#include "chart/frames/YFrame.h"
#include "chart/host/ChartGridEvent.h"
#include "chart/series/ChartSeriesCollection.h"
#include "prices/history/IHistory.h"

namespace chart {

class ChartCanvas;
class ChartControl;
class ElementType;
class HSeparatorRule;
class IndicatorElement;

class ChartArea final : public stage::Component, public IElementArea {
public:
    static constexpr double BORDER_OFFSET = 10;  // the inset where the style "paddingTop" is not set
    static constexpr double CANVAS_MIN_HEIGHT = 20;
    static constexpr base::Colour DEFAULT_BACKGROUND_COLOR = 0xFFFFFF;

    using SeriesRef = std::shared_ptr<ChartSeriesCollection>;
    using DateConverter = std::shared_ptr<const base::IDateConverter>;

    ChartArea(ChartControl& control, ChartAreaType type, bool isPriceArea = false);
    ~ChartArea() override;
    void finalize();  // tears the canvas down; the area counts as removed from then on

    ChartControl* chartCtrl() const { return mFinalized ? nullptr : &mControl; }
    ChartCanvas& getCanvas() const { return *mCanvas; }
    IElementChart& elementChart() const override;
    IElementCanvas& elementCanvas() const override;

    // ---- Kind and name
    ChartAreaType areaType() const override { return mAreaType; }
    bool isVolume() const;
    bool isPriceArea() const override { return mIsPriceArea; }  // also true in an overlay's own area
    void setIsPriceArea(bool isPriceArea) { mIsPriceArea = isPriceArea; }
    bool isMainPriceHistory() const;  // it is the chart's first area
    const std::string& areaName() const { return mAreaName; }
    void setAreaName(std::string name) { mAreaName = std::move(name); }
    const std::string& mainIndicatorName() const { return mMainIndicatorName; }  // the id it was created for
    void setMainIndicatorName(std::string name) { mMainIndicatorName = std::move(name); }
    // A label that a tool has added to the area. The legend is placed below it.
    const std::shared_ptr<stage::DisplayObject>& topLeftToolDisplay() const { return mTopLeftToolDisplay; }
    void setTopLeftToolDisplay(std::shared_ptr<stage::DisplayObject> display) {
        mTopLeftToolDisplay = std::move(display);
    }

    // ---- Series
    // Creates a new range of values from 0 to 100, so fit the area afterwards. The price area also creates a new
    // window of bars, which the other areas take when they are given their series.
    void setSeries(SeriesRef series, bool showHistory = true);
    void updateSeries(SeriesRef series);  // keeps frames, rules and formatters
    void updateSeriesSettings();
    const SeriesRef& series() const { return mSeries; }
    prices::HistoryRef history() const override { return mMainHistory; }
    bool showHistory() const { return mShowHistory; }
    bool showsOwnHistory() const;  // and its canvas has not been told to hide it
    std::vector<std::shared_ptr<IndicatorElement>> indicatorElements() const;
    std::vector<std::shared_ptr<PriceOverlayElement>> overlayElements() const;
    prices::HistoryRef mainHistoryOutput() const;     // what the value axis stands for
    prices::HistoryRef visibleHistoryOutput() const;  // what a tool reads open, high, low and close from
    void postloadHistory(int bars = 0);               // older bars were put in front

    // ---- Axes
    HScrollableRule* getHRule() const override { return mHRule.get(); }  // null in all but the price area
    MainPriceRule* getVRule() const override { return mVRule.get(); }
    VScrollableRule* overlayRule() const override { return mOverlayRules.overlayRule(); }
    OverlayRules& overlayRules() { return mOverlayRules; }
    const DateConverter& dateConverter() const { return mDateConverter; }
    void setDateConverter(DateConverter converter);
    // Replace the built-in formatters from their next rebuild on.
    const HScrollableRule::Formatter& horzRuleFormatter() const { return mHorzRuleFormatter; }
    void setHorzRuleFormatter(HScrollableRule::Formatter formatter) { mHorzRuleFormatter = std::move(formatter); }
    const VScrollableRule::Formatter& vertRuleFormatter() const { return mVertRuleFormatter; }
    void setVertRuleFormatter(VScrollableRule::Formatter formatter) { mVertRuleFormatter = std::move(formatter); }
    void updateVertRuleFormatter();
    void applyRuleLabelFactory();
    void recalcYFramePrecision();
    void updateMarkers();

    // ---- Visibility and size
    bool isHiddenByUser() const { return mHiddenByUser; }
    void setHiddenByUser(bool hidden);  // hiding records the height as the default height
    void recalcVisibility();
    bool hasVisibleData() const;
    std::optional<double> defaultHeight() const { return mDefaultHeight; }  // given back when it is shown again
    void setDefaultHeight(double height) { mDefaultHeight = height; }
    double minAreaHeight() const;
    void invalidate() override;

    // ---- Fitting, zooming and scrolling; these do nothing before the first series
    XFrame* xframe() const { return mXFrame.get(); }
    YFrame* yframe() const override { return mYFrame.get(); }
    AreaRange calcRange(bool includeIndicators = true) const {
        return AreaRange::of(*this, includeIndicators, {mXFrame->first(), mXFrame->last()});
    }
    void fitVertically();
    // Every fit includes these values, unless they are very far away, until the trader zooms the value axis. A new
    // history includes them again.
    void setLevelsInView(std::vector<double> levels);
    bool showsNewestValues() const;  // false if the newest bar is in view but reaches above or below the area
    void fitHorizontally(bool initial = false);  // the last hundred bars, or else all
    bool isAutoscaleVertically() const { return mAutoscaleVertically; }
    void setAutoscaleVertically(bool autoscale);
    void autoscaleVertically() { setAutoscaleVertically(!mAutoscaleVertically); }
    void zoom(int steps);  // positive zooms in, by 5 % a step
    void zoomCustom(int bars);
    int visiblePeriods() const;
    std::optional<ChartScale> saveScale() const;
    void applyScale(const ChartScale& scale);
    void onScroll(const ChartGridEvent& event);

    // ---- Orders; these do nothing without a dialogs manager
    std::string_view newOrderMarketSide() const;
    void openMarketOrderDialog();
    void openEntryOrderDialog();  // at the price under the cross cursor

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    template <class Element>
    std::vector<std::shared_ptr<Element>> elementsOfType(const ElementType& type) const;
    void createRules();
    void attachTimeRule();
    void releaseSeries();
    bool isScalable() const { return mShowHistory && isMainPriceHistory(); }
    void showHideSeparatorScale();
    void onOptionChanged(std::string_view option);
    void updateHorzRuleFormatter();
    VScrollableRule::Formatter createVertRuleFormatter(int digits) const;
    void openOrderDialog(std::string_view kind, double rate);
    double paddingTop() const { return getStyle("paddingTop").number(BORDER_OFFSET); }
    double inset() const;

    ChartControl& mControl;
    const ChartAreaType mAreaType;
    bool mIsPriceArea;
    bool mShowHistory = false, mAutoscaleVertically = false, mHiddenByUser = false, mFinalized = false;
    bool mScaledByHand = false;  // since the history was set or auto scale was switched on
    std::vector<double> mLevelsInView;
    std::string mAreaName, mMainIndicatorName;
    std::optional<double> mDefaultHeight;

    AreaLayout mLayout{*this};
    OverlayRules mOverlayRules{*this, mLayout};
    std::shared_ptr<ChartCanvas> mCanvas;
    std::shared_ptr<HScrollableRule> mHRule;
    std::shared_ptr<MainPriceRule> mVRule;
    std::shared_ptr<HSeparatorRule> mHSeparatorRule;
    std::shared_ptr<stage::DisplayObject> mTopLeftToolDisplay;

    SeriesRef mSeries;
    prices::HistoryRef mMainHistory;
    std::shared_ptr<XFrame> mXFrame;
    std::shared_ptr<YFrame> mYFrame;
    DateConverter mDateConverter;
    HScrollableRule::Formatter mHorzRuleFormatter;
    VScrollableRule::Formatter mVertRuleFormatter;
    base::Subscriptions mSubscriptions;
};

}  // namespace chart

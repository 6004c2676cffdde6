// What all axes share: background, colours and font from the options, a pool of labels, the pinned tags above
// them, and the drag that zooms the chart.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "base/Subscriptions.h"
#include "chart/axis/IRule.h"
#include "chart/axis/IRuleCanvas.h"
#include "chart/axis/ScaleDealer.h"
#include "chart/labels/IRuleLabelFactory.h"
#include "chart/labels/RuleLabel.h"
#include "chart/labels/RuleMetrics.h"
#include "stage/Component.h"
#include "stage/FingerWatch.h"

namespace chart {

class Rule : public stage::Component, public IRule {
public:
    static constexpr int STRIPE_WIDTH = ruleStripeWidth;
    static constexpr std::size_t MAX_LABEL_COUNT = 50;

    // For options that are not registered.
    static constexpr std::string_view DEFAULT_FONT = "Verdana; 10; Regular";
    static constexpr base::Colour DEFAULT_BACKGROUND_COLOR = 0xFFFFFF, DEFAULT_AXIS_COLOR = 0x3399FF,
                                  DEFAULT_MARKS_COLOR = 0x8593B2;

    void draw() override {}
    IRuleCanvas* ownerCanvas() const override { return mCanvas; }
    void finalize() override;

    void addTag(std::shared_ptr<Tag> tag) override;
    void removeTag(const Tag& tag) override;
    void moveTagTop(const Tag& tag);  // but below those of higher levels
    void moveTagBottom(const Tag& tag) { moveTag(tag, 0); }
    const std::vector<std::shared_ptr<Tag>>& tags() const { return mTags; }  // lowest first

    const std::shared_ptr<const IRuleLabelFactory>& labelFactory() const { return mLabelFactory; }
    void setLabelFactory(std::shared_ptr<const IRuleLabelFactory> factory);  // replaces the labels made so far
    const std::vector<std::shared_ptr<RuleLabel>>& labels() const { return mLabels; }  // some may be hidden

protected:
    // The text colour follows the option `textColorOption`.
    Rule(IRuleCanvas& canvas, ScaleDealer::Direction direction, std::string_view textColorOption,
         base::Colour defaultTextColor);

    virtual std::shared_ptr<RuleLabel> createLabel() const = 0;
    virtual void onOptionChanged(std::string_view option);
    void updateDisplayList(double, double) override { hideCoveredLabels(); }
    bool isHit(base::Point point) const override { return backgroundBox().contains(point); }

    RuleLabel& labelAt(std::size_t index);         // grows the pool as needed
    void setVisibleLabelCount(std::size_t count);  // at most `MAX_LABEL_COUNT`
    void hideCoveredLabels();                      // a tag would leave a part of their figures showing
    RuleLabel& measureLabel();                     // never displayed

    void validateBackground(double width, double height);
    stage::Graphics& strokes() { return mStrokeLayer->graphics(); }
    void addStroke(base::Point from, base::Point to) {
        strokes().moveTo(from);
        strokes().lineTo(to);
    }
    // Calls `tick(distance, length)` for the seven ticks that divide a span into eighths.
    template <class Tick>
    static void forEachTick(double span, Tick tick) {
        for (int k = 1; k <= 7; ++k) tick(span * k / 8, k % 2 == 0 ? 5 : 3);
    }

    void setScaleRect(const base::Rect& rect) {
        mScaleRect = rect;
    }  // where a press starts a zoom; own coordinates
    bool isInScaleRect(base::Point onStage) const { return mScaleRect.contains(globalToLocal(onStage)); }
    ScaleDealer& scaleDealer() { return mScaleDealer; }

    bool showRuleUnits() const;  // the stripe with its strokes is shown
    const base::TextFormat& labelFormat() const { return mTextFormat; }
    base::Colour textColor() const { return mTextColor; }
    base::Colour axisColor() const { return mAxisColor; }
    base::Colour marksColor() const { return mMarksColor; }
    base::Colour dotColor() const { return mDotColor; }

private:
    void readColors();
    void updateLabels();
    void moveTag(const Tag& tag, std::size_t position);
    void onPress(stage::PointerEvent& press);

    IRuleCanvas* mCanvas;
    base::Subscriptions mSubscriptions;

    const std::string_view mTextColorOption;
    const base::Colour mDefaultTextColor;
    base::TextFormat mTextFormat;
    base::Colour mTextColor = 0, mBgColor = 0, mAxisColor = 0, mMarksColor = 0, mDotColor = 0;

    std::shared_ptr<stage::DisplayObject> mBackgroundLayer, mStrokeLayer, mLabelLayer, mTagLayer;
    std::optional<base::Size> mPaintedSize;  // none while the background must be painted again

    std::shared_ptr<const IRuleLabelFactory> mLabelFactory;
    std::vector<std::shared_ptr<RuleLabel>> mLabels, mFreeLabels;
    std::shared_ptr<RuleLabel> mMeasureLabel;
    std::vector<std::shared_ptr<Tag>> mTags;

    base::Rect mScaleRect;
    ScaleDealer mScaleDealer;
    stage::FingerWatch mFinger;
};

}  // namespace chart

// A price axis: a label at each price level that it is given. A drag on it zooms the price range.
//
// Raises "gridScale" after such a drag, "price_label_clicked" and "vrule_clicked" on itself.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "chart/axis/Rule.h"
#include "chart/labels/IVertRuleLabelFormatter.h"

namespace chart {

class VScrollableRule : public Rule {
public:
    using Formatter = std::shared_ptr<const IVertRuleLabelFormatter>;

    static constexpr int LABEL_GAP = ruleLabelGap;

    VScrollableRule(IRuleCanvas& canvas, int cellSize);

    void draw() override;

    const std::vector<double>& getYCoords() const { return mPrices; }  // the levels as prices, ascending
    void setYCoords(const std::vector<double>& prices) { mPrices = prices; }

    int widestLabel() const { return mWidestLabel; }         // since the formatter was set, in pixels
    bool isLeftAlignedRule() const { return mLeftAligned; }  // it is at the left edge of the canvas
    void setLeftAlignedRule(bool left) { mLeftAligned = left; }
    bool isMainRateRule() const { return !mLeftAligned; }
    bool showLabels() const { return mShowLabels; }
    void setShowLabels(bool show) { mShowLabels = show; }

    // Never null: whole numbers until one is set. Tags use the label formatter until they get their own.
    const Formatter& labelFormatter() const { return mLabelFormatter; }
    void setLabelFormatter(Formatter formatter);
    const Formatter& tagLabelFormatter() const { return mTagLabelFormatter ? mTagLabelFormatter : mLabelFormatter; }
    void setTagLabelFormatter(Formatter formatter) { mTagLabelFormatter = std::move(formatter); }

protected:
    virtual std::string formatPriceLevel(double price) const { return mLabelFormatter->format(price); }
    std::shared_ptr<RuleLabel> createLabel() const override;
    void onOptionChanged(std::string_view option) override;
    void measure() override;

    int mCellSize;  // the height of a grid cell in pixels

private:
    void drawStripe(const IConverter& converter);
    void drawLevelStrokes(double left, double y, int spacing, bool lowest);
    void placeLabels(const IConverter& converter);
    void onClick(stage::PointerEvent& click);

    std::vector<double> mPrices;
    bool mLeftAligned = false, mShowLabels = true;
    int mWidestLabel = 0;
    Formatter mLabelFormatter, mTagLabelFormatter;
};

}  // namespace chart

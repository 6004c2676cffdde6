// The time axis below the price area. It places the vertical grid lines of all areas, one cell apart and on the
// same bars while the chart scrolls, and labels them. A drag on it zooms the window of bars.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "chart/axis/Rule.h"
#include "chart/labels/IHorzRuleLabelFormatter.h"

namespace chart {

class DateRuleLabel;

class HScrollableRule final : public Rule {
public:
    using Formatter = std::shared_ptr<const IHorzRuleLabelFormatter>;

    static constexpr int TEXT_PADDING = 2;

    explicit HScrollableRule(IRuleCanvas& canvas);

    const Formatter& labelFormatter() const { return mLabelFormatter; }
    void setLabelFormatter(Formatter formatter) { mLabelFormatter = std::move(formatter); }

    void draw() override;
    void keepGridOnBars(int prependedBars) { mAnchor = mAnchor.value_or(0) + prependedBars; }
    void updateXCoords();  // the canvases of the other areas call it before they draw their grid
    // In whole pixels from left to right. The last one lies beyond the right edge.
    const std::vector<double>& getXCoords() const { return mGridCoords; }

protected:
    std::shared_ptr<RuleLabel> createLabel() const override;
    void measure() override;

private:
    DateRuleLabel& dateLabelAt(std::size_t index);
    void drawStripe(double width, int cellSize);
    void placeLabels(const IConverter& converter, double width);
    static double firstLabelLeft(DateRuleLabel& label, double lineX);
    static void addUnlessCovered(std::vector<DateRuleLabel*>& shown, DateRuleLabel& label);

    Formatter mLabelFormatter;
    std::optional<int> mAnchor;                 // a bar that has a grid line
    std::vector<double> mXCoords, mGridCoords;  // exact and rounded
};

}  // namespace chart

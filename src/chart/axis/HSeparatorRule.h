// The strip above the price area that marks where a larger unit of time begins: a new day on an hourly chart.
#pragma once

#include <memory>
#include <optional>

#include "chart/axis/MarkerLevel.h"
#include "chart/axis/Rule.h"

namespace prices {
class Period;
}

namespace chart {

class MarkersManager;

class HSeparatorRule final : public Rule {
public:
    static constexpr int TEXT_PADDING = 2;

    explicit HSeparatorRule(IRuleCanvas& canvas);
    ~HSeparatorRule() override;

    void draw() override { invalidateDisplay(); }  // it paints in its own display update
    void finalize() override;

    void updateMarkers();
    void setMarkerLevel(std::optional<MarkerLevel> level);  // none hides the markers
    void updateMarkerLevel(const prices::Period& period);   // takes the level that suits the period

protected:
    std::shared_ptr<RuleLabel> createLabel() const override;
    void onOptionChanged(std::string_view option) override;
    void createChildren() override;
    void updateDisplayList(double width, double height) override;

private:
    void updateHeight();
    void drawMarkers(const IConverter& converter);
    void drawStrokes(double x, double span);

    std::unique_ptr<MarkersManager> mMarkersManager;
    std::shared_ptr<stage::DisplayObject> mDotLayer;  // a child of the canvas
    base::Subscription mHistoryUpdate;
    bool mShowMarkers = true;
    int mBandHeight = 0;  // of the labels, above the stripe
};

}  // namespace chart

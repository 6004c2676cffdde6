// The stack of a chart's areas, the price area first. Each visible area has a weight, its percent height, and gets
// that share of the height. The price area gives and takes the height of areas that are shown, hidden or removed.
#pragma once

#include <memory>
#include <vector>

#include "stage/controls/VDividedBox.h"

namespace chart {

class ChartArea;

class ChartVDividerBox final : public stage::VDividedBox {
public:
    ChartVDividerBox();

    std::vector<ChartArea*> chartAreas() const;  // hidden ones too

    // A weight of 0 gives a price area as much as all others together, and any other area a quarter of that.
    void append(std::shared_ptr<ChartArea> area, double weight);
    void remove(ChartArea& area);
    void setHidden(ChartArea& area, bool hidden);  // an area that is shown gets its default height

    // One entry for each visible area; any other list gives them equal shares.
    void setWeights(const std::vector<double>& weights);
    // In percent, for the last areas in the stack. The others share the rest in their present proportions.
    void setNewestHeights(const std::vector<double>& percents);
    double percentHeightOf(const ChartArea& area) const;

protected:
    stage::DisplayObject* eventParent() const override;

private:
    bool isLaidOut() const { return height() > 0 && stage(); }
    std::vector<double> currentSizes() const;
    double sizeOf(const stage::Component& area) const;
};

}  // namespace chart

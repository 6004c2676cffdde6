// Puts indicators into the areas of a chart control, and creates them anew when their source has been replaced.
#pragma once

#include <memory>
#include <vector>

#include "prices/history/IHistory.h"

namespace indicators {
class IIndicatorInstance;
}

namespace chart {

class ChartArea;
class ChartControl;
class IndicatorElement;

class IndicatorPlacer {
public:
    using ElementRef = std::shared_ptr<IndicatorElement>;

    explicit IndicatorPlacer(ChartControl& control) : mControl(control) {}

    // As `addIndicator` and `recreateIndicator` of the control.
    void add(ElementRef element, ChartArea* area, bool newArea, bool useArea, double weight);
    ElementRef recreate(const IndicatorElement& element, ChartArea* area, prices::HistoryRef source,
                        const prices::Instrument* instrument, bool useArea);

    // Over the current main history. An indicator that cannot run on it is dropped, and so is an indicator area
    // that is left without one.
    void recreateAll();

private:
    using InstanceRef = std::shared_ptr<indicators::IIndicatorInstance>;
    struct Replacement {
        std::weak_ptr<indicators::IIndicatorInstance> before, after;
    };

    bool recreateInPlace(const ElementRef& element, ChartArea& area);
    void removePivotsLater();
    prices::HistoryRef findSource(const prices::IHistory& oldSource, const prices::Instrument& instrument) const;
    std::vector<InstanceRef> possibleOwners(const prices::IHistory& oldSource) const;

    ChartControl& mControl;
    std::vector<Replacement> mReplacements;  // since the last `recreateAll` began
};

}  // namespace chart

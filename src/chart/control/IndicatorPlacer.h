// Puts indicators into the areas of a chart control, and creates them anew when their source has been replaced.
#pragma once

#include <functional>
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
    void recreateAll();  // those on an overlay stay on it
    void recreateOn(const prices::Instrument& from, const prices::Instrument& to);  // after an overlay was edited

    prices::HistoryRef pricesBehind(const IndicatorElement& element) const;  // for the series of its area

private:
    using InstanceRef = std::shared_ptr<indicators::IIndicatorInstance>;
    struct Replacement {
        std::weak_ptr<indicators::IIndicatorInstance> before, after;
    };

    // The function gives the instrument on which an indicator is to run, or null to leave it as it is.
    void recreateEach(const std::function<const prices::Instrument*(const prices::Instrument& current)>& targetOf);
    bool recreateInPlace(const ElementRef& element, ChartArea& area, const prices::Instrument& target);
    void removePivotsLater();
    prices::HistoryRef findSource(const prices::IHistory& oldSource, const prices::Instrument& instrument) const;
    std::vector<InstanceRef> possibleOwners(const prices::IHistory& oldSource) const;

    ChartControl& mControl;
    std::vector<Replacement> mReplacements;  // since the last `recreateAll` began
};

}  // namespace chart

// The chart control as its elements and its indicator collection see it.
#pragma once

#include <memory>
#include <vector>

namespace indicators {
class IBrelixHost;
}
namespace prices {
class IHistory;
class Instrument;
}  // namespace prices
namespace stage {
class Component;
}

namespace chart {

class ChartElementsManager;
class IElementArea;
class IndicatorElement;
class IPeriodConverter;
class ITagFactory;

class IElementChart {
public:
    virtual ~IElementChart() = default;

    virtual stage::Component& controlComponent() = 0;
    virtual ChartElementsManager& elementsManager() = 0;
    virtual IElementArea* getPriceArea() const = 0;
    virtual std::shared_ptr<prices::IHistory> getHistory() const = 0;        // the main history, or null
    virtual bool hasOldPrices() const = 0;                                   // the latest one may be long outdated
    virtual std::shared_ptr<ITagFactory> marketPriceTagFactory() const = 0;  // null for plain tags
    virtual void onShowChartElements() = 0;

    virtual std::shared_ptr<indicators::IBrelixHost> brelixHost() = 0;
    // `area` is ignored with `newArea`. A weight of 0 gives the new area the default share of the height.
    virtual void addIndicator(std::shared_ptr<IndicatorElement> element, IElementArea* area, bool newArea = false,
                              bool useArea = false, double weight = 0) = 0;
    // Gives null if there is no source or the indicator cannot run on it.
    virtual std::shared_ptr<IndicatorElement> recreateIndicator(const IndicatorElement& element, IElementArea* area,
                                                                std::shared_ptr<prices::IHistory> source = {},
                                                                const prices::Instrument* instrument = nullptr,
                                                                bool useArea = false) = 0;
    virtual double calcAreaPercentHeight(const IElementArea& area) const = 0;
    // Of the newest areas. The others share the rest in their present proportions.
    virtual void setAreasHeight(std::vector<double> percents) = 0;
    virtual void pruneAreas() = 0;

    // From the chart's bar indexes to those of a price overlay; null for any other instrument.
    virtual std::shared_ptr<const IPeriodConverter> overlayPeriodConverter(
        const prices::Instrument& instrument) const = 0;
};

}  // namespace chart

// The canvas of a chart area as its elements see it.
#pragma once

#include <memory>

namespace base {
class IDateConverter;
}
namespace prices {
class Instrument;
}
namespace stage {
class Component;
}

namespace chart {

class ChartElementContainer;
class IConverter;
class IElementArea;
class IndicatorElement;

class IElementCanvas {
public:
    virtual ~IElementCanvas() = default;

    virtual IElementArea& elementArea() const = 0;
    virtual stage::Component& canvasComponent() = 0;

    // Both exist from the construction of the canvas on, and share its origin.
    virtual const std::shared_ptr<ChartElementContainer>& getElementsContainer() const = 0;
    virtual const std::shared_ptr<ChartElementContainer>& getTradeElementsContainer() const = 0;

    virtual std::shared_ptr<const base::IDateConverter> getDateConverter() const = 0;  // never null
    virtual void updateLabel() = 0;                                                    // rebuilds the legend
    virtual void setCrossCursorFixed(bool fixed) = 0;
    // Whether the point, in canvas coordinates, lies on the indicator's line of the legend.
    virtual bool hitIndicatorLabel(const IndicatorElement& element, double x, double y) const = 0;

    // The converter for the prices of a price overlay; null for any other instrument.
    virtual const IConverter* overlayConverter(const prices::Instrument& instrument) const = 0;
};

}  // namespace chart

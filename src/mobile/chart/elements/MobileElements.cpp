#include "mobile/chart/elements/MobileElements.h"

#include "chart/elements/ChartElementTraits.h"
#include "chart/elements/ChartElementTypeRegistry.h"
#include "chart/elements/lines/GeneralLine.h"
#include "chart/elements/shapes/ArrowElement.h"
#include "chart/elements/shapes/EllipseElement.h"
#include "chart/elements/shapes/RectangleElement.h"
#include "mobile/chart/tags/VertLineTagFactory.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

namespace {

class MobileHorzLineSettings final : public chart::HorzLineSettings {
public:
    void loadFactoryDefaults() override {
        HorzLineSettings::loadFactoryDefaults();
        autoTagTextColor = false;
    }
    void loadDefaults() override {
        HorzLineSettings::loadDefaults();
        autoTagTextColor = false;
    }
};

template <class Element>
void registerElementClass(const chart::ElementType& type) {
    auto& registry = chart::ChartElementTypeRegistry::instance();
    registry.registerElement(type, chart::elementClass<Element>(), registry.getClassName(type));
}

}  // namespace

std::shared_ptr<chart::IChartElementSettings> MobileHorzLineElement::createSettings() const {
    return std::make_shared<MobileHorzLineSettings>();
}

std::shared_ptr<chart::Tag> MobileHorzLineElement::createTag() const {
    return HorzLineTagFactory(horzLineSettings().color, horzLineSettings().width).newInstance();
}

std::shared_ptr<chart::Tag> MobileVertLineElement::createTag() const {
    return VertLineTagFactory(vertLineSettings().color, vertLineSettings().width).newInstance();
}

void registerChartElements() {
    auto& traits = chart::ChartElementTraits::instance();
    traits.hitDistance = stage::byDensity(20, 30, 40);
    traits.hitDistanceMarker = stage::byDensity(30, 45, 60);
    chart::ArrowSettings::setDefaultSize(stage::byDensity(20, 30, 40));

    using chart::ElementType;
    registerElementClass<chart::GeneralLine>(ElementType::LINE);
    registerElementClass<MobileHorzLineElement>(ElementType::HLINE);
    registerElementClass<MobileVertLineElement>(ElementType::VLINE);
    registerElementClass<MobileFibonacciRetracementElement>(ElementType::FIBONACCI_RETRACEMENT);
    registerElementClass<MobileFibonacciExpansionElement>(ElementType::FIBONACCI_EXPANSION);
    registerElementClass<chart::RectangleElement>(ElementType::RECTANGLE);
    registerElementClass<chart::EllipseElement>(ElementType::ELLIPSE);
    registerElementClass<chart::ArrowElement>(ElementType::ARROW);
}

}  // namespace mobile

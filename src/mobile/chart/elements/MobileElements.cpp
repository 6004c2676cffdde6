/*
 * Fits the chart library's shared drawing settings to touch and binds eight drawing types to their
 * classes. The hit distances go into the traits singleton, the arrow size into a static default
 * and the classes into the type registry, also a singleton, so one call changes them for every
 * chart that uses these objects.
 */
#include "mobile/chart/elements/MobileElements.h"

#include "chart/elements/ChartElementTraits.h"
#include "chart/elements/ChartElementTypeRegistry.h"
#include "chart/elements/shapes/ArrowElement.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

namespace {

template <class Element>
void registerElementClass(const chart::ElementType& type) {
    auto& registry = chart::ChartElementTypeRegistry::instance();
    // The name is read back from the registry, so the type stays under the name given there while
    // its class is set.
    registry.registerElement(type, chart::elementClass<Element>(), registry.getClassName(type));
}

}  // namespace

void registerChartElements() {
    auto& traits = chart::ChartElementTraits::instance();
    traits.hitDistance = stage::byDensity(20, 30, 40);
    traits.hitDistanceMarker = stage::byDensity(30, 45, 60);
    chart::ArrowSettings::setDefaultSize(stage::byDensity(20, 30, 40));

    using chart::ElementType;
    registerElementClass<MobileLineElement>(ElementType::LINE);
    registerElementClass<MobileHorzLineElement>(ElementType::HLINE);
    registerElementClass<MobileVertLineElement>(ElementType::VLINE);
    registerElementClass<MobileFibonacciRetracementElement>(ElementType::FIBONACCI_RETRACEMENT);
    registerElementClass<MobileFibonacciExpansionElement>(ElementType::FIBONACCI_EXPANSION);
    registerElementClass<MobileRectangleElement>(ElementType::RECTANGLE);
    registerElementClass<MobileEllipseElement>(ElementType::ELLIPSE);
    registerElementClass<chart::ArrowElement>(ElementType::ARROW);
}

}  // namespace mobile

// The screens of each kind of drawing, and their registration.
#pragma once

#include "chart/elements/ElementType.h"
#include "mobile/screens/Screen.h"

namespace mobile {

struct Registries;

struct ElementScreens {
    const chart::ElementType* type;
    DialogKey dialog;      // a page on the phone, a popup on the tablet
    DialogKey tabletPage;  // inside the popup with the list of drawings
};

inline constexpr ElementScreens elementScreens[] = {
    {&chart::ElementType::LINE, Screen::chartLineProperties, Screen::chartLinePropertiesPage},
    {&chart::ElementType::HLINE, Screen::chartHorzLineProperties, Screen::chartHorzLinePropertiesPage},
    {&chart::ElementType::VLINE, Screen::chartVertLineProperties, Screen::chartVertLinePropertiesPage},
    {&chart::ElementType::FIBONACCI_RETRACEMENT, Screen::chartFibonacciRetracementProperties,
     Screen::chartFibonacciRetracementPropertiesPage},
    {&chart::ElementType::FIBONACCI_EXPANSION, Screen::chartFibonacciExpansionProperties,
     Screen::chartFibonacciExpansionPropertiesPage},
    {&chart::ElementType::RECTANGLE, Screen::chartRectangleProperties, Screen::chartRectanglePropertiesPage},
    {&chart::ElementType::ELLIPSE, Screen::chartEllipseProperties, Screen::chartEllipsePropertiesPage},
    {&chart::ElementType::ARROW, Screen::chartArrowProperties, Screen::chartArrowPropertiesPage},
};

void registerElementScreens(const Registries& registries);

}  // namespace mobile

// The screens of each kind of drawing, and their registration.
#pragma once

#include "chart/elements/ElementType.h"
#include "mobile/screens/Screen.h"

namespace mobile {

// Ties each listed kind of drawing to its two screens. The table serves two callers:
// `registerElementScreens` turns every row into registrations, and `createElementDialogController`
// searches it by type. A kind without a row therefore has no dialog, and a new row reaches both
// callers at once.
struct Registries;

// The order of the members matters, because the table fills them and the registration unpacks them
// by position. `dialog` and `tabletPage` have the same type, so the compiler would not notice if
// they were swapped.
struct ElementScreens {
    struct Dialog {
        DialogKey screen;
        // These do not own their text, so rows need string literals or other text that lasts as
        // long as the table.
        std::string_view logName, viewId;
    };

    // The lookup compares this address, so it must point to the one shared object of the type.
    const chart::ElementType* type;
    Dialog dialog;      // a page on the phone, a popup on the tablet
    Dialog tabletPage;  // inside the popup with the list of drawings
};

// The search stops at the first match: a second row for the same type would have its screens
// registered but never opened through the lookup.
inline constexpr ElementScreens elementScreens[] = {
    {&chart::ElementType::LINE,
     {Screen::chartLineProperties, "Line Properties", "lineProperties"},
     {Screen::chartLinePropertiesPage, "Line Properties Page", "linePropertiesPage"}},
    {&chart::ElementType::HLINE,
     {Screen::chartHorzLineProperties, "Horz Line Properties", "horzLineProperties"},
     {Screen::chartHorzLinePropertiesPage, "Horz Line Properties Page", "horzLinePropertiesPage"}},
    {&chart::ElementType::VLINE,
     {Screen::chartVertLineProperties, "Vert Line Properties", "horzLineProperties"},
     {Screen::chartVertLinePropertiesPage, "Vert Line Properties Page", "vertLinePropertiesPage"}},
    {&chart::ElementType::FIBONACCI_RETRACEMENT,
     {Screen::chartFibonacciRetracementProperties, "Fib Retracement Properties", "fibRetracementProperties"},
     {Screen::chartFibonacciRetracementPropertiesPage, "Fib Retracement Properties Page",
      "fibRetracementPropertiesPage"}},
    {&chart::ElementType::FIBONACCI_EXPANSION,
     {Screen::chartFibonacciExpansionProperties, "Fib Expansion Properties", "fibExpansionProperties"},
     {Screen::chartFibonacciExpansionPropertiesPage, "Fib Expansion Properties Page",
      "fibExpansionPropertiesPage"}},
    {&chart::ElementType::RECTANGLE,
     {Screen::chartRectangleProperties, "Rectangle Properties", "rectangleProperties"},
     {Screen::chartRectanglePropertiesPage, "Rectangle Properties Page", "rectanglePropertiesPage"}},
    {&chart::ElementType::ELLIPSE,
     {Screen::chartEllipseProperties, "Ellipse Properties", "rectangleProperties"},
     {Screen::chartEllipsePropertiesPage, "Ellipse Properties Page", "ellipsePropertiesPage"}},
    {&chart::ElementType::ARROW,
     {Screen::chartArrowProperties, "Arrow Properties", "arrowProperties"},
     {Screen::chartArrowPropertiesPage, "Arrow Properties Page", "arrowPropertiesPage"}},
};

// Call it before a drawing's dialog or the list is first opened, since the view factory makes them
// by the keys registered here.
void registerElementScreens(const Registries& registries);

}  // namespace mobile

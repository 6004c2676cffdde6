// The drawings of the touch chart. Arrows are those of the chart library.
#pragma once

#include "chart/elements/lines/GeneralLine.h"
#include "chart/elements/shapes/EllipseElement.h"
#include "chart/elements/shapes/RectangleElement.h"
#include "mobile/chart/elements/MobileFibonacciElement.h"
#include "mobile/chart/elements/MobileTaggedLine.h"

namespace mobile {

// The chart screen opens its own pages for a drawing, so a double tap must not open the library's dialog.
template <class Base>
class ElementWithoutDialog final : public Base {
public:
    stage::Factory getPropertiesDialogClass() const override { return {}; }
};

using MobileLineElement = ElementWithoutDialog<chart::GeneralLine>;
using MobileRectangleElement = ElementWithoutDialog<chart::RectangleElement>;
using MobileEllipseElement = ElementWithoutDialog<chart::EllipseElement>;

// Registers the classes from which stored drawings are created, and sets the sizes that a finger needs.
void registerChartElements();

}  // namespace mobile

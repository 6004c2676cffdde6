// Opens the properties dialog of an element.
#pragma once

#include "stage/styles/Factory.h"

namespace chart {

class ChartElement;
class ElementType;
class IElementCanvas;

class PropertiesDialogsManager {
public:
    // Shows the element's dialog, if it names one, as a modal popup. Then returns the chart to its default state.
    static void showPropertiesDialog(ChartElement& element, IElementCanvas& canvas, bool creation = false);

    // The dialogs are built above this library and register themselves here. Each implements IPropertiesDialog.
    static void registerDialog(const ElementType& type, stage::Factory dialog);
    static stage::Factory dialogFor(const ElementType& type);
};

}  // namespace chart

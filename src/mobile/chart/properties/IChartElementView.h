// The frame of a drawing's dialog, as its controller sees it.
#pragma once

#include <memory>

namespace mobile {

class PropertyForm;
struct PropertySheet;

class IChartElementView {
public:
    virtual ~IChartElementView() = default;

    // Shows the sheet's title and a new form. For a drawing that was just created, Delete is labelled Cancel.
    virtual std::shared_ptr<PropertyForm> showSheet(const PropertySheet& sheet, bool isCreationMode) = 0;
};

}  // namespace mobile

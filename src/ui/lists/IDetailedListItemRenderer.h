// A row of a detailed list as layouts and the list see it.
#pragma once

#include "ui/lists/CustomListItemRenderer.h"

namespace ui {

class IDetailedListSettings;
class RowDetailsSeparator;

class IDetailedListItemRenderer : public CustomListItemRenderer {
public:
    virtual StyleableTextLabel* getLabel(int fieldId) const = 0;  // none before the first pass
    // The settings must outlive the row's time on the display.
    virtual void bindToList(IDetailedListSettings& settings) = 0;
    virtual RowDetailsSeparator& getSeparator(std::size_t index) = 0;  // made on demand
    virtual void clearSeparators() = 0;
};

}  // namespace ui

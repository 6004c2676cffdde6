/*
 * Builds the popup from a property sheet: title, buttons, then a new form, which becomes the
 * content and is returned so that the caller can reach its controls.
 */
#include "mobile/chart/properties/ChartElementPropertiesView.h"

#include "base/LocalizedText.h"
#include "mobile/chart/properties/PropertyForm.h"
#include "ui/contracts/ControlId.h"

namespace mobile {

std::shared_ptr<PropertyForm> ChartElementPropertiesView::showSheet(const PropertySheet& sheet,
                                                                    bool isCreationMode) {
    using Text = config::ViewResourceId;
    setTitle(base::localizedText(sheet.titleId));
    addButton("deleteButton", isCreationMode ? Text::BtnCancel : Text::BtnDelete);
    // In creation mode the first button already reads Cancel, so the popup then has two buttons
    // instead of three.
    if (!isCreationMode) addButton(ui::ControlId::CancelButton, Text::BtnCancel);
    addButton(ui::ControlId::OKButton, Text::BtnSubmit, "primary");
    const auto form = stage::make<PropertyForm>(sheet, false);
    setContent(form);
    return form;
}

}  // namespace mobile

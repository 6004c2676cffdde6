/*
 * Supplies the phone page with its two buttons and puts the form of a property sheet into a
 * content group above them.
 */
#include "mobile/chart/properties/ChartElementDialog.h"

#include "base/LocalizedText.h"
#include "mobile/chart/properties/PropertyForm.h"
#include "stage/styles/ByDevice.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXButton.h"

namespace mobile {

ChartElementDialog::ChartElementDialog() : mContent(makeMember<stage::Group>("content")) { addElement(mContent); }

// The ids matter beyond this class: ChartElementDialogController finds the buttons by them to
// attach its handlers.
std::vector<ui::DialogActionGroup::Item> ChartElementDialog::buildActionButtons() const {
    return {{"deleteButton", std::string(config::ViewResourceId::BtnDelete)},
            {std::string(ui::ControlId::OKButton), std::string(submitButtonResourceId()), "primary"}};
}

std::shared_ptr<PropertyForm> ChartElementDialog::showSheet(const PropertySheet& sheet, bool isCreationMode) {
    setTitle(base::localizedText(sheet.titleId));
    // Just the label changes. The id stays, so Cancel runs the delete handler and removes the
    // drawing that was just created.
    if (isCreationMode)
        actionGroup->getButton("deleteButton")->setLabel(base::localizedText(config::ViewResourceId::BtnCancel));
    const auto form = stage::make<PropertyForm>(sheet);
    form->setPercentWidth(100);
    form->setTop(0);
    form->setBottom(stage::byDensity(56, 84, 112));  // the visible part of the bar of buttons
    // A further call replaces the form instead of stacking a second one.
    mContent->removeChildren();
    mContent->addChild(form);
    return form;
}

}  // namespace mobile

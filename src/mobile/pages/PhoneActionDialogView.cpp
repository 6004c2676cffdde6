/*
 * Gives a dialog page its bar of action buttons. createChildren() asks buildActionButtons() for
 * the items, fills the group with them and declares each button under its item's id, so a
 * controller can find it on the page. A subclass overrides submitButtonResourceId() to change one
 * text, or buildActionButtons() to change the whole set.
 */
#include "mobile/pages/PhoneActionDialogView.h"

#include "ui/contracts/ControlId.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/views/PhoneDialogLayout.h"

namespace mobile {

PhoneActionDialogView::PhoneActionDialogView() : actionGroup(stage::make<ui::DialogActionGroup>()) {
    addStyleType("PhoneActionDialogView");
    setActionBarVisible(true);
    setLogoVisible(false);
    setLayout(std::make_shared<ui::PhoneDialogLayout>());
    actionGroup->setId("actionGroup");
}

std::vector<ui::DialogActionGroup::Item> PhoneActionDialogView::buildActionButtons() const {
    return {{std::string(ui::ControlId::CancelButton), std::string(config::ViewResourceId::BtnCancel)},
            {std::string(ui::ControlId::OKButton), std::string(submitButtonResourceId()), "primary"}};
}

void PhoneActionDialogView::createChildren() {
    DialogView::createChildren();
    // Asked for here and not in the constructor, where a virtual call would not reach a subclass's
    // override.
    const auto items = buildActionButtons();
    actionGroup->setDataProvider(items);
    // Needs the data provider set first, as the buttons are fetched by the ids of its items.
    for (const auto& item : items) declareMember(item.id, actionGroup->getButton(item.id).get());
    addElement(actionGroup);
}

}  // namespace mobile

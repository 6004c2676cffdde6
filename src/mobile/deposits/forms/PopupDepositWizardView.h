// The tablet's popup around the pages of either deposit wizard. The page that is shown uses its two buttons.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/screens/PopupWizardView.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

class PopupDepositWizardView final : public PopupWizardView {
public:
    PopupDepositWizardView() { navigator().setHeight(navigator().minHeight()); }  // a longer page scrolls

    const std::shared_ptr<ui::FXButton> cancelButton =
        addActionButton("cancelButton", config::ViewResourceId::BtnCancel, "");  // as high as the other
    const std::shared_ptr<ui::FXButton> continueButton =
        addActionButton("submitButton", config::ViewResourceId::BtnAccept, "primary");
};

}  // namespace mobile

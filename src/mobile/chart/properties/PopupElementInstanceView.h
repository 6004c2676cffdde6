// The tablet's popup around the list of drawings and their pages.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/screens/PopupWizardView.h"
#include "ui/controls/FXButton.h"

namespace mobile {

class PopupElementInstanceView final : public PopupWizardView {
public:
    PopupElementInstanceView() { addActionButton("deleteButton", config::ViewResourceId::BtnDelete); }

    stage::Button* leavingButton() const override { return mDone.get(); }

private:
    const std::shared_ptr<ui::FXButton> mDone =
        addActionButton("submitButton", config::ViewResourceId::BtnDone, "popupPrimary");
};

}  // namespace mobile

// The tablet's popup around the list of drawings and their pages.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/screens/PopupWizardView.h"

namespace mobile {

class PopupElementInstanceView final : public PopupWizardView {
public:
    PopupElementInstanceView() {
        addActionButton("submitButton", config::ViewResourceId::BtnDone, "popupPrimary");
        addActionButton("deleteButton", config::ViewResourceId::BtnDelete);
    }
};

}  // namespace mobile

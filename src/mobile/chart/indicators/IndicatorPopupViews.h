// The tablet's two indicator popups. Their controllers decide which buttons are shown.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/screens/PopupWizardView.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

class PopupIndicatorWizardView : public PopupWizardView {
public:
    PopupIndicatorWizardView() {
        navigator().setHeight(navigator().minHeight());  // long pages scroll
        addActionButton("submitButton", config::ViewResourceId::BtnSubmit, "popupPrimary");
        addActionButton("cancelButton", config::ViewResourceId::BtnCancel);
    }
};

class PopupIndicatorInstanceView final : public PopupIndicatorWizardView {
public:
    PopupIndicatorInstanceView() {
        addActionButton("doneButton", config::ViewResourceId::BtnDone, "popupPrimary");
        addActionButton("deleteButton", config::ViewResourceId::BtnDelete);
    }
};

}  // namespace mobile

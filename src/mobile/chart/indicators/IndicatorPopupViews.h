// The tablet's two indicator popups. Their controllers decide which buttons are shown.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/screens/PopupWizardView.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/FXButton.h"

namespace mobile {

class PopupIndicatorWizardView : public PopupWizardView {
public:
    PopupIndicatorWizardView() {
        navigator().setHeight(navigator().minHeight());  // long pages scroll
        addActionButton("submitButton", config::ViewResourceId::BtnSubmit, "popupPrimary");
        mCancel = addActionButton("cancelButton", config::ViewResourceId::BtnCancel);
    }

    stage::Button* leavingButton() const override { return mCancel.get(); }

private:
    std::shared_ptr<ui::FXButton> mCancel;
};

class PopupIndicatorInstanceView final : public PopupIndicatorWizardView {
public:
    PopupIndicatorInstanceView() {
        mDone = addActionButton("doneButton", config::ViewResourceId::BtnDone, "popupPrimary");
        addActionButton("deleteButton", config::ViewResourceId::BtnDelete);
    }

    stage::Button* leavingButton() const override {
        return mDone->visible() ? mDone.get() : PopupIndicatorWizardView::leavingButton();
    }

private:
    std::shared_ptr<ui::FXButton> mDone;
};

}  // namespace mobile

// Runs a deposit wizard in the navigator of the tablet's popup. Each of the two ends with the other.
#pragma once

#include "mobile/deposits/ACHDepositNavigationController.h"
#include "mobile/deposits/DepositNavigationController.h"
#include "mobile/deposits/forms/PopupDepositWizardView.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

template <class Wizard>
class PopupWizardDialogController final : public ui::DialogControllerBase {
protected:
    void initialize() override {
        DialogControllerBase::initialize();
        mWizard = std::make_shared<Wizard>(dynamic_cast<PopupDepositWizardView&>(*dialog()->view()).navigator());
        mWizardComplete = mWizard->subscribe(ui::complete, [this](base::Event&) { cancel(); });
        mWizard->start();
    }

    void finalize() override {
        mWizardComplete.end();
        if (const auto wizard = std::exchange(mWizard, nullptr)) wizard->finalize();
        DialogControllerBase::finalize();
    }

private:
    std::shared_ptr<ViewNavigationController> mWizard;
    base::Subscription mWizardComplete;
};

using DepositsWizardDialogController = PopupWizardDialogController<DepositNavigationController>;
using ACHDepositsWizardDialogController = PopupWizardDialogController<ACHDepositNavigationController>;

}  // namespace mobile

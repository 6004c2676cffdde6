// The controller of the dealer's requote. It shows the rate with the digits of the order's symbol.
#pragma once

#include "ui/dialogs/AcceptOrderDialogControllerBase.h"

namespace mobile {

class AcceptOrderDialogController final : public ui::AcceptOrderDialogControllerBase {
protected:
    void createControllers() override;
    void onInitializeComplete() override;
    void onCountdown(bool isRunning) override;
    void finalize() override;

private:
    void describeOrder();

    base::Subscription mDescription;
};

}  // namespace mobile

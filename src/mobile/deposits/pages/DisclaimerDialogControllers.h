// The first page of each wizard, on which the trader accepts the terms.
#pragma once

#include "mobile/deposits/pages/ACHDepositsDialogControllerBase.h"
#include "mobile/deposits/pages/DepositsDialogControllerBase.h"
#include "mobile/shell/Analytics.h"

namespace mobile {

template <class PageBase, const TrackedEvent::Name& acceptedEvent>
class DisclaimerDialogController final : public PageBase {
protected:
    void initialize() override {
        PageBase::initialize();
        this->enableOK(true);  // on the tablet a later page may have disabled the shared button
    }
    void onOK() override {
        Analytics::instance().logEvent(acceptedEvent);
        PageBase::onOK();
    }
};

using DepositsDisclaimerDialogController =
    DisclaimerDialogController<DepositsDialogControllerBase, TrackedEvent::CCDepositDisclaimerAccept>;
using ACHDepositsDisclaimerDialogController =
    DisclaimerDialogController<ACHDepositsDialogControllerBase, TrackedEvent::CCACHDepositDisclaimerAccept>;

}  // namespace mobile

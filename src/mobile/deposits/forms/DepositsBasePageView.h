// A deposit page on the tablet. It takes over the buttons of the PopupDepositWizardView that it is shown in.
#pragma once

#include "mobile/deposits/forms/DepositView.h"
#include "mobile/pages/DialogPageView.h"

namespace mobile::tablet {

class DepositsBasePageView : public DepositView<DialogPageView> {
protected:
    explicit DepositsBasePageView(const DepositPage& page) : DepositView(page, page.onTablet, 0) {}

    void initController() override;
};

}  // namespace mobile::tablet

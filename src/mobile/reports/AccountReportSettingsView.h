// The page on which the trader chooses the account, format and period of a report.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/screens/PhoneActionDialogView.h"

namespace mobile::phone {

class AccountReportSettingsView final : public PhoneActionDialogView {
public:
    AccountReportSettingsView();

    void setBusy(bool busy) override;  // Cancel stays enabled

protected:
    std::string_view submitButtonResourceId() const override { return config::ViewResourceId::BtnRunReport; }

private:
    template <class Control>
    std::shared_ptr<Control> control(std::string_view id);
};

}  // namespace mobile::phone

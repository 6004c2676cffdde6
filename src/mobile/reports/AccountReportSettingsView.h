// The page on which the trader chooses the account, format and period of a report.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/screens/FormDialogView.h"

namespace mobile::phone {

class AccountReportSettingsView final : public FormDialogView {
public:
    AccountReportSettingsView();

protected:
    std::string_view submitButtonResourceId() const override { return config::ViewResourceId::BtnRunReport; }

private:
    void addDate(std::string_view captionId, std::string_view pickerId);
};

}  // namespace mobile::phone

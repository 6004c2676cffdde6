// The fields in which the trader chooses the account, format and period of a report.
#pragma once

#include "mobile/pages/FormDialogView.h"
#include "mobile/screens/TabletDialogView.h"

namespace mobile {

class AccountReportForm final : public FormColumn {
public:
    AccountReportForm();

private:
    void addDate(std::string_view captionId, std::string_view pickerId);
};

namespace phone {
struct AccountReportSettingsView final : FormDialogView {
    AccountReportSettingsView()
        : FormDialogView(stage::make<AccountReportForm>(), config::ViewResourceId::BtnRunReport) {}
};
}  // namespace phone

namespace tablet {
struct AccountReportSettingsView final : TabletDialogView {
    AccountReportSettingsView() {
        setForm(stage::make<AccountReportForm>());
        addCancelAndSubmit(config::ViewResourceId::BtnRunReport);
    }
};
}  // namespace tablet

}  // namespace mobile

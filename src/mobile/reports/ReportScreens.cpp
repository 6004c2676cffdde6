#include "mobile/reports/ReportScreens.h"

#include "mobile/reports/AccountReportForm.h"
#include "mobile/reports/ReportDialogController.h"
#include "mobile/shell/Registries.h"

namespace mobile {

void registerReports(const Registries& registries) {
    registries.screens
        .addPerLayout<ReportDialogController, phone::AccountReportSettingsView, tablet::AccountReportSettingsView>(
            Screen::accountReport);
}

}  // namespace mobile

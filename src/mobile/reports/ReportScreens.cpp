/*
 * Ties the same controller to a phone page and a tablet popup under one screen key, so that code
 * asking for Screen::accountReport need not name a view class.
 */
#include "mobile/reports/ReportScreens.h"

#include "mobile/reports/AccountReportForm.h"
#include "mobile/reports/ReportDialogController.h"
#include "mobile/shell/Registries.h"

namespace mobile {

void registerReports(const Registries& registries) {
    registries.screens.addForPhone<ReportDialogController, phone::AccountReportSettingsView>(
        Screen::accountReport, "Account Report Settings", {.viewId = "accountReport"});
    registries.screens.addForTablet<ReportDialogController, tablet::AccountReportSettingsView>(
        Screen::accountReport, "Account Report");
}

}  // namespace mobile

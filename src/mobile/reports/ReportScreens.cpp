#include "mobile/reports/ReportScreens.h"

#include "mobile/reports/AccountReportSettingsView.h"
#include "mobile/reports/ReportDialogController.h"
#include "mobile/shell/Registries.h"

namespace mobile {

void registerReports(const Registries& registries) {
    registries.screens.addForPhone<ReportDialogController, phone::AccountReportSettingsView>(Screen::accountReport);
}

}  // namespace mobile

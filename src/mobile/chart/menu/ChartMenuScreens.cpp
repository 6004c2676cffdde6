#include "mobile/chart/menu/ChartMenuScreens.h"

#include "mobile/chart/controls/ChartControlStyles.h"
#include "mobile/chart/menu/ChartMenuView.h"
#include "mobile/chart/menu/ChartMenuViewController.h"
#include "mobile/chart/settings/ChartPeriodsSettingsView.h"
#include "mobile/chart/settings/ChartPeriodsSettingsViewController.h"
#include "mobile/chart/settings/ChartShortcutsSettingsView.h"
#include "mobile/chart/settings/ChartShortcutsSettingsViewController.h"
#include "mobile/chart/templates/LoadChartTemplateViewController.h"
#include "mobile/chart/templates/PhoneChartTemplatesViews.h"
#include "mobile/chart/templates/SaveChartTemplateViewController.h"
#include "mobile/chart/templates/TabletChartTemplatesViews.h"
#include "mobile/shell/Registries.h"

namespace mobile {

void registerChartMenu(const Registries& registries) {
    addChartControlStyles(registries.styles);
    auto& screens = registries.screens;
    screens.addForPhone<ChartMenuViewController, ChartMenuView>(Screen::chartMenu);
    screens.addForTablet<ChartMenuViewController, TabletChartMenuView>(Screen::chartMenu);
    screens.addForPhone<SaveChartTemplateViewController, phone::SaveChartTemplateView>(Screen::saveChartTemplate);
    screens.addForTablet<SaveChartTemplateViewController, tablet::SaveChartTemplateView>(Screen::saveChartTemplate);
    screens.addForPhone<LoadChartTemplateViewController, phone::LoadChartTemplateView>(Screen::loadChartTemplate);
    screens.addForTablet<LoadChartTemplateViewController, tablet::LoadChartTemplateView>(Screen::loadChartTemplate);
    screens.add<ChartPeriodsSettingsViewController, ChartPeriodsSettingsView>(Screen::chartPeriods);
    screens.add<ChartShortcutsSettingsViewController, ChartShortcutsSettingsView>(Screen::chartShortcuts);
}

}  // namespace mobile

/*
 * Ties each Screen id of the chart menu and its neighbours to a controller and a view, in the
 * registries it is handed. The menu and the two template screens have one controller for both
 * devices but a view for each, so a change to such a controller must suit both views. The settings
 * of periods and shortcuts and the selection list are added once, without regard to the device.
 */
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
#include "mobile/pages/SingleSelectionListView.h"
#include "mobile/pages/SingleSelectionListViewController.h"
#include "mobile/shell/Registries.h"

namespace mobile {

void registerChartMenu(const Registries& registries) {
    // The styles go into their own registry, apart from the screens below.
    addChartControlStyles(registries.styles);
    auto& screens = registries.screens;
    screens.addForPhone<ChartMenuViewController, ChartMenuView>(Screen::chartMenu, "Chart Menu",
                                                                {.slide = ScreenSlide::dialog});
    // TabletChartMenuView derives from ChartMenuView and differs in hiding the action bar. The
    // controller casts its view to ChartMenuView, so a view registered here must keep that base.
    screens.addForTablet<ChartMenuViewController, TabletChartMenuView>(Screen::chartMenu, "Chart Menu",
                                                                       {.slide = ScreenSlide::dialog});
    // The template screens slide in as pages on a phone; the tablet's entries name no slide and
    // take the default. The text beside the id also differs by device, while the Screen id stays
    // the same.
    screens.addForPhone<SaveChartTemplateViewController, phone::SaveChartTemplateView>(
        Screen::saveChartTemplate, "saveChartTemplate", {.slide = ScreenSlide::page});
    screens.addForTablet<SaveChartTemplateViewController, tablet::SaveChartTemplateView>(Screen::saveChartTemplate,
                                                                                         "Save Chart Template");
    screens.addForPhone<LoadChartTemplateViewController, phone::LoadChartTemplateView>(
        Screen::loadChartTemplate, "loadChartTemplate", {.slide = ScreenSlide::page});
    screens.addForTablet<LoadChartTemplateViewController, tablet::LoadChartTemplateView>(Screen::loadChartTemplate,
                                                                                         "Load Chart Template");
    screens.add<ChartPeriodsSettingsViewController, ChartPeriodsSettingsView>(Screen::chartPeriods,
                                                                              "Periods Settings");
    screens.add<ChartShortcutsSettingsViewController, ChartShortcutsSettingsView>(Screen::chartShortcuts,
                                                                                  "Chart Shortcuts Settings");
    // A general list for choosing one entry, with nothing of the chart in its types.
    screens.add<SingleSelectionListViewController, SingleSelectionListView>(Screen::listSelection, "Selection List",
                                                                            {.slide = ScreenSlide::page});
}

}  // namespace mobile

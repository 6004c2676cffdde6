#include "mobile/chart/menu/ChartMenuScreens.h"

#include "mobile/chart/controls/ChartControlStyles.h"
#include "mobile/chart/menu/ChartMenuView.h"
#include "mobile/chart/menu/ChartMenuViewController.h"
#include "mobile/chart/templates/ChartTemplatesView.h"
#include "mobile/chart/templates/LoadChartTemplateViewController.h"
#include "mobile/chart/templates/SaveChartTemplateViewController.h"
#include "mobile/shell/Registries.h"

namespace mobile {

void registerChartMenu(const Registries& registries) {
    addChartControlStyles(registries.styles);
    registries.screens.addForPhone<ChartMenuViewController, ChartMenuView>(Screen::chartMenu);
    registries.screens.addForPhone<SaveChartTemplateViewController, SaveChartTemplateView>(
        Screen::saveChartTemplate);
    registries.screens.addForPhone<LoadChartTemplateViewController, LoadChartTemplateView>(
        Screen::loadChartTemplate);
}

}  // namespace mobile

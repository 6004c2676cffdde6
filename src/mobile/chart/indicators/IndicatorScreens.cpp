#include "mobile/chart/indicators/IndicatorScreens.h"

#include "chart/control/ChartControl.h"
#include "mobile/chart/indicators/AddIndicatorFlowController.h"
#include "mobile/chart/indicators/AddIndicatorPopupController.h"
#include "mobile/chart/indicators/EditIndicatorFlowController.h"
#include "mobile/chart/indicators/IndicatorPopupViews.h"
#include "mobile/chart/indicators/InstanceViewPopupController.h"
#include "mobile/chart/indicators/pages/IndicatorInstanceView.h"
#include "mobile/chart/indicators/pages/IndicatorInstanceViewController.h"
#include "mobile/chart/indicators/pages/IndicatorPropertiesView.h"
#include "mobile/chart/indicators/pages/IndicatorPropertiesViewController.h"
#include "mobile/chart/indicators/pages/SelectIndicatorView.h"
#include "mobile/chart/indicators/pages/SelectIndicatorViewController.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/styles/Look.h"

namespace mobile {

namespace {

namespace look = stage::look;

constexpr stage::StyleRow indicatorPageRows[] = {
    {".labelIndiParamName", "fontSize", 13, 20, 26}, {".labelIndiParamName", "color", look::text1},
    {".labelIndiParamDesc", "fontSize", 11, 15, 20}, {".labelIndiParamDesc", "color", look::text3},
    {".labelNoResults", "fontSize", 13, 20, 26},     {".labelNoResults", "color", look::text3},
    {".labelNoResults", "textAlign", "center"},
};

void addIndicatorScreens(ScreenRegistry& screens) {
    screens.addForPhone<SelectIndicatorViewController, SelectIndicatorPhoneView>(Screen::selectIndicatorPage,
                                                                                 "Select Indicator");
    screens.addForPhone<IndicatorPropertiesViewController, IndicatorPropertiesPhoneView>(
        Screen::editIndicatorPropertiesPage, "Edit Indicator Properties");
    screens.addForPhone<IndicatorInstanceViewController, IndicatorInstancePhoneView>(Screen::indicatorInstancePage,
                                                                                     "Indicator Instance List");

    screens.addForTablet<SelectIndicatorViewController, SelectIndicatorView>(Screen::selectIndicatorPage,
                                                                             "Select Indicator");
    screens.addForTablet<IndicatorPropertiesViewController, IndicatorPropertiesView>(
        Screen::editIndicatorPropertiesPage, "Edit Indicator Properties");
    screens.addForTablet<IndicatorInstanceViewController, IndicatorInstanceView>(Screen::indicatorInstancePage,
                                                                                 "Indicator Instance List");
    screens.addForTablet<AddIndicatorPopupController, PopupIndicatorWizardView>(Screen::addIndicator,
                                                                                "Add Indicator");
    screens.addForTablet<InstanceViewPopupController, PopupIndicatorInstanceView>(Screen::editIndicators,
                                                                                  "Edit Indicators");
}

}  // namespace

void registerIndicatorScreens(const Registries& registries) {
    addIndicatorScreens(registries.screens);
    registries.styles.add(indicatorPageRows);
}

void openIndicatorPages(std::shared_ptr<ChartViewController> chart, int startViewIndent) {
    if (!chart->isAttached() || !chart->control().getHistory()) return;
    chart->setShowIndicators(true);
    IndicatorTarget target(std::move(chart));
    const bool hasIndicators = !target.indicators().empty();
    if (!base::DeviceClass::current().isPhone()) {
        auto& factory = TradingApplication::instance().viewFactory();
        const auto popup = factory.make(hasIndicators ? Screen::editIndicators : Screen::addIndicator);
        popup->setTarget(std::move(target));
        factory.showDialog(popup);
    } else if (hasIndicators) {
        IndicatorFlowController::run(
            std::make_unique<EditIndicatorFlowController>(std::move(target), startViewIndent));
    } else {
        IndicatorFlowController::run(
            std::make_unique<AddIndicatorFlowController>(std::move(target), startViewIndent));
    }
}

}  // namespace mobile

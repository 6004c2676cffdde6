#include "mobile/chart/ChartModule.h"

#include "chart/control/ChartStyles.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/chart/tools/ChartTools.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/styles/Look.h"
#include "ui/controls/ControlCache.h"

namespace mobile {

namespace {

using stage::image;
namespace look = stage::look;

constexpr stage::StyleRow chartScreenRows[] = {
    {"RowDetailsView", "chartGap", 4, 6, 8},
    {"ChartContainer", "chartPaddingBottom", 36, 54, 72},  // the height of the period bar
    {"ChartContainer", "iconButtonSize", 28, 42, 56},
    {".chartPeriodsButtonBar", "iconPeriods", image("icons/more@18#B3BECC"), image("icons/more@24#B3BECC"),
     image("icons/more@32#B3BECC")},
    {".chartCustomizeButton", "icon", image("icons/settings@18#F1F4F8"), image("icons/settings@24#F1F4F8"),
     image("icons/settings@32#F1F4F8")},
    {".chartLoadingLabel", "fontSize", 12, 18, 24},
    {".chartLoadingLabel", "color", look::text2},
    {".chartLoadingLabel", "textAlign", "center"},
};

void bindChartsToSession(TradingApplication& application) {
    auto& module = MobileChartModule::instance();
    module.bindToSession(application.session().get());
    module.initialize();
}

void saveCharts(TradingApplication&) {
    if (auto* module = MobileChartModule::existing()) module->store().save();
}

// Releasing the shared chart makes the page that has it save its drawings.
void unbindCharts(TradingApplication&) {
    auto* module = MobileChartModule::existing();
    if (!module) return;
    ui::ControlCache::instance().clear();
    module->store().saveIfChanged();
    module->bindToSession(nullptr);
}

}  // namespace

void registerChart(const Registries& registries) {
    chart::addChartStyles(registries.styles);
    addChartToolStyles(registries.styles);
    registries.styles.add(chartScreenRows);
    registries.moments.at(Moment::bindingSession, bindChartsToSession);
    registries.moments.at(Moment::leavingSession, saveCharts);
    registries.moments.at(Moment::deactivated, saveCharts);
    registries.moments.at(Moment::sessionLeft, unbindCharts);
    registries.moments.at(Moment::ending, [](TradingApplication& application) {
        unbindCharts(application);
        MobileChartModule::destroy();
    });
}

}  // namespace mobile

/*
 * Registers the chart's styles and ties the single MobileChartModule to the moments of the
 * application's life. When a session is bound, an object put into the session scope binds the
 * module to it, and that object's destructor unbinds it again. Charts are saved both on leaving a
 * session and on deactivation, and the module is destroyed when the application ends.
 */
#include "mobile/chart/ChartModule.h"

#include "chart/control/ChartStyles.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/chart/tools/ChartTools.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/SessionScope.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/skins/PlainToggleSkins.h"
#include "stage/styles/Look.h"

namespace mobile {

namespace {

using stage::image;
namespace look = stage::look;

// A row holds either one value or three alternatives, as in 28, 42, 56 for iconButtonSize. First,
// middle and last period buttons share one style, so a change to chartPeriodButton reaches every
// position in the bar.
constexpr stage::StyleRow chartScreenRows[] = {
    {"RowDetailsView", "chartGap", 4, 6, 8},
    {"ChartContainer", "chartPaddingBottom", 36, 54, 72},  // the height of the period bar
    {"ChartContainer", "iconButtonSize", 28, 42, 56},
    {".chartPeriodsButtonBar", "iconPeriods", image("icons/more@18#B3BECC"), image("icons/more@24#B3BECC"),
     image("icons/more@32#B3BECC")},
    {".chartPeriodsButtonBar", "firstButtonStyle", "chartPeriodButton"},
    {".chartPeriodsButtonBar", "middleButtonStyle", "chartPeriodButton"},
    {".chartPeriodsButtonBar", "lastButtonStyle", "chartPeriodButton"},
    {".chartPeriodButton", "skinClass", stage::factory<stage::PlainToggleButtonSkin>()},
    {".chartPeriodButton", "color", look::text2},
    {".chartCustomizeButton", "icon", image("icons/settings@18#F1F4F8"), image("icons/settings@24#F1F4F8"),
     image("icons/settings@32#F1F4F8")},
    {".chartCustomizeButton", "backgroundColor", look::raised},
    {".chartShareButton", "icon", image("icons/share@18#F1F4F8"), image("icons/share@24#F1F4F8"),
     image("icons/share@32#F1F4F8")},
    {".chartShareButton", "backgroundColor", look::raised},
    {".chartNewsTextOutput", "color", look::text2},
    {".chartNewsTextOutput", "paddingTop", 5, 10, 13},
    {".chartNewsTextOutput", "paddingBottom", 1, 2, 2},
    {".chartNewsTextOutput", "iconTop", image("icons/chart-event-top@20#B3BECC"),
     image("icons/chart-event-top@30#B3BECC"), image("icons/chart-event-top@40#B3BECC")},
    {".chartNewsTextOutput", "iconBottom", image("icons/chart-event-bottom@20#B3BECC"),
     image("icons/chart-event-bottom@30#B3BECC"), image("icons/chart-event-bottom@40#B3BECC")},
    {".chartLoadingLabel", "fontSize", 12, 18, 24},
    {".chartLoadingLabel", "color", look::text2},
    {".chartLoadingLabel", "textAlign", "center"},
};

// Its lifetime is the binding: constructing it binds and then initializes the module, destroying
// it binds the module to null.
struct ChartsOfSession {
    explicit ChartsOfSession(const TradingApplication& application) {
        auto& module = MobileChartModule::instance();
        module.bindToSession(application.session().get());
        module.initialize();
    }
    ~ChartsOfSession() { MobileChartModule::instance().bindToSession(nullptr); }
};

void saveCharts(TradingApplication&) {
    // existing() can return null, and then there is nothing to save.
    if (auto* module = MobileChartModule::existing()) module->store().save();
}

}  // namespace

void registerChart(const Registries& registries) {
    chart::addChartStyles(registries.styles);
    addChartToolStyles(registries.styles);
    registries.styles.add(chartScreenRows);
    // The scope holds the shared pointer, so the session stays bound at least as long as the scope
    // keeps this object.
    registries.moments.at(Moment::bindingSession, [](TradingApplication& application) {
        SessionScope::current().put(std::make_shared<ChartsOfSession>(application));
    });
    registries.moments.at(Moment::leavingSession, saveCharts);
    // Saving here as well covers an application that is deactivated in the middle of a session.
    registries.moments.at(Moment::deactivated, saveCharts);
    registries.moments.at(Moment::ending, [](TradingApplication&) { MobileChartModule::destroy(); });
}

}  // namespace mobile

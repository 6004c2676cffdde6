#include "mobile/shell/ShellModule.h"

#include "mobile/shell/ApplicationSkin.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/SessionScope.h"
#include "mobile/shell/SymbolsInUse.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "net/session/ITradingSession.h"
#include "prices/session/TradingDayOffset.h"
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"

namespace mobile {

namespace {

constexpr stage::StyleRow shellRows[] = {
    {"Application", "skinClass", stage::factory<ApplicationSkin>()},
    {"Application", "backgroundColor", stage::look::ground},
    {"Application", "veilColor", stage::look::ground},
    {"Application", "veilAlpha", 0.76},
};

}  // namespace

void registerShell(const Registries& registries) {
    registries.styles.add(shellRows);
    registries.moments.at(Moment::bindingSession, [](TradingApplication& application) {
        prices::setTradingDayOffset(application.session()->dataModel().properties());
    });
    registries.moments.at(Moment::sessionBound, [](TradingApplication& application) {
        SessionScope::current().put(
            std::make_shared<SymbolsInUse>(application.session(), application.lastLogin().platform));
    });
}

}  // namespace mobile

/*
 * Registers the public rates screen for each layout and the moments at which its prices are
 * released. Both layouts use the same screen id, so `loginRates` in the view factory needs no case
 * for the device.
 */
#include "mobile/publicRates/PublicRatesScreens.h"

#include "mobile/publicRates/LoginRatesView.h"
#include "mobile/publicRates/LoginRatesViewPhoneController.h"
#include "mobile/publicRates/LoginRatesViewTabletController.h"
#include "mobile/publicRates/PublicPrices.h"
#include "mobile/shell/Registries.h"

namespace mobile {

void registerPublicRates(const Registries& registries) {
    registries.screens.addForPhone<LoginRatesViewPhoneController, phone::LoginRatesView>(
        Screen::loginRates, "Sample Rates", {.replaces = true});
    registries.screens.addForTablet<LoginRatesViewTabletController, tablet::LoginRatesView>(Screen::loginRates,
                                                                                            "Sample Rates");
    // Both moments may occur in one run; a second `release` finds no session or archive and
    // changes nothing.
    for (const auto moment : {Moment::sessionBound, Moment::ending})
        registries.moments.at(moment, [](TradingApplication&) { PublicPrices::instance().release(); });
}

}  // namespace mobile

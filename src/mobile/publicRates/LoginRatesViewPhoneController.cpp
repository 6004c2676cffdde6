/*
 * Runs the phone's public rates page: it starts the prices, fills the list once they are ready,
 * and opens a symbol's page on a selection. `PublicRatesController` reports readiness through a
 * callback, which sets the busy state and creates the list's controller. The session it holds
 * supplies the data model to the list and to the symbol pages.
 */
#include "mobile/publicRates/LoginRatesViewPhoneController.h"

#include "base/CrashReport.h"
#include "mobile/details/rates/SymbolDetailsPhoneView.h"
#include "mobile/main/RatesDetailedListPhoneController.h"
#include "mobile/publicRates/PublicRatesController.h"
#include "mobile/publicRates/QMSymbolDetailsPhoneViewController.h"
#include "mobile/publicRates/XmlRatesSession.h"
#include "mobile/screens/IViewFactory.h"
#include "stage/Events.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

LoginRatesViewPhoneController::LoginRatesViewPhoneController() : ViewControllerBase("loginRates") {}

void LoginRatesViewPhoneController::initialize() {
    ViewControllerBase::initialize();
    mSelection = list().subscribe(stage::change, [this](base::Event&) { openSelectedSymbol(); });
}

// After the base has initialized its sub-controllers, because the list's controller may be created much later.
void LoginRatesViewPhoneController::onInitializeComplete() {
    ViewControllerBase::onInitializeComplete();
    // Stored before `initialize`, because the callback may run inside that call and
    // `createListController` reads `mRates`. If the prices are already loaded, the list is created
    // right there.
    mRates = std::make_shared<PublicRatesController>([this](bool ready) {
        setBusy(!ready);
        if (ready) createListController();
    });
    registerController(mRates);
    mRates->initialize();
}

void LoginRatesViewPhoneController::finalize() {
    mSelection.end();
    ViewControllerBase::finalize();
    // Released only after the base has finalized, because the list's controller works on the data
    // model of the session that `mRates` holds.
    mRates.reset();
}

// Runs once: after reporting true, `PublicRatesController` no longer listens for changes.
void LoginRatesViewPhoneController::createListController() {
    constexpr bool tradeTaps = false;
    auto& model = mRates->session()->dataModel();
    const auto controller = std::make_shared<RatesDetailedListPhoneController>(
        model, *model.offers(), list(), viewConfig(), environment(), nullptr, tradeTaps);
    controller->initialize();
    registerController(controller);
}

void LoginRatesViewPhoneController::openSelectedSymbol() {
    const auto offer = std::dynamic_pointer_cast<model::Row>(list().selectedItem());
    // A cleared selection gives a null offer. The other two checks keep a quick second tap from
    // pushing another page while this one is leaving or the navigator has a change pending.
    if (!offer || !isActive() || navigator()->isAskedToChange()) return;
    base::CrashReport::log("View symbol details before login");
    // Gets the session itself and not just the row, so the prices it shows stay alive even if the
    // streaming ends beneath it.
    const auto details = std::make_shared<QMSymbolDetailsPhoneViewController>(mRates->session());
    details->setEnvironment(environment());
    details->setRow(offer);
    navigator()->push(stage::viewClass<SymbolDetailsPhoneView>(), details, viewFactory().pushPageTransition());
}

}  // namespace mobile

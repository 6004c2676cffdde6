#include "mobile/publicRates/LoginRatesViewTabletController.h"

#include "mobile/details/rates/SymbolDetailsTabletViewController.h"
#include "mobile/publicRates/PublicRatesController.h"
#include "mobile/publicRates/QMSymbolDetailsViewController.h"

namespace mobile {

using QMSymbolDetailsTabletViewController = QMSymbolDetailsViewController<SymbolDetailsTabletViewController>;

// The prices start first, because the base builds its list on their data model, even while that is empty.
void LoginRatesViewTabletController::initialize() {
    const auto rates = std::make_shared<PublicRatesController>([this](bool ready) { setBusy(!ready); });
    mSession = rates->session();
    SymbolsPortraitViewController::initialize();
    registerController(rates);
}

model::FXDataModel& LoginRatesViewTabletController::dataModel() const { return mSession->dataModel(); }

std::shared_ptr<RowDetailsViewController> LoginRatesViewTabletController::createDetailsViewController() {
    return std::make_shared<QMSymbolDetailsTabletViewController>(mSession);
}

}  // namespace mobile

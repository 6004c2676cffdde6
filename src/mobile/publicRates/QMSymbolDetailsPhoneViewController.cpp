/*
 * Adjusts the phone's symbol page for use before login: it puts the Log in button into the action
 * bar and turns off the account bar.
 */
#include "mobile/publicRates/QMSymbolDetailsPhoneViewController.h"

#include "mobile/details/RowDetailsPhoneLayoutController.h"
#include "mobile/details/RowDetailsView.h"

namespace mobile {

void QMSymbolDetailsPhoneViewController::initialize() {
    QMSymbolDetailsViewController::initialize();
    detailsView().setActionContent(PublicLogin::makeActionContent(true));
}

std::shared_ptr<RowDetailsLayoutController> QMSymbolDetailsPhoneViewController::createLayoutController() {
    auto layout = QMSymbolDetailsViewController::createLayoutController();
    // The cast is to a reference, so a base that returned another layout type would cause
    // `std::bad_cast` here.
    dynamic_cast<RowDetailsPhoneLayoutController&>(*layout).setHasAccountBar(false);
    return layout;
}

}  // namespace mobile

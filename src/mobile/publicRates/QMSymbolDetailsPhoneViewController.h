// The phone's page of a symbol before login. It has the Log in button in place of the account's.
#pragma once

#include "mobile/publicRates/QMSymbolDetailsViewController.h"

namespace mobile {

class QMSymbolDetailsPhoneViewController final
    : public QMSymbolDetailsViewController<SymbolDetailsPhoneViewController> {
public:
    using QMSymbolDetailsViewController::QMSymbolDetailsViewController;

    void initialize() override;

protected:
    std::shared_ptr<RowDetailsLayoutController> createLayoutController() override;
};

}  // namespace mobile

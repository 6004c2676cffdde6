// The phone's list of public rates. It is busy and empty until the first prices have arrived; a tap on a row opens
// the page of its symbol.
#pragma once

#include "mobile/pages/ViewControllerBase.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

class PublicRatesController;

class LoginRatesViewPhoneController final : public ViewControllerBase {
public:
    LoginRatesViewPhoneController();

    void initialize() override;
    void onInitializeComplete() override;
    void finalize() override;

private:
    ui::DetailedList& list() const { return *get<ui::DetailedList>("ratesList"); }
    void createListController();
    void openSelectedSymbol();

    std::shared_ptr<PublicRatesController> mRates;
    base::Subscription mSelection;
};

}  // namespace mobile

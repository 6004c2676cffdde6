// The phone's page of public rates: the list under an action bar with the logo and the Log in button.
#pragma once

#include "mobile/screens/TradingViewBase.h"
#include "ui/lists/DetailedList.h"

namespace mobile::phone {

class LoginRatesView final : public TradingViewBase {
public:
    LoginRatesView();

    const std::shared_ptr<ui::DetailedList> ratesList;

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;
};

}  // namespace mobile::phone

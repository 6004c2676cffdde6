// The pages of public rates, under an action bar with the logo and the Log in button: a list on the phone, and the
// split view on the tablet.
#pragma once

#include "mobile/main/split/TabletTradingView.h"
#include "mobile/pages/TradingViewBase.h"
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

namespace mobile::tablet {

class LoginRatesView final : public TabletTradingView {
public:
    LoginRatesView();
};

}  // namespace mobile::tablet

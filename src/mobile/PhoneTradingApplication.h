// The application on a phone. After each order it shows the order's number and offers to go to the list that holds
// it.
#pragma once

#include "mobile/login/InvokeProcessor.h"
#include "mobile/pages/PhoneViewFactory.h"
#include "mobile/shell/SubscriptionConfigController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/orders/OrderConfirmations.h"

namespace mobile {

class PhoneTradingApplication final : public TradingApplication {
public:
    PhoneTradingApplication(MobileApplicationBase& view, const base::Ports& ports, const ScreenRegistry& screens,
                            const ApplicationMoments& moments);

    IViewFactory& viewFactory() override { return mViewFactory; }
    IInvokeProcessor& invokeProcessor() override { return mInvokeProcessor; }
    void bindConnection(const LoggedInSession& login) override;
    void logout() override;

private:
    PhoneViewFactory mViewFactory;
    InvokeProcessor mInvokeProcessor{*this};
    SubscriptionConfigController mSubscriptions;
    OrderConfirmations mConfirmations{*this};
};

}  // namespace mobile

// What both deposit wizards share: the back-office client, the wait for its first answer, and their end.
//
// Every way out of a wizard passes through `onFinalize`. If the trader has submitted a payment and not yet read its
// outcome, he is told that, and nothing else.
#pragma once

#include <optional>
#include <string_view>

#include "mobile/deposits/ViewNavigationController.h"
#include "mobile/deposits/ws/KWDWebService.h"
#include "mobile/screens/IViewFactory.h"

namespace mobile {

class DepositNavigationControllerBase : public ViewNavigationController {
public:
    using ViewNavigationController::ViewNavigationController;

    void start() override;  // needs a session with a deposit service

protected:
    virtual void onWSInitialized(const KWDWebServiceEvent& event) = 0;
    virtual std::size_t receiptPage() const = 0;

    void next() override;
    void onFinalize() override;

    template <class Controller, class Transaction>
    Page makePage(ScreenKey<Controller> screen, std::shared_ptr<Transaction> transaction) const {
        auto page = viewFactory().make(screen);
        page->transaction = std::move(transaction);
        page->depositConfig = mConfig;
        page->webService = mWebService;
        return page;
    }

private:
    void onServiceReady(KWDWebServiceEvent& event);
    void onServiceFailed(KWDWebServiceEvent& event);
    void onSessionStatus();
    void showLoadingPopup();
    void closeLoadingPopup();
    void cancelWith(std::string_view messageId);

    std::shared_ptr<KWDWebService> mWebService;
    std::shared_ptr<const DepositConfig> mConfig;  // null until the service is ready
    std::optional<int> mStartError;                // reported when the disclaimer is accepted
    std::string_view mEndMessageId;
    std::shared_ptr<ui::DialogControllerBase> mLoadingPopup;
    base::Subscriptions mServiceStart;
    base::Subscription mLoadingCancelled, mSessionStatus, mSessionEnd;
};

}  // namespace mobile

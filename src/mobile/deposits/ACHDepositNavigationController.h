// The bank-transfer wizard: disclaimer, payment, receipt. Transfers are always in US dollars.
#pragma once

#include "mobile/deposits/DepositNavigationControllerBase.h"
#include "mobile/deposits/pages/ACHDepositsDialogControllerBase.h"

namespace mobile {

// Steps through three pages that share one transaction, which exists from the start and is filled
// in when the service reports ready. Only the billing address is taken over from the service's own
// transaction.
class ACHDepositNavigationController final : public DepositNavigationControllerBase {
public:
    using DepositNavigationControllerBase::DepositNavigationControllerBase;

protected:
    // The values index the array in createNextView(), so both must keep the same order.
    enum { PAGE_DISCLAIMER, PAGE_PAYMENT, PAGE_RECEIT };

    Page createNextView(std::size_t index) override {
        constexpr ScreenKey<ACHDepositsDialogControllerBase> pages[] = {
            Screen::achDepositDisclaimer, Screen::achDepositPayment, Screen::achDepositReceipt};
        // Index 3 is past the receipt and yields null instead of reading beyond the array.
        return index > PAGE_RECEIT ? nullptr : makePage(pages[index], mTransaction);
    }
    std::size_t receiptPage() const override { return PAGE_RECEIT; }
    void onWSInitialized(const KWDWebServiceEvent& event) override {
        mTransaction->deposit.currency = "USD";
        mTransaction->billingAddress = event.transaction->billingAddress;
    }

private:
    const std::shared_ptr<ACHDepositTransaction> mTransaction = std::make_shared<ACHDepositTransaction>();
};

}  // namespace mobile

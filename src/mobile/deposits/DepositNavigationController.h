// The card wizard: disclaimer, billing address, payment, receipt.
#pragma once

#include "mobile/deposits/DepositNavigationControllerBase.h"
#include "mobile/deposits/pages/DepositsDialogControllerBase.h"

namespace mobile {

// Steps through four pages around a transaction that comes from the service. Unlike the
// bank-transfer wizard, it adopts the service's transaction object itself and creates none of its
// own.
class DepositNavigationController final : public DepositNavigationControllerBase {
public:
    using DepositNavigationControllerBase::DepositNavigationControllerBase;

protected:
    // The order must match the array in createNextView(), which is indexed with these values.
    enum { PAGE_DISCLAIMER, PAGE_ADDRESS, PAGE_PAYMENT, PAGE_RECEIT };

    Page createNextView(std::size_t index) override {
        constexpr ScreenKey<DepositsDialogControllerBase> pages[] = {Screen::depositDisclaimer,
                                                                     Screen::depositBillingAddress,
                                                                     Screen::depositPayment, Screen::depositReceit};
        // Index 4 lies past the receipt and yields null.
        return index > PAGE_RECEIT ? nullptr : makePage(pages[index], mTransaction);
    }
    // A reset leads to the address page, index 1, so the disclaimer is not shown again.
    std::size_t resetPage() const override { return PAGE_ADDRESS; }
    std::size_t receiptPage() const override { return PAGE_RECEIT; }
    void onWSInitialized(const KWDWebServiceEvent& event) override { mTransaction = event.transaction; }

private:
    std::shared_ptr<DepositTransaction> mTransaction;  // null until the service is ready
};

}  // namespace mobile

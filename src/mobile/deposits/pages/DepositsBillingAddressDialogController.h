// The second page of the card wizard. The trader chooses account, currency and amount and checks the address; then
// the back office creates the deposit, which moves no money yet.
#pragma once

#include <optional>

#include "mobile/deposits/pages/DepositsDialogControllerBase.h"
#include "mobile/deposits/pages/FundingFields.h"

namespace mobile {

class DepositsBillingAddressDialogController final : public DepositsDialogControllerBase {
public:
    void deactivate() override;

protected:
    void initialize() override;
    void onInitializeComplete() override { mFields->onAccountsListed(); }
    void onOK() override;

private:
    void listCurrencies();
    std::string currency() const;
    const DepositCurrencyConfig* limits() const;  // of the chosen currency; null if it has none
    void showLimits();
    void showProgress(bool isEditingAddress);
    void onCreated();
    void onFailed(KWDWebServiceEvent& event);

    std::optional<FundingFields> mFields;
};

}  // namespace mobile

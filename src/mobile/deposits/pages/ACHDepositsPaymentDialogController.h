// The second page of the bank-transfer wizard. It takes the amount and the bank account; Submit makes the transfer
// in a single call.
#pragma once

#include <optional>

#include "mobile/deposits/pages/ACHDepositsDialogControllerBase.h"
#include "mobile/deposits/pages/FundingFields.h"

namespace mobile {

class ACHDepositsPaymentDialogController final : public ACHDepositsDialogControllerBase {
public:
    static constexpr double AMOUNT_MIN = 100, AMOUNT_MAX = 50'000;
    static constexpr double AMOUNT_MONTH = 50'000;  // only shown; the back office enforces it

    void deactivate() override;

protected:
    void initialize() override;
    void onInitializeComplete() override { mFields->onAccountsListed(); }
    void onOK() override;

private:
    void updateAmountLimit();
    bool canSubmit() const;
    void updateContinueButton() { enableOK(canSubmit()); }
    void loadBankAccount();
    void storeBankAccount();
    void onAnswer();
    void onFailed(KWDWebServiceEvent& event);

    std::optional<FundingFields> mFields;
    bool mSavingDecided = false;  // the box says what the trader wants: he changed it, or saw what is stored
};

}  // namespace mobile

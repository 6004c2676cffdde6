// The fields that both wizards have: the account to fund, the amount and the billing address.
//
// It dispatches CHANGE when the amount or the address is edited. The address is always kept as it is shown.
#pragma once

#include <memory>

#include "base/Subscriptions.h"
#include "mobile/deposits/records/Deposit.h"
#include "mobile/deposits/records/DepositConfig.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/fields/selection/AccountSelectionController.h"

namespace ui {
class IFXDialog;
class IFXNumberEditBox;
}  // namespace ui

namespace mobile {

class BillingAddressControl;

class FundingFields final : public base::EventDispatcher, private ApplicationAccess {
public:
    static constexpr base::EventType<base::Event> CHANGE{"fundingChange"};

    // Fills the page's controls. The records must outlive this object and the page's view.
    FundingFields(ui::IFXDialog& page, model::FXDataModel& model, Deposit& deposit, BillingAddress& address,
                  const DepositConfig& config);
    ~FundingFields() override;

    // The page registers it, and calls `onAccountsListed` when it has been initialized.
    const std::shared_ptr<ui::AccountSelectionController>& accounts() const { return mAccounts; }
    void onAccountsListed();

    BillingAddressControl& addressControl() const { return mAddressControl; }
    bool isAddressComplete() const { return mAddress.isComplete(mConfig.accountType); }
    bool isComplete() const { return isAddressComplete() && amount() > 0 && mAccounts->row(); }
    double amount() const;  // rounded to the cent, also while the number pad still shows more decimals
    std::string amountText() const;

    void fillDeposit();  // with account and amount; only if `isComplete`

private:
    void listOwnAccounts(model::FXDataModel& model);

    Deposit& mDeposit;
    BillingAddress& mAddress;
    const DepositConfig& mConfig;
    const std::shared_ptr<ui::IFXComboBox> mAccountCombo;
    const std::shared_ptr<ui::IFXNumberEditBox> mAmountEdit;
    BillingAddressControl& mAddressControl;
    const std::shared_ptr<ui::AccountSelectionController> mAccounts;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile

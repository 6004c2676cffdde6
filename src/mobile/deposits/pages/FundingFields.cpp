#include "mobile/deposits/pages/FundingFields.h"

#include "base/AsciiCase.h"
#include "base/ObservableList.h"
#include "mobile/deposits/forms/BillingAddressControl.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "model/FXDataModel.h"
#include "model/TradingCalculator.h"
#include "model/tables/Table.h"
#include "net/session/AuthenticationParams.h"
#include "stage/Events.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/contracts/IFXNumberEditBox.h"

namespace mobile {
namespace {

bool namesAccountOwners(const model::Table& accounts) {
    for (std::size_t i = 0; i < accounts.rowCount(); ++i) {
        if (!accounts.getRow(static_cast<std::ptrdiff_t>(i))->getString("ownerLoginId").empty()) return true;
    }
    return false;
}

}  // namespace

FundingFields::FundingFields(ui::IFXDialog& page, model::FXDataModel& model, Deposit& deposit,
                             BillingAddress& address, const DepositConfig& config)
    : mDeposit(deposit),
      mAddress(address),
      mConfig(config),
      mAccountCombo(std::dynamic_pointer_cast<ui::IFXComboBox>(page.getControl("accountCombo"))),
      mAmountEdit(std::dynamic_pointer_cast<ui::IFXNumberEditBox>(page.getControl("amountEdit"))),
      mAddressControl(dynamic_cast<BillingAddressControl&>(*page.view()->asComponent()->member("addressControl"))),
      mAccounts(std::make_shared<ui::AccountSelectionController>(mAccountCombo, model)) {
    listOwnAccounts(model);

    mAmountEdit->setText({});
    if (deposit.amount > 0) mAmountEdit->setValue(deposit.amount);
    mSubscriptions +=
        mAmountEdit->events().subscribe(stage::change, [this](base::Event&) { dispatch(base::Event(CHANGE)); });

    mAddressControl.setAddress(address, config.accountType, config.enabledCountries);
    mAddressControl.apply();  // a country that is not enabled is dropped
    mAddressControl.expand(!isAddressComplete());
    mSubscriptions += mAddressControl.subscribe(stage::change, [this](base::Event&) {
        mAddressControl.apply();
        dispatch(base::Event(CHANGE));
    });
}

// The page may still be sliding away. It must not react when a reconnect empties the accounts table meanwhile.
FundingFields::~FundingFields() { mAccounts->finalize(); }

// Only one protocol family says who owns an account. With the others, the back office alone checks that.
void FundingFields::listOwnAccounts(model::FXDataModel& model) {
    if (namesAccountOwners(*model.accounts())) {
        const auto login = base::toLower(application().lastLogin().authenticationParams->login());
        mSubscriptions += mAccounts->addFilter([login](const model::RowRef& account) {
            return base::toLower(account->getString("ownerLoginId")) == login;
        });
    }
    mAccounts->setDescending(false);
    mAccounts->setAccountId(mDeposit.accountId.empty() ? viewConfig().selectedAccountId() : mDeposit.accountId);
}

void FundingFields::onAccountsListed() {
    mAccountCombo->setEnabled(mAccountCombo->items()->length() > 1);
    dispatch(base::Event(CHANGE));
}

double FundingFields::amount() const { return model::TradingCalculator::round(mAmountEdit->value(), 2); }
std::string FundingFields::amountText() const { return mAmountEdit->text(); }

void FundingFields::fillDeposit() {
    mDeposit.accountId = mAccounts->accountId();
    mDeposit.accountName = mAccounts->row()->getString("accountName");
    mDeposit.amount = amount();
}

}  // namespace mobile

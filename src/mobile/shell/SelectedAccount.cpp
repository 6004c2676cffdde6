#include "mobile/shell/SelectedAccount.h"

#include <algorithm>

#include "mobile/shell/ViewConfig.h"
#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/IFeatureAccessController.h"
#include "model/account/Account.h"
#include "model/rows/IRowsFilter.h"
#include "model/tables/AccountTableGroup.h"
#include "model/tables/ITableGroupManager.h"
#include "model/tables/Table.h"

namespace mobile {

namespace {

// The accounts that may be shown, in the table's order.
std::vector<model::RowRef> shownAccounts(const model::FXDataModel& model) {
    std::vector<model::RowRef> accounts;
    auto& table = *model.accounts();
    const auto filter = table.createDefaultFilter();
    for (const auto& row : table.rows().all()) {
        if (!filter || filter->isRowVisible(*row)) accounts.push_back(row);
    }
    return accounts;
}

bool isGloballyEnabled(const model::FXDataModel& model, model::Feature feature) {
    return model.properties().featureAccess()->check(feature, model::FeatureContext::Global()) ==
           model::FeatureStatus::Enabled;
}

}  // namespace

SelectedAccount::~SelectedAccount() { release(); }

void SelectedAccount::selectLast() {
    const auto accounts = shownAccounts(mModel);
    if (accounts.empty()) return;
    const auto idOf = [](const model::RowRef& account) { return account->getString("accountId"); };
    const auto last = std::ranges::find(accounts, mLast, idOf);
    const auto& account = last != accounts.end() ? *last : accounts.front();
    mView.setSelectedAccountId(idOf(account));
    mModel.calculationSettings().setMarginAccountId(idOf(account));
    mModel.calculationSettings().setBaseUnitSize(account->getInt("baseUnitSize"));
}

bool SelectedAccount::isOneOfMany() const { return shownAccounts(mModel).size() > 1; }

bool SelectedAccount::isHedgingEnabled() const {
    const auto account = mModel.accounts()->findRow("accountId", mView.selectedAccountId());
    return !account || !model::netsPositions(*account);
}

void SelectedAccount::follow() {
    show();
    mChange = mView.subscribe(ViewConfig::EVENT_ACCOUNT_CHANGE, [this](base::Event&) { show(); });
}

void SelectedAccount::show() {
    if (!mView.selectedAccountId().empty()) mLast = mView.selectedAccountId();
    const auto before = std::move(mGroup);  // kept until the listeners have switched to the new group
    applySettings();
    auto& groups = mModel.tableGroupManager();
    if (!mView.selectedAccountId().empty()) mGroup = groups.createAccountDetails(mView.selectedAccountId());
    mView.setTableGroup(mGroup ? mGroup.get() : &groups.mainGroup());
    if (before) groups.removeGroup(before.get());
}

void SelectedAccount::release() {
    mChange.end();
    mView.setTableGroup(nullptr);
    if (mGroup) mModel.tableGroupManager().removeGroup(mGroup.get());
}

void SelectedAccount::applySettings() {
    const auto account = mModel.accounts()->findRow("accountId", mView.selectedAccountId());
    if (!account) return;
    const bool threeLevels = isGloballyEnabled(mModel, model::Feature::ThreeLevelMargin);
    const double requirement = account->getNumber(threeLevels ? "marginReqEntry" : "marginReq");
    const auto type = account->getString("marginReqType");

    std::int32_t unitSize = account->getInt("baseUnitSize");
    std::string marginAccount;
    double percent = 0, money = 0;
    if (unitSize != 0) {
        marginAccount = account->getString("accountId");
        if (type == "M") money = requirement;
        if (type == "P") percent = requirement;
    } else {
        unitSize = mModel.properties().baseUnitSize();
    }
    if (percent == 0 && money == 0) percent = 1;

    auto& settings = mModel.calculationSettings();
    settings.setBaseUnitSize(unitSize);
    if (isGloballyEnabled(mModel, model::Feature::LeverageProfiles))
        settings.setMarginAccountId(marginAccount);
    else
        settings.setMarginRequirements(percent, money);
}

}  // namespace mobile

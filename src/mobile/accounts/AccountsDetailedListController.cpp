#include "mobile/accounts/AccountsDetailedListController.h"

#include "config/texts/ViewResourceId.h"
#include "mobile/accounts/AccountBarListRenderer.h"
#include "mobile/accounts/AccountListLabelFormatter.h"
#include "mobile/accounts/AccountPopupItemLayout.h"
#include "mobile/shell/AccountDetails.h"
#include "mobile/shell/ViewConfig.h"
#include "model/FXDataModel.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

namespace {

std::vector<Column> accountColumns(bool hasTotal) {
    using config::ViewResourceId;
    return {{.field = "accountName", .id = AccountDetails::Id, .headId = ViewResourceId::LbAccountId},
            {.field = "equity",
             .id = AccountDetails::Equity,
             .headId = ViewResourceId::LbEquity,
             .hasTotal = hasTotal}};
}

}  // namespace

AccountsDetailedListController::AccountsDetailedListController(model::FXDataModel& dataModel,
                                                               ui::DetailedList& list, ViewConfig& config,
                                                               bool hasTotal)
    : TableListController(dataModel, *dataModel.accounts(), list, accountColumns(hasTotal)), mConfig(config) {}

void AccountsDetailedListController::initialize() {
    auto& list = listControl();
    list.setItemRenderer(stage::factory<AccountBarListRenderer>());
    TableListController::initialize();

    for (const auto& account : rows()->items()) {
        if (account->get("accountId").toText() == mConfig.selectedAccountId()) setSelectedItem(account);
    }
    mTaps += list.subscribe(stage::change, [this](base::Event&) { onAccountTapped(); });
    if (rows()->length() == 1)
        mTaps += list.subscribe(stage::click, [this](base::Event&) { dispatch(base::Event(change)); });
}

void AccountsDetailedListController::finalize() {
    mTaps.clear();
    TableListController::finalize();
}

void AccountsDetailedListController::onAccountTapped() {
    const auto account = selectedItem();
    if (!account || account->get("accountId").toText() == mConfig.selectedAccountId()) return;
    mConfig.setSelectedAccountId(account->get("accountId").toText());
    dispatch(base::Event(change));
}

std::vector<ui::ListItemDetail> AccountsDetailedListController::createDetails() const {
    return {{AccountDetails::Id, "accountName"}, {AccountDetails::Equity, "equity"}};
}

std::shared_ptr<ui::IListItemLayout> AccountsDetailedListController::createItemLayout() const {
    return std::make_shared<AccountPopupItemLayout>();
}

std::shared_ptr<ui::IListItemLabelFormatter> AccountsDetailedListController::createLabelFormatter() const {
    return std::make_shared<AccountListLabelFormatter>();
}

std::string_view AccountsDetailedListController::getItemStyle(const base::ItemRef&, int fieldId) {
    return fieldId == AccountDetails::Id ? "accountListId" : "accountListValue";
}

}  // namespace mobile

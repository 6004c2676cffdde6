#include "mobile/main/TabDetailsController.h"

#include <algorithm>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/TableViewControllerBase.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"
#include "ui/lists/OldPrices.h"
#include "ui/trading/TableTrust.h"

namespace mobile {

TabDetailsController::TabDetailsController(std::shared_ptr<net::ITradingSession> session, model::Table& table,
                                           MainTabs tabs)
    : mSession(std::move(session)),
      mTable(table.shared_from_this()),
      mTabs(std::move(tabs)),
      mTab(mTabs->at(static_cast<std::size_t>(findTableTab(*mTabs, table.type())))) {}

TabDetailsController::~TabDetailsController() = default;

void TabDetailsController::initialize() {
    BaseController::initialize();
    mTableView = mTable->dataModel().viewManager().getSharedView(*mTable);
    mTableView->setUpdatePeriod(std::chrono::milliseconds(TableViewControllerBase::UPDATE_PERIOD));
    if (mTable->type() == model::TableType::Summary) mTableView->createTotalRow(false);
    mRows = mTableView->rows()->subscribe(base::collectionChange, this, &TabDetailsController::rowsChanged);
    mStatus = mTable->subscribe(model::tableStatusChange, [this](base::Event&) { updateTabDetails(); });
    mSessionStatus = mSession->subscribe(net::statusUpdate, [this](auto&) { updateTabDetails(); });
    updateTabDetails();
}

void TabDetailsController::finalize() {
    BaseController::finalize();
    mRows.end();
    mStatus.end();
    mSessionStatus.end();
    if (!mTableView) return;
    activate();
    mTable->dataModel().viewManager().releaseSharedView(mTableView);
    mTableView.reset();
}

void TabDetailsController::activate() {
    if (mTableView && std::exchange(mSuspended, false)) mTableView->resumeUpdates();
}

void TabDetailsController::deactivate() {
    if (mTableView && !std::exchange(mSuspended, true)) mTableView->suspendUpdates();
}

void TabDetailsController::rowsChanged(const base::ListEvent& event) {
    using enum base::ListChange;
    const bool counts = event.change == add || event.change == remove || event.change == reset;
    const bool totals = event.change == update && mTable->type() == model::TableType::Summary &&
                        std::ranges::find(event.items, mTableView->totalRow()) != event.items.end();
    if (counts || totals) updateTabDetails();
}

std::string TabDetailsController::detailsText() const {
    if (!ui::isTableCurrent(*mSession, *mTable))
        return base::localizedText(config::ViewResourceId::LbChartsLoading);
    if (mTable->type() == model::TableType::Summary)
        return base::Convertor::formatMoney(mTableView->totalRow()->getNumber("netPL"));
    return std::to_string(mTableView->rows()->length());
}

void TabDetailsController::updateTabDetails() {
    const base::Value text = "(" + detailsText() + ")";
    const base::Value enabled = isLoaded(mTable->status());
    const bool isOldSum = mTable->type() == model::TableType::Summary && mTableView->hasOldPrices();
    const base::Value alpha = isOldSum ? ui::oldPriceAlpha : 1;
    if (mTab->get("detailsText") == text && mTab->get("detailsAlpha") == alpha && mTab->get("enabled") == enabled)
        return;
    mTab->set("detailsText", text);
    mTab->set("detailsAlpha", alpha);
    mTab->set("enabled", enabled);
    mTabs->update({mTab});
}

}  // namespace mobile

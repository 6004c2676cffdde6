/*
 * Narrows a selector to the rows that open positions refer to. The constructor hangs a test on the
 * selector, which puts its rows to it when it builds its list, and the removal of a position makes
 * the selector rebuild. The subclasses replace the test: one also ties it to the chosen account,
 * the other leaves out hedging accounts.
 */
#include "ui/fields/selection/ByTradeRowSelectionFilter.h"

#include <algorithm>

#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/selection/IRowSelectionController.h"

namespace ui {

ByTradeRowSelectionFilter::ByTradeRowSelectionFilter(std::shared_ptr<IRowSelectionController> selector,
                                                     std::string field, model::FXDataModel& model)
    : mSelector(std::move(selector)), mField(std::move(field)), mModel(model) {
    // The lambda holds a bare `this`, so `finalize` has to end the subscription before the filter
    // goes away. The call is virtual, so the rule of the subclass applies.
    mFilter = mSelector->addFilter([this](const model::RowRef& row) { return isRowVisible(*row); });
}

void ByTradeRowSelectionFilter::initialize() {
    BaseController::initialize();
    if (positions()) mPositionsChange = positions()->rows().subscribe(*this);
}

void ByTradeRowSelectionFilter::finalize() {
    mPositionsChange.end();
    mFilter.end();
    BaseController::finalize();
}

model::Table* ByTradeRowSelectionFilter::positions() const { return mModel.openPositions(); }

void ByTradeRowSelectionFilter::applyFilter() { mSelector->refresh(); }

bool ByTradeRowSelectionFilter::isRowVisible(const model::Row& row) const {
    return positions() && positions()->findRow(mField, row.getString(mField));
}

// ---- net stops and limits

NetStopLimitSymbolFilter::NetStopLimitSymbolFilter(std::shared_ptr<IRowSelectionController> symbols,
                                                   std::shared_ptr<IRowSelectionController> accounts,
                                                   model::FXDataModel& model)
    : ByTradeRowSelectionFilter(std::move(symbols), "currency", model), mAccounts(std::move(accounts)) {}

void NetStopLimitSymbolFilter::initialize() {
    ByTradeRowSelectionFilter::initialize();
    // The list depends on the chosen account too, so another account has to rebuild it.
    mAccountChange = mAccounts->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { applyFilter(); });
}

void NetStopLimitSymbolFilter::finalize() {
    mAccountChange.end();
    ByTradeRowSelectionFilter::finalize();
}

bool NetStopLimitSymbolFilter::isRowVisible(const model::Row& offer) const {
    const auto account = mAccounts->row();
    if (!account || !positions()) return false;
    const auto accountId = account->getString("accountId"), symbol = offer.getString("currency");
    // One position must match in both fields. The search of the base class by symbol alone would
    // also accept a symbol held only by another account.
    return std::ranges::any_of(positions()->rows().all(), [&](auto& position) {
        return position->getString("accountId") == accountId && position->getString("currency") == symbol;
    });
}

bool NetStopLimitAccountFilter::isRowVisible(const model::Row& account) const {
    return account.getString("hedging") != "Y" && ByTradeRowSelectionFilter::isRowVisible(account);
}

}  // namespace ui

/*
 * Ties a stop or limit to everything an account holds in one symbol. The account and offer
 * selections lead to the first matching position, which gives the side, and to the first matching
 * net order, which gives the existing rate and trailing step. Both are looked up afresh on each
 * call, while the market rate and side are copied into the shared `params()`. Changes of account,
 * offer or orders therefore refresh that copy where needed before they recalculate.
 */
#include "ui/fields/stops/NetStopLimitEditController.h"

#include "model/FXDataModel.h"
#include "model/restrictions/StopLimitRestrictionSet.h"
#include "model/rows/IRowsFilter.h"
#include "model/tables/Table.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/IMarketSideController.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/selection/SameRow.h"

namespace ui {

using model::MarketSide;

namespace {

// The first row of an account in a symbol that is accepted.
template <class Accept>
model::RowRef findHeld(const model::Table* table, const model::RowRef& account, const model::RowRef& offer,
                       Accept accept) {
    // A missing table, account or offer gives null, so callers may ask before anything is
    // selected.
    if (!table || !account || !offer) return nullptr;
    const auto accountId = account->getString("accountId"), symbol = offer->getString("currency");
    for (const auto& row : table->rows().all()) {
        if (row->getString("accountId") == accountId && row->getString("currency") == symbol && accept(*row))
            return row;
    }
    return nullptr;
}

}  // namespace

// The base class gets no side controller, because `marketSide()` is overridden to take the side
// from the positions.
NetStopLimitEditController::NetStopLimitEditController(model::CloseOrderType type, StopLimitControls controls,
                                                       std::shared_ptr<IRowSelectionController> offers,
                                                       std::shared_ptr<IRowSelectionController> accounts,
                                                       model::FXDataModel& model)
    : NewOrderStopLimitEditController(type, std::move(controls), std::move(offers), nullptr, model),
      mAccounts(std::move(accounts)),
      mPositionsFilter(model.openPositions() ? model.openPositions()->createDefaultFilter() : nullptr) {}

void NetStopLimitEditController::initialize() {
    // `baseRate()` returns the stored entry rate, so it is filled before the base class
    // initializes.
    readMarket();
    NewOrderStopLimitEditController::initialize();
    mAccount = mAccounts->row();
    mAccountChange = mAccounts->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) {
        startAnew();
        // `std::exchange` stores the new account and yields the previous one. Only a different
        // account resets the field; an event for the same account keeps the trader's entry.
        recalc(!isSameRow(std::exchange(mAccount, mAccounts->row()), mAccounts->row()));
    });
    if (auto* orders = dataModel().orders()) mOrdersChange = orders->rows().subscribe(*this);
}

void NetStopLimitEditController::finalize() {
    mOrdersChange.end();
    mAccountChange.end();
    NewOrderStopLimitEditController::finalize();
}

// ---- what the account holds

model::RowRef NetStopLimitEditController::firstPosition() const {
    // `findHeld` tests the table before it calls the lambda, which matters because the filter is
    // null if there was no positions table at construction.
    return findHeld(dataModel().openPositions(), mAccounts->row(), selectedOffer(),
                    [this](auto& row) { return mPositionsFilter->isRowVisible(row); });
}

MarketSide NetStopLimitEditController::marketSide() const {
    const auto position = firstPosition();
    // Without a position the side is BUY. A position whose `isBuy` is false gives SELL, and
    // `readMarket()` then takes the offer's "sell" rate.
    return !position || position->getBoolean("isBuy") ? MarketSide::BUY : MarketSide::SELL;
}

bool NetStopLimitEditController::isOfThisKind(const model::Row& order) const {
    return order.getBoolean(isStop() ? "isNetStopOrder" : "isNetLimitOrder");
}

model::RowRef NetStopLimitEditController::existingOrder() const {
    return findHeld(dataModel().orders(), mAccounts->row(), selectedOffer(),
                    [this](auto& row) { return isOfThisKind(row); });
}

double NetStopLimitEditController::originalRate() const {
    const auto order = existingOrder();
    // 0 stands for no order; the base class's `exists()` relies on it.
    return order ? order->getNumber("rate") : 0;
}

std::int32_t NetStopLimitEditController::trailingStep() const {
    const auto order = isStop() ? existingOrder() : nullptr;
    // A limit has no trailing step, so it reports 0 without searching the orders.
    return order ? order->getInt("trailingMinMove") : 0;
}

// ---- changes

void NetStopLimitEditController::readMarket() {
    // With no offer selected, the previous entry rate stays.
    if (const auto offer = selectedOffer())
        params().entryRate = offer->getNumber(marketSide() == MarketSide::BUY ? "buy" : "sell");
}

void NetStopLimitEditController::onOrderChange(const model::Row& order) {
    // Orders that aren't net orders are ignored. For the others, of whatever account, the existing
    // order is looked up again and the trader's entry is kept.
    if (order.getBoolean("isNetQuantity")) recalc(false);
}

void NetStopLimitEditController::startAnew() {
    readMarket();
    params().side = marketSide();
}

void NetStopLimitEditController::onOfferChanged() {
    // Rate and side must belong to the new symbol before the base class reacts to it.
    startAnew();
    NewOrderStopLimitEditController::onOfferChanged();
}

void NetStopLimitEditController::onOfferRowChange() {
    // A price update renews the rate alone; the side is left as it was.
    readMarket();
    NewOrderStopLimitEditController::onOfferRowChange();
}

const model::IStopLimitRestrictions& NetStopLimitEditController::restrictions() const {
    const auto& all = dataModel().stopLimitRestrictions();
    if (isPegged()) return all.netPegged();
    return all.net();
}

}  // namespace ui

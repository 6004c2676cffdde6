/*
 * Keeps a stop or limit editor for a new order in step with the symbol and market side chosen in
 * the dialog. A change of either reloads the matching parameters first and then recalculates, so
 * the base class works from fresh figures. A watcher on the chosen offer row does the same for
 * each update of that row. The market order variant at the end picks its restrictions and the
 * price its distance is measured from.
 */
#include "ui/fields/stops/NewOrderStopLimitEditController.h"

#include "model/FXDataModel.h"
#include "model/binding/RowChangeWatcher.h"
#include "model/restrictions/StopLimitRestrictionSet.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/IMarketSideController.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/selection/SameRow.h"
#include "ui/fields/stops/MarketOrderStopLimitEditController.h"

namespace ui {

using model::MarketSide;

NewOrderStopLimitEditController::NewOrderStopLimitEditController(model::CloseOrderType type,
                                                                 StopLimitControls controls,
                                                                 std::shared_ptr<IRowSelectionController> offers,
                                                                 std::shared_ptr<IMarketSideController> side,
                                                                 model::FXDataModel& model)
    : AStopLimitEditController(type, std::move(controls), model),
      mOffers(std::move(offers)),
      mSide(std::move(side)) {}

NewOrderStopLimitEditController::~NewOrderStopLimitEditController() = default;

void NewOrderStopLimitEditController::initialize() {
    // Symbol and side go into the parameters before the base starts, so that whatever it
    // calculates there rests on the current choice.
    applyOfferParams();
    params().side = marketSide();
    AStopLimitEditController::initialize();
    mCurrentOffer = selectedOffer();
    watchOffer();
    mOfferChange = mOffers->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { onOfferChanged(); });
    if (mSide)
        mSideChange = mSide->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { onMarketSideChanged(); });
}

void NewOrderStopLimitEditController::finalize() {
    // The watcher and both subscriptions hold callbacks on this object, so they end before the
    // base shuts down.
    mWatcher.reset();
    mOfferChange.end();
    mSideChange.end();
    AStopLimitEditController::finalize();
}

model::RowRef NewOrderStopLimitEditController::selectedOffer() const { return mOffers->row(); }

MarketSide NewOrderStopLimitEditController::marketSide() const {
    // Without a side selector the order counts as a buy.
    return mSide ? mSide->marketSide() : MarketSide::BUY;
}

bool NewOrderStopLimitEditController::canResetEnabledCheck() const {
    return AStopLimitEditController::canResetEnabledCheck() && selectedOffer() != mCurrentOffer;
}

void NewOrderStopLimitEditController::watchOffer() {
    // The old watcher goes first, so with no offer selected no row stays watched.
    mWatcher.reset();
    if (const auto offer = selectedOffer())
        mWatcher = model::RowChangeWatcher::watchRow(offer, [this] { onOfferRowChange(); });
}

void NewOrderStopLimitEditController::onOfferChanged() {
    watchOffer();
    applyOfferParams();
    // Selecting the same symbol again gives recalc(false), another one recalc(true). mCurrentOffer
    // is replaced only afterwards, because canResetEnabledCheck() compares with the previous row
    // while this runs.
    recalc(!isSameRow(mCurrentOffer, selectedOffer()));
    mCurrentOffer = selectedOffer();
}

void NewOrderStopLimitEditController::onMarketSideChanged() {
    params().side = marketSide();
    recalcProposal();
}

void NewOrderStopLimitEditController::onOfferRowChange() {
    applyOfferParams();
    recalc(false);
}

// ---- of a market order

const model::IStopLimitRestrictions& MarketOrderStopLimitEditController::restrictions() const {
    const auto& all = dataModel().stopLimitRestrictions();
    if (isPegged()) return all.marketPegged();
    return all.market();
}

double MarketOrderStopLimitEditController::baseRate() const {
    // A buy's stop and a sell's limit start from the bid, a buy's limit and a sell's stop from the
    // ask. For a sell limit both sides of the comparison are false, hence equal, which gives the
    // bid.
    return isStop() == (marketSide() == MarketSide::BUY) ? params().bid : params().ask;
}

}  // namespace ui

/*
 * Lets the stop or limit of a new entry order depend on that order's rate. A copy of the rate is
 * kept in `params()`, set before the base class initializes and renewed by the subscription to the
 * rate controller. Each real change then recalculates the field, in one of two ways depending on
 * the event's flag.
 */
#include "ui/fields/stops/NewEntryStopLimitEditController.h"

#include "model/FXDataModel.h"
#include "model/restrictions/StopLimitRestrictionSet.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/rates/IFXRateController.h"

namespace ui {

NewEntryStopLimitEditController::NewEntryStopLimitEditController(model::CloseOrderType type,
                                                                 StopLimitControls controls,
                                                                 std::shared_ptr<IFXRateController> entryRate,
                                                                 std::shared_ptr<IRowSelectionController> offers,
                                                                 std::shared_ptr<IMarketSideController> side,
                                                                 model::FXDataModel& model)
    : NewOrderStopLimitEditController(type, std::move(controls), std::move(offers), std::move(side), model),
      mEntryRate(std::move(entryRate)) {}

void NewEntryStopLimitEditController::initialize() {
    params().entryRate = mEntryRate->rate();
    NewOrderStopLimitEditController::initialize();
    mEntryRateChange = mEntryRate->subscribe(
        FXChangeEvent::CHANGE, [this](FXChangeEvent& event) { entryRateChanged(event.isResetDefault); });
}

void NewEntryStopLimitEditController::finalize() {
    mEntryRateChange.end();
    NewOrderStopLimitEditController::finalize();
}

const model::IStopLimitRestrictions& NewEntryStopLimitEditController::restrictions() const {
    const auto& all = dataModel().stopLimitRestrictions();
    if (isPegged()) return all.entryPegged();
    return all.entry();
}

// Reads the rate controller directly instead of the copy in `params()`.
double NewEntryStopLimitEditController::baseRate() const { return entryBaseRate(mEntryRate->rate()); }

void NewEntryStopLimitEditController::entryRateChanged(bool byTrader) {
    const double rate = mEntryRate->rate();
    // Events that leave the rate as it was stop here. With 1.1000 stored, an event at 1.1000 does
    // nothing, while one at 1.1050 is stored and recalculated.
    if (rate == params().entryRate) return;
    params().entryRate = rate;
    // Both branches keep what the trader entered in this field; `recalcProposal()` also replaces a
    // value that was merely proposed.
    if (byTrader)
        recalcProposal();
    else
        recalc(false);
}

}  // namespace ui

#include "ui/fields/stops/NewEntryStopLimitEditController.h"

#include "model/FXDataModel.h"
#include "model/restrictions/StopLimitRestrictionSet.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/fields/IFlagController.h"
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
    mEnabledChange = controls().enabled->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) {
        if (enabled()) setInvalid(false);
    });
}

void NewEntryStopLimitEditController::finalize() {
    mEntryRateChange.end();
    mEnabledChange.end();
    NewOrderStopLimitEditController::finalize();
}

const model::IStopLimitRestrictions& NewEntryStopLimitEditController::restrictions() const {
    const auto& all = dataModel().stopLimitRestrictions();
    if (isPegged()) return all.entryPegged();
    return all.entry();
}

double NewEntryStopLimitEditController::baseRate() const { return entryBaseRate(mEntryRate->rate()); }

bool NewEntryStopLimitEditController::canResetEnabledCheck() const {
    return mRateInvalid || NewOrderStopLimitEditController::canResetEnabledCheck();
}

void NewEntryStopLimitEditController::setInvalid(bool invalid) {
    mRateInvalid = invalid;
    controls().edit->setValueInvalid(invalid);
}

// The stop or limit was meant for the order as it was.
void NewEntryStopLimitEditController::switchOff() {
    setInvalid(true);
    setEnabled(false);
}

void NewEntryStopLimitEditController::onOfferChanged() {
    const bool wasEnabled = enabled();
    NewOrderStopLimitEditController::onOfferChanged();
    if (wasEnabled) switchOff();
}

void NewEntryStopLimitEditController::onMarketSideChanged() {
    const bool wasEnabled = enabled();
    NewOrderStopLimitEditController::onMarketSideChanged();
    if (wasEnabled) switchOff();
}

void NewEntryStopLimitEditController::entryRateChanged(bool isResetDefault) {
    const double rate = mEntryRate->rate();
    if (rate == params().entryRate) return;
    params().entryRate = rate;
    const bool startsAnew = isResetDefault && !isPegged();
    recalc(startsAnew);
    if (startsAnew && enabled()) switchOff();
}

}  // namespace ui

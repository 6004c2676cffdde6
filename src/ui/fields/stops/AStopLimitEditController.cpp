/*
 * Edits one stop or limit in a single number field that holds either a rate or a distance in pips;
 * `mIsPegged` tells which. `recalc` is the centre: it sets the field up for the unit, shows the
 * server's value or a proposal, updates the bound, aligns the check box, validates and reports the
 * change. The dirty flag of the rate field separates what the trader entered from what was filled
 * in. Every conversion goes through `toRate` and `toPips`, which need the selected offer. A rate
 * of 0 means that there is no stop or limit.
 */
#include "ui/fields/stops/AStopLimitEditController.h"

#include <cmath>
#include <limits>
#include <utility>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/FXDataModel.h"
#include "model/TradingCalculator.h"
#include "model/TradingProperties.h"
#include "model/restrictions/StopLimitValidator.h"
#include "stage/Events.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/fields/IFlagController.h"
#include "ui/fields/rates/RateEditController.h"
#include "ui/format/RateFormatter.h"

namespace ui {

using base::Convertor;
using config::CommonMessageResourceId;
using model::MarketSide;
using model::TradingCalculator;

namespace {

constexpr int pipDigits = 1;

// The same fault is worded differently for a rate and for a distance; `violation` picks by type
// and unit.
struct InvalidMessages {
    std::string_view rate, pips;
};
constexpr InvalidMessages stopMessages{CommonMessageResourceId::MsgStopInvalid,
                                       CommonMessageResourceId::MsgStopDistanceInvalid};
constexpr InvalidMessages limitMessages{CommonMessageResourceId::MsgLimitInvalid,
                                        CommonMessageResourceId::MsgLimitDistanceInvalid};

}  // namespace

AStopLimitEditController::AStopLimitEditController(model::CloseOrderType type, StopLimitControls controls,
                                                   model::FXDataModel& model)
    : mType(type),
      mControls(std::move(controls)),
      mModel(model),
      mRateCtrl(std::make_unique<RateEditController>(mControls.edit)),
      mRateFormatter(std::make_shared<RateFormatter>()) {
    // The field calls back into this object to format and parse its text. It gets a bare pointer,
    // which is why the destructor takes it out again.
    mControls.edit->setValueFormatter(this);
    mParams.orderType = type;
}

AStopLimitEditController::~AStopLimitEditController() {
    // Another formatter may have been set since; that one must stay.
    if (mControls.edit->valueFormatter() == this) mControls.edit->setValueFormatter(nullptr);
}

// ---- life

void AStopLimitEditController::initialize() {
    BaseController::initialize();
    // Taken over before anything is shown, so `updateInputMode` later sees a difference only when
    // the unit really changes.
    mIsPegged = mControls.inPips && mControls.inPips->checked();
    if (mControls.inPips) {
        mListening += mControls.inPips->events().subscribe(stage::change, [this](base::Event&) {
            mUnit.edit();
            updateInputMode();
        });
    }
    mListening += mControls.enabled->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) {
        recalcEnabled();
        markIfInvalid();
        dispatchChange(false);
    });
    mListening += mRateCtrl->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) {
        showAlternative();
        markIfInvalid();
        dispatchChange(false);
    });
    recalcEnabled();
    // Prices and offer have to be in `mParams` before `recalc`, whose proposal and bounds are
    // computed from them.
    applyOfferParams();
    recalc();
}

void AStopLimitEditController::finalize() {
    mListening.clear();
    mRateCtrl->resetDirty();
    BaseController::finalize();
}

void AStopLimitEditController::applyOfferParams() {
    const auto offer = selectedOffer();
    // Without an offer the previous prices stay in place.
    if (!offer) return;
    mParams.ask = offer->getNumber("buy");
    mParams.bid = offer->getNumber("sell");
    mParams.offerId = offer->getInt("offerId");
}

// ---- whether it is set

bool AStopLimitEditController::enabled() const { return mControls.enabled->boolValue(); }

void AStopLimitEditController::setEnabled(bool enabled) {
    // A request to switch off is dropped silently if the check box may not be reset.
    if (!enabled && !canResetEnabledCheck()) return;
    mControls.enabled->setBoolValue(enabled);
    recalcEnabled();
    dispatchChange(false);
}

void AStopLimitEditController::enableAccess(bool allowed) {
    mControls.enabled->enableAccess(allowed);
    // Granting access again unlocks the fields as the check box allows, but doesn't tick a box
    // that was cleared on withdrawal.
    if (allowed) return recalcEnabled();
    mControls.enabled->setBoolValue(false);
    mControls.edit->setEnabled(false);
    if (mControls.inPips) mControls.inPips->setEnabled(false);
}

void AStopLimitEditController::recalcEnabled() {
    // The alternative field only displays the other unit, so it is never open for input.
    if (mControls.alternativeEdit) mControls.alternativeEdit->setEnabled(false);
    // A distance in pips can be typed without an offer; a rate can't.
    mControls.edit->setEnabled(enabled() && (mIsPegged || selectedOffer()));
    recalcInPipsEnabled();
}

void AStopLimitEditController::recalcInPipsEnabled() {
    if (!mControls.inPips) return;
    const auto offer = selectedOffer();
    const model::FeatureContext context("", offer ? offer->getInt("offerId") : model::FeatureContext::anyOffer);
    const auto status = mModel.properties().featureAccess()->check(model::Feature::PeggedRates, context);
    // If only pips are allowed there is no unit to choose, so the box stays locked.
    mControls.inPips->setEnabled(enabled() && !isPipsOnly() && status == model::FeatureStatus::Enabled);
}

// ---- rates and pips

double AStopLimitEditController::toRate(double pips) const {
    const auto offer = selectedOffer();
    if (!offer) return pips;
    const double distance = pips * offer->getNumber("pip");
    // With a base rate of 1.1000 and a pip of 0.0001, -20 pips give 1.0980 for BUY and 1.1020 for
    // SELL. Negative pips thus lie on the losing side in both cases, which is where a stop
    // belongs.
    return baseRate() + (marketSide() == MarketSide::BUY ? distance : -distance);
}

// The inverse of `toRate`: for SELL, 1.1020 over a base rate of 1.1000 gives -20. A pip of 0
// yields 0 instead of a division by zero, and without an offer the number passes through
// unconverted.
double AStopLimitEditController::toPips(double rate) const {
    const auto offer = selectedOffer();
    if (!offer) return rate;
    const double pip = offer->getNumber("pip");
    const double pips = pip == 0 ? 0 : (rate - baseRate()) / pip;
    return marketSide() == MarketSide::BUY ? pips : -pips;
}

double AStopLimitEditController::shownRate(double rate, RateFormatter::Rounding rounding) const {
    const auto offer = selectedOffer();
    return offer ? mRateFormatter->shown(rate, offer->getInt("fractionDigits"), offer->getNumber("pipFraction"),
                                         rounding)
                 : rate;
}

// Rounded away from the market, so that it stays valid.
double AStopLimitEditController::proposal() const {
    const double value = restrictions().calcDefault(mParams);
    using enum RateFormatter::Rounding;
    // Down for a BUY stop and a SELL limit, up for a SELL stop and a BUY limit. A distance in pips
    // is returned as calculated.
    return mIsPegged ? value : shownRate(value, isStop() == (marketSide() == MarketSide::BUY) ? down : up);
}

// A stop counts the other price than its order: the spread lies between them.
double AStopLimitEditController::entryBaseRate(double entryRate) const {
    if (!isStop()) return entryRate;
    const double spread = mParams.ask - mParams.bid;
    // With ask 1.1002 and bid 1.1000, the stop of a BUY entry at 1.1050 counts from 1.1048, that
    // of a SELL entry from 1.1052.
    return marketSide() == MarketSide::BUY ? entryRate - spread : entryRate + spread;
}

int AStopLimitEditController::digits(int withoutOffer) const {
    if (mIsPegged) return pipDigits;
    const auto offer = selectedOffer();
    return offer ? offer->getInt("fractionDigits") : withoutOffer;
}

void AStopLimitEditController::applyInputMode() {
    auto& edit = *mControls.edit;
    constexpr double most = std::numeric_limits<double>::max();
    // Pips may be negative, as those of a stop are; a rate may not.
    edit.setMinimum(mIsPegged ? -most : 0);
    edit.setMaximum(most);
    const auto offer = selectedOffer();
    // One step is one pip in either unit.
    mRateCtrl->setStep(mIsPegged || !offer ? 1 : offer->getNumber("pip"));
    if (offer) mRateCtrl->setPrecision(digits(0));
    // This only locks the field; `recalcEnabled` is what opens it again.
    if (!offer && !mIsPegged) edit.setEnabled(false);
}

void AStopLimitEditController::updateInputMode() {
    const bool inPips = mControls.inPips && mControls.inPips->checked();
    if (inPips == mIsPegged) return;
    const double original = originalRate();
    // Number and unit are read together, before the switch below changes the meaning of the field.
    Value value{mRateCtrl->rate(), mIsPegged};
    if (mRateCtrl->isDirty()) {
        // The market moves between two conversions, so each of them starts from what was entered.
        const int entry = mRateCtrl->state().entry();
        // Say 1.0980 was entered for BUY at a base rate of 1.1000 and then shown as -20 pips. If
        // the base rate moves to 1.1010, switching back restores 1.0980, where converting -20
        // would give 1.0990. A new entry number replaces the remembered value.
        if (!mEntered || mEntered->entry != entry) mEntered = {entry, value};
        value = mEntered->value;
    } else if (original != 0 && !isOriginalPegged()) {
        // An untouched field converts from the server's exact rate, not from the rounded one on
        // display.
        value = {original, false};
    }
    // The steps below all read this flag, so it changes first. The limits of the field come before
    // the number, or negative pips would meet the minimum of 0 for rates.
    mIsPegged = inPips;
    applyInputMode();
    recalcRestrictions();
    show(value);
    dispatchChange(false);
}

void AStopLimitEditController::setPegged(bool isPegged) {
    if (!mControls.inPips) return;
    mControls.inPips->setChecked(isPegged);
    // If the check box has already reported the change, the units agree by now and this call
    // returns at once.
    updateInputMode();
}

// ---- the value

void AStopLimitEditController::recalc(bool reset) {
    if (reset) {
        mRateCtrl->resetDirty();
        mUnit.follow();
    }
    applyInputMode();
    mRateCtrl->state().offer([this] { showPresent(); });
    recalcRestrictions();
    followExistence(reset);
    markIfInvalid();
    dispatchChange(reset);
}

// A value that the trader entered survives; an untouched field starts over from the server's value
// or the proposal.
void AStopLimitEditController::recalcProposal() { recalc(!mRateCtrl->isDirty()); }

void AStopLimitEditController::followExistence(bool reset) {
    const bool existed = std::exchange(mExisted, exists());
    // While existence stays the same, the check box is left alone, so the trader's own tick
    // survives a recalculation.
    if (!reset && existed == mExisted) return;
    // True when a stop or limit that was there before has vanished without a reset.
    mIsLost = !reset && existed;
    if (reset)
        setEnabled(mExisted);
    else
        mControls.enabled->setBoolValue(mExisted);
}

// The value that there is now, in its own unit; if there is none, the proposal.
void AStopLimitEditController::showPresent() {
    const double original = originalRate();
    // Without an original value, the current unit stays unless only pips are allowed.
    if (mControls.inPips && (isPipsOnly() || original != 0))
        mUnit.offer([this] { mControls.inPips->setChecked(isPipsOnly() || isOriginalPegged()); });
    updateInputMode();
    if (original == 0)
        show({proposal(), mIsPegged});
    else if (isOriginalPegged())
        show({TradingCalculator::convertPegFromServerToUI(original, marketSide()), true});
    else
        show({original, false});
}

void AStopLimitEditController::show(Value value) {
    auto [number, isPips] = value;
    // Converts only if the value comes in the other unit: for BUY at a base rate of 1.1000, the
    // rate 1.0980 appears as -20 in a pip field.
    if (isPips != mIsPegged) number = mIsPegged ? toPips(number) : shownRate(toRate(number));
    mRateCtrl->setRate(number);
    showAlternative();
}

double AStopLimitEditController::rate() const { return enabled() ? mRateCtrl->rate() : 0; }

double AStopLimitEditController::serverRate() const {
    return mIsPegged ? TradingCalculator::convertPegFromUIToServer(rate(), marketSide()) : rate();
}

// When switched off, `rate` is 0, and `toRate(0)` would turn that into the base rate, as if a
// value were set. `peggedRate` guards against the same mistake the other way round.
double AStopLimitEditController::regularRate() const { return mIsPegged && enabled() ? toRate(rate()) : rate(); }

double AStopLimitEditController::peggedRate() const { return mIsPegged || !enabled() ? rate() : toPips(rate()); }

// Expects the number in the current unit of the field. Marking it dirty makes it count as entered,
// so `recalcProposal` doesn't replace it.
void AStopLimitEditController::setDefaultRate(double rate) {
    mRateCtrl->setRate(mIsPegged ? rate : shownRate(rate));
    mRateCtrl->setDirty(true);
}

void AStopLimitEditController::setRegularRate(double rate) { setDefaultRate(mIsPegged ? toPips(rate) : rate); }

void AStopLimitEditController::setPeggedRate(double pips) { setDefaultRate(mIsPegged ? pips : toRate(pips)); }

// The field may still show what the server had a moment ago. It also holds no more digits than the instrument has;
// the server's value may.
bool AStopLimitEditController::isChanged() const {
    const double original = originalRate(), present = isSentInPips() ? serverRate() : regularRate();
    // If one side is 0, the value was added or removed, and a tolerance makes no sense.
    if (original == 0 || present == 0) return original != present;
    // A switch between rate and pips has to be sent even if the two mean the same price.
    if (isSentInPips() && mIsPegged != isOriginalPegged()) return true;
    if (!mRateCtrl->isDirty()) return false;
    constexpr int manyDigits = 5;
    const bool isPips = mIsPegged && isSentInPips();
    const auto offer = selectedOffer();
    const int digits = isPips ? pipDigits : offer ? offer->getInt("fractionDigits") : manyDigits;
    // Half a unit of the last digit: with 5 digits, a server rate of 1.098004 shown as 1.09800
    // differs by 0.000004, less than 0.000005, and counts as unchanged. In pips the tolerance is
    // 0.05.
    return std::abs(present - original) > 0.5 * std::pow(10, -digits);
}

double AStopLimitEditController::marketDistance() const {
    if (!selectedOffer()) return 0;
    const double value = mIsPegged ? toRate(rate()) : rate();
    return TradingCalculator::round(restrictions().calcDistance(mParams, value), pipDigits);
}

// ---- texts

void AStopLimitEditController::setRateFormatter(std::shared_ptr<RateFormatter> formatter) {
    mRateFormatter = std::move(formatter);
}

std::string AStopLimitEditController::formatAsRate(double rate, int digits) const {
    const auto offer = selectedOffer();
    return mRateFormatter->format(rate, digits, offer ? offer->getNumber("pipFraction") : 0.1);
}

std::string AStopLimitEditController::formatNumber(double value, int precision) { return format(value, precision); }

std::string AStopLimitEditController::format(double value, int digits) const {
    return mIsPegged ? Convertor::toPriceString(value, digits) : formatAsRate(value, digits);
}

double AStopLimitEditController::parseNumber(std::string_view text) { return mRateFormatter->parse(text); }

void AStopLimitEditController::showAlternative() {
    const auto offer = selectedOffer();
    if (!mControls.alternativeEdit || !offer) return;
    const double value = mRateCtrl->rate();
    // Always the opposite unit of the main field, with its own number of digits.
    mControls.alternativeEdit->setText(mIsPegged ? formatAsRate(toRate(value), offer->getInt("fractionDigits"))
                                                 : Convertor::toPriceString(toPips(value), pipDigits));
}

// The bound on the side of the market; the other one is far away.
void AStopLimitEditController::recalcRestrictions() {
    // In pips, a stop has an upper bound and a limit a lower one, whatever the side. As rates, a
    // BUY stop and a SELL limit have the upper bound, the other two the lower.
    const bool isMaximum = mIsPegged ? isStop() : isStop() == (marketSide() == MarketSide::BUY);
    const auto bound = isMaximum ? restrictions().calcMax(mParams) : restrictions().calcMin(mParams);
    mControls.restriction->setText(
        bound ? std::string(bound->operatorText()) + " " + format(bound->value, digits(0)) : "");
}

// ---- validation

// What the trader left alone is the server's own value, and stays valid when the market comes near it.
FXValidationResult AStopLimitEditController::validate() {
    if (!enabled() || (originalRate() != 0 && !isChanged())) return {};
    auto message = violation();
    if (message.empty()) return {};
    return {true, mControls.edit, "", "", std::move(message)};
}

void AStopLimitEditController::markIfInvalid() { mControls.edit->setValueInvalid(validate().isError); }

std::string AStopLimitEditController::violation() const {
    const auto& messages = isStop() ? stopMessages : limitMessages;
    const auto text = base::localizedText(mIsPegged ? messages.pips : messages.rate);
    // Written as a negation so that a value that is not a number fails too. At a base rate of
    // 1.1000 and a pip of 0.0001, BUY reaches rate 0 at -11000 pips, so the message asks for more
    // than that; for SELL it asks for less than 11000.
    if (!(regularRate() > 0)) {
        if (!mIsPegged) return base::localizedText(CommonMessageResourceId::MsgRateNonpositive);
        return base::ResourceManager::fill(
            text, {marketSide() == MarketSide::BUY ? ">" : "<", Convertor::toPriceString(toPips(0), pipDigits)});
    }
    return model::StopLimitValidator::validate(rate(), digits(1), restrictions(), mParams, text).errorMessage;
}

}  // namespace ui

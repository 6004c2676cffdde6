/*
 * Keeps a number field and the state of its rate together. Typing and the up and down events mark
 * the rate as edited, set it and dispatch a change whose flag is true; setRate and defaults
 * dispatch one with false. mState decides whether a default is taken. Given a formatter, the
 * controller installs itself as the field's formatter, and finalize or the destructor removes it.
 */
#include "ui/fields/rates/RateEditController.h"

#include <algorithm>
#include <cmath>

#include "model/rows/Row.h"
#include "stage/Events.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/contracts/NumberEditEvent.h"
#include "ui/format/RateFormatter.h"

namespace ui {

RateEditController::RateEditController(std::shared_ptr<IFXNumberEditBox> edit,
                                       std::shared_ptr<RateFormatter> formatter)
    : mEdit(std::move(edit)), mFormatter(std::move(formatter)), mState(mEdit->events()) {
    mEdit->setMinimum(0);
    mEdit->setMaximum(std::numeric_limits<double>::max());
    mEdit->setTypesOverPips(true);
    if (mFormatter) mEdit->setValueFormatter(this);
    auto& events = mEdit->events();
    mListening += events.subscribe(NumberEditEvent::UP, [this](NumberEditEvent&) { moveBy(1); });
    mListening += events.subscribe(NumberEditEvent::DOWN, [this](NumberEditEvent&) { moveBy(-1); });
    mListening += events.subscribe(stage::change, [this](base::Event&) {
        // Marked before the change is dispatched, so that listeners already find the rate dirty.
        mState.edit();
        dispatchChange(true);
    });
}

RateEditController::~RateEditController() {
    // The field is shared and may outlive the controller. A formatter that another editor has
    // installed meanwhile stays in place.
    if (mEdit->valueFormatter() == this) mEdit->setValueFormatter(nullptr);
}

void RateEditController::finalize() {
    if (mEdit->valueFormatter() == this) mEdit->setValueFormatter(nullptr);
    mListening.clear();
    mState.follow();
    BaseController::finalize();
}

// ---- the rate

// What the trader has edited is sent as shown. Other rates keep the digits that the format hides.
double RateEditController::rate() const {
    const double rate = mEdit->value();
    return isDirty() && mFormatter ? mFormatter->shown(rate, precision(), pipFraction()) : rate;
}

void RateEditController::setRateValue(double rate, bool isResetDefault) {
    // Must come before the clamping: std::min would answer not-a-number with the maximum, and the
    // field would jump there. It also drops the sum from moveBy while no step is set.
    if (std::isnan(rate)) return;
    mEdit->setValue(std::max(mEdit->minimum(), std::min(mEdit->maximum(), rate)));
    dispatchChange(isResetDefault);
}

void RateEditController::setDefault(double value) {
    mState.offer([this, value] { setRateValue(value, false); });
}

void RateEditController::propose(double rate, bool isAbove) {
    using enum RateFormatter::Rounding;
    setDefault(mFormatter ? mFormatter->shown(rate, precision(), pipFraction(), isAbove ? up : down) : rate);
}

void RateEditController::moveBy(int direction) {
    // From what is shown: digits that the format hides must not be sent with an edited rate.
    auto* formatter = mEdit->valueFormatter();  // a stop or limit editor installs its own
    const double shown = formatter ? formatter->parseNumber(formatter->formatNumber(rate(), precision())) : rate();
    // After shown is taken, because rate() depends on the dirty mark, and before setRateValue,
    // whose listeners look at it.
    mState.edit();
    setRateValue(shown + direction * mStep, true);
}

int RateEditController::precision() const { return mEdit->precision(); }
void RateEditController::setPrecision(int digits) { mEdit->setPrecision(digits); }

void RateEditController::bindToSymbol(const model::Row& offer) {
    setPrecision(offer.getInt("fractionDigits"));
    setStep(offer.getNumber("pip"));
}

// ---- its text

double RateEditController::pipFraction() const { return std::pow(10, -precision()) / mStep; }

// The pip fraction is the last digit measured in pips: with five digits and a pip of 0.0001 it is
// 0.00001 / 0.0001 = 0.1, with four digits 1.
std::string RateEditController::formatNumber(double value, int precision) {
    return mFormatter->format(value, precision, pipFraction());
}

double RateEditController::parseNumber(std::string_view text) { return mFormatter->parse(text); }

}  // namespace ui

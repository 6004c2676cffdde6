#include "ui/fields/rates/RateEditController.h"

#include <algorithm>
#include <cmath>

#include "base/Utf8.h"
#include "model/rows/Row.h"
#include "stage/Events.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/contracts/NumberEditEvent.h"
#include "ui/format/RateFormatter.h"

namespace ui {

RateEditController::RateEditController(std::shared_ptr<IFXNumberEditBox> edit,
                                       std::shared_ptr<RateFormatter> formatter)
    : mEdit(std::move(edit)), mFormatter(std::move(formatter)) {
    mEdit->setMinimum(0);
    mEdit->setMaximum(std::numeric_limits<double>::max());
    if (mFormatter) mEdit->setValueFormatter(this);
    auto& events = mEdit->events();
    mListening += events.subscribe(NumberEditEvent::UP, [this](NumberEditEvent&) { moveBy(1); });
    mListening += events.subscribe(NumberEditEvent::DOWN, [this](NumberEditEvent&) { moveBy(-1); });
    mListening += events.subscribe(stage::change, [this](base::Event&) {
        mDirty = true;
        dispatchChange(true);
    });
    mListening += events.subscribe(stage::focusIn, [this](stage::FocusEvent& event) {
        selectPipDigits();
        event.stop();
    });
}

RateEditController::~RateEditController() {
    if (mEdit->valueFormatter() == this) mEdit->setValueFormatter(nullptr);
}

void RateEditController::finalize() {
    if (mEdit->valueFormatter() == this) mEdit->setValueFormatter(nullptr);
    mListening.clear();
    BaseController::finalize();
}

// ---- the rate

double RateEditController::rate() const { return mEdit->value(); }

void RateEditController::setRateValue(double rate, bool isResetDefault) {
    if (std::isnan(rate)) return;
    mEdit->setValue(std::max(mEdit->minimum(), std::min(mEdit->maximum(), rate)));
    selectPipDigits();
    dispatchChange(isResetDefault);
}

void RateEditController::setDefault(double value) {
    if (!mDirty && !mEdit->isFocused()) setRateValue(value, false);
}

void RateEditController::moveBy(int direction) {
    // From what is shown: digits that the format hides must not be sent with an edited rate.
    auto* formatter = mEdit->valueFormatter();  // a stop or limit editor installs its own
    const double shown = formatter ? formatter->parseNumber(formatter->formatNumber(rate(), precision())) : rate();
    setRateValue(shown + direction * mStep, true);
    mDirty = true;
}

void RateEditController::setStep(double step) {
    mStep = step;
    mPipFraction = unset;
}

int RateEditController::precision() const { return mEdit->precision(); }

void RateEditController::setPrecision(int digits) {
    mPipFraction = unset;
    mEdit->setPrecision(digits);
}

void RateEditController::bindToSymbol(const model::Row& offer) {
    setPrecision(offer.getInt("fractionDigits"));
    setStep(offer.getNumber("pip"));
}

// ---- its text

// The last pips, with the brackets around their fraction: what changes from one order to the next.
void RateEditController::selectPipDigits() {
    const int digits = precision();
    const int count = digits == 3 || digits == 5 ? 3 : digits == 1 ? 1 : digits == 0 ? 2 : 0;
    if (count == 0) return;
    const auto text = mEdit->text();
    const auto length = base::characterCount(text);
    const auto selected =
        static_cast<std::size_t>(text.find_first_of("([") == std::string::npos ? count : count + 2);
    mEdit->setSelection(length - std::min(length, selected), length);
}

std::string RateEditController::formatNumber(double value, int precision) {
    if (std::isnan(mPipFraction)) mPipFraction = std::pow(10, -this->precision()) / mStep;
    return mFormatter->format(value, precision, mPipFraction);
}

double RateEditController::parseNumber(std::string_view text) { return mFormatter->parse(text); }

}  // namespace ui

/*
 * Describes an indicator that wraps another one and creates the instances that draw it moved.
 * `init` declares three parameters: the wrapped indicator, the shift in periods and the shift in
 * pips. `createInstance` completes the given values, finds the wrapped profile through `mFinder`,
 * creates its instance and hands that to a `ShiftIndicatorInstance`. If the lookup or the wrapped
 * profile fails, the error is returned and no shift instance is made.
 */
#include "indicators/shift/ShiftIndicator.h"

#include <cmath>
#include <utility>

#include "indicators/BrelixResourceId.h"
#include "indicators/engine/CStyleFormat.h"
#include "indicators/fields/HistoryTickWrapper.h"
#include "indicators/shift/ShiftIndicatorInstance.h"

namespace indicators {

namespace {

using Id = BrelixResourceId;

ParameterMetaData shiftParameter(std::string_view id, std::string_view nameId, std::string_view descriptionId) {
    constexpr int largestShift = 1000;
    return {ParameterValue::ofInt(id, 0), kernelText(nameId), kernelText(descriptionId),
            ParameterValue::ofInt("", -largestShift), ParameterValue::ofInt("", largestShift)};
}

// An indicator that needs one value per period is computed on the closes of the bars.
prices::HistoryRef sourceFor(const IIndicator& indicator, const prices::HistoryRef& source) {
    const auto bars = std::dynamic_pointer_cast<prices::IHistoryBar>(source);
    // A source that is no bar history is passed on as it is.
    if (!bars || indicator.getRequiredSource() == RequiredSource::BAR) return source;
    return std::make_shared<HistoryTickWrapper>(bars, PriceField::close);
}

// The unit of the second last digit of the instance's values.
double pipOf(const IIndicatorInstance& instance) {
    int precision = 0;
    // An overlay uses the precision of the instrument, an oscillator that of its first output. An
    // oscillator without outputs keeps 0, which gives a unit of 10.
    if (instance.getIndicator()->getType() == IndicatorType::INDICATOR)
        precision = instance.source()->getInstrument()->getPrecision();
    else if (const auto output = instance.getOutput(0))
        precision = output->getPrecision();
    // A precision of 5 gives 10^-4 = 0.0001, and a precision of 2 gives 0.1.
    return std::pow(10.0, 1 - precision);
}

}  // namespace

void ShiftIndicator::init() {
    // Starting from an empty list lets a repeated call replace the parameters instead of adding
    // them twice.
    mParameters = {};
    auto& indicator = mParameters.addParameterMetaData(
        {ParameterValue::ofString(PARAM_INDICATOR, isOverlay() ? "MVA" : "ADX"),
         kernelText(Id::StrParamIndicatorName), kernelText(Id::StrParamIndicatorDesc)});
    // Both flags must be set before the next parameter is added, since that may move the vector's
    // elements and leave `indicator` dangling.
    indicator.setFlag(isOverlay() ? ParameterMetaData::FLAG_INDICATORS : ParameterMetaData::FLAG_OSCILLATORS);
    indicator.setFlag(ParameterMetaData::FLAG_REQUIRED_SOURCE);
    mParameters.addParameterMetaData(
        shiftParameter(PARAM_SHIFT_PERIOD, Id::StrParamHorizontalShiftName, Id::StrParamHorizontalShiftDesc));
    mParameters.addParameterMetaData(
        shiftParameter(PARAM_SHIFT_RATE, Id::StrParamVerticalShiftName, Id::StrParamVerticalShiftDesc));
}

std::string ShiftIndicator::getFullName() const {
    return kernelText(isOverlay() ? Id::StrShiftIndicatorName : Id::StrShiftOscillatorName);
}

std::string ShiftIndicator::getDescription() const {
    return kernelText(isOverlay() ? Id::StrShiftIndicatorDesc : Id::StrShiftOscillatorDesc);
}

base::Result<IndicatorInstanceRef> ShiftIndicator::createInstance(prices::HistoryRef source, BrelixHostRef host,
                                                                  ParameterValueCollection values) {
    // Without declared parameters `usableValues` would be empty, and the lookups below would
    // dereference null.
    if (!mParameters.findParameter(PARAM_INDICATOR)) init();
    const auto usable = mParameters.usableValues(values);
    const auto& wrappedId = *usable.findValue(PARAM_INDICATOR);
    const int periods = usable.findValue(PARAM_SHIFT_PERIOD)->getInt();
    const int pips = usable.findValue(PARAM_SHIFT_RATE)->getInt();

    const auto profile = mFinder(wrappedId.getString());
    if (!profile) return unknownIndicatorError(wrappedId.getString());
    // Without a nested list the wrapped indicator runs on its own defaults. `source` is only
    // copied here, because the shift instance still needs it.
    auto wrapped =
        profile->createInstance(sourceFor(*profile, source), std::move(host),
                                wrappedId.values() ? *wrappedId.values() : profile->getParameters().getValues());
    if (!wrapped) return wrapped;

    // The instance receives the values as they were passed in, while its name shows the usable
    // ones, such as "SHIFT_I(MVA, 5, -10)".
    auto instance = std::make_shared<ShiftIndicatorInstance>(
        shared_from_this(), std::move(source), std::move(values),
        CStyleFormat::format("%s(%s, %i, %i)", {getName(), profile->getName(), periods, pips}));
    // With a pip of 0.0001, a shift of 10 pips becomes a value of 0.001.
    instance->wrap(*wrapped, {periods, pips * pipOf(**wrapped)});
    return IndicatorInstanceRef(std::move(instance));
}

}  // namespace indicators

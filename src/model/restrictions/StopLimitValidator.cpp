/*
 * Tests a value against the lower and then the upper bound and turns the first one broken into a
 * message. A bound that the rules can't give yet is skipped, so incomplete parameters count as
 * valid.
 */
#include "model/restrictions/StopLimitValidator.h"

#include <cmath>

#include "base/Convertor.h"
#include "base/ResourceManager.h"

namespace model {

namespace {

constexpr double validatorTolerance = 0.000001;

// An excluded bound refuses 0 wherever it lies: no order can stand at 0.
bool breaksBound(double value, const MinMaxRestriction& bound) {
    if (value == 0 && !bound.isValueIncluded) return true;
    const double beyond = bound.isMax ? value - bound.value : bound.value - value;
    // The tolerance favours included bounds and tightens excluded ones: 1.2000005 still passes "<=
    // 1.2", while 1.0995005 fails "> 1.0995".
    return bound.isValueIncluded ? beyond > validatorTolerance : beyond >= -validatorTolerance;
}

}  // namespace

std::optional<MinMaxRestriction> StopLimitValidator::validateRate(double value,
                                                                  const IStopLimitRestrictions& restrictions,
                                                                  const StopLimitRestrictionParams& params) {
    // Comparisons with NaN are false, so it would pass both bounds; as 0 it is refused by an
    // excluded one.
    if (std::isnan(value)) value = 0;
    for (const auto& bound : {restrictions.calcMin(params), restrictions.calcMax(params)}) {
        if (bound && breaksBound(value, *bound)) return bound;
    }
    return std::nullopt;
}

ValidationResult StopLimitValidator::validate(double value, int precision,
                                              const IStopLimitRestrictions& restrictions,
                                              const StopLimitRestrictionParams& params,
                                              std::string_view messageTemplate) {
    // The value is checked as entered; the precision only shapes the bound in the message.
    const auto bound = validateRate(value, restrictions, params);
    if (!bound) return {};
    return {true, base::ResourceManager::fill(messageTemplate,
                                              {std::string(bound->operatorText()),
                                               base::Convertor::toPriceString(bound->value, precision)})};
}

}  // namespace model

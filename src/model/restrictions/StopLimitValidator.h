// Checks a stop or limit, a rate or an offset in pips, against the bounds that the rules give for it.
#pragma once

#include <optional>
#include <string_view>

#include "model/restrictions/IStopLimitRestrictions.h"
#include "model/restrictions/ValidationResult.h"

namespace model {

class StopLimitValidator {
public:
    // The bound that the value breaks, the lower one first.
    static std::optional<MinMaxRestriction> validateRate(double value, const IStopLimitRestrictions& restrictions,
                                                         const StopLimitRestrictionParams& params);

    // The template has two placeholders: "{0}" for the operator, "{1}" for the bound at that many decimals.
    static ValidationResult validate(double value, int precision, const IStopLimitRestrictions& restrictions,
                                     const StopLimitRestrictionParams& params, std::string_view messageTemplate);
};

}  // namespace model

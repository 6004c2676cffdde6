/*
 * Puts refused rates and the bounds they violate into localized messages, with prices written to a
 * given number of digits.
 */
#include "ui/fields/rates/RateValidationError.h"

#include <vector>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/rows/Row.h"

namespace ui {

namespace {
std::string rateMessage(std::string_view id, const std::vector<std::string>& values) {
    return base::localizedText(id, values);
}
}  // namespace

std::string RateValidationError::formatRate(double value) const {
    return base::Convertor::toPriceString(value, precision);
}

// Each bound that is set adds an operator and a rate to the values. With five digits, an enclosed
// minimum of 1.1005 and an open maximum of 1.0995 give ">=", "1.10050", "<", "1.09950";
// maximumFirst swaps the two pairs.
std::string RateValidationError::formatError(std::string_view id, bool maximumFirst) const {
    std::vector<std::string> values;
    const auto add = [&](const std::optional<Bound>& bound, const char* sign) {
        if (!bound) return;
        values.push_back(bound->enclosed ? std::string(sign) + "=" : sign);
        values.push_back(formatRate(bound->value));
    };
    if (maximumFirst) add(maximum, "<");
    add(minimum, ">");
    if (!maximumFirst) add(maximum, "<");
    return rateMessage(id, values);
}

// The digits come from the offer, since a static method has no error object whose precision it
// could use.
std::string RateValidationError::formatRateError(double rate, const model::Row& offer) {
    return rateMessage(config::CommonMessageResourceId::MsgRateInvalid,
                       {base::Convertor::toPriceString(rate, offer.getInt("fractionDigits"))});
}

}  // namespace ui

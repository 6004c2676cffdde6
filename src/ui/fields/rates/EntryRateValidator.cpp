/*
 * Turns the calculator's refusal of the number in a field into an error result with that field and
 * a localized message, and gives a default result when the rate is accepted.
 */
#include "ui/fields/rates/EntryRateValidator.h"

#include "base/LocalizedText.h"
#include "config/texts/CommonMessageResourceId.h"
#include "ui/contracts/IFXNumberEditBox.h"

namespace ui {

using config::CommonMessageResourceId;

namespace {
std::string wordingOf(const RateValidationError& error, double rate, const model::Row& offer) {
    const auto text = [](std::string_view id, const std::vector<std::string>& values = {}) {
        return base::localizedText(id, values);
    };
    switch (error.code) {
        case RateValidationError::CODE_NONPOSITIVE:
            return text(CommonMessageResourceId::MsgRateNonpositive);
        case RateValidationError::CODE_AWAYFROMMARKET:
            return RateValidationError::formatRateError(rate, offer);
        default:
            // Both bounds must be set for any code that lands here, as they are read unchecked.
            // The maximum goes first: with a maximum of 1.0995, a minimum of 1.1005 and five
            // digits, the values are 1.09950 and 1.10050.
            return text(CommonMessageResourceId::MsgEntryRateInvalid,
                        {error.formatRate(error.maximum->value), error.formatRate(error.minimum->value)});
    }
}
}  // namespace

FXValidationResult EntryRateValidator::validate(const std::shared_ptr<IFXNumberEditBox>& edit,
                                                const model::Row& offer, model::MarketSide side) const {
    const double rate = edit->value();
    const auto error = mCalculator.validateRate(rate, offer, side);
    if (!error) return {};
    return {true, edit, "", "", wordingOf(*error, rate, offer)};
}

}  // namespace ui

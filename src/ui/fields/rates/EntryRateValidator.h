// Validates the rate in a field as the rate of an entry order, and builds the error message.
#pragma once

#include <memory>

#include "ui/contracts/FXValidationResult.h"
#include "ui/fields/rates/EntryRateCalculator.h"

namespace ui {

class IFXNumberEditBox;

class EntryRateValidator {
public:
    explicit EntryRateValidator(const model::FXDataModel& model) : mCalculator(model) {}

    FXValidationResult validate(const std::shared_ptr<IFXNumberEditBox>& edit, const model::Row& offer,
                                model::MarketSide side) const;

private:
    const EntryRateCalculator mCalculator;
};

}  // namespace ui

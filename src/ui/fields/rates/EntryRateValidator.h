// Checks the rate in a field as that of an entry order, and words what is wrong with it.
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

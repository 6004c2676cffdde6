// Where entry orders may be placed: not within the market's band, and not too far from it.
#pragma once

#include <optional>

#include "model/enums/MarketSide.h"
#include "model/restrictions/EntrySLRestrictions.h"
#include "ui/fields/rates/RateValidationError.h"

namespace model {
class Row;
}

namespace ui {

class EntryRateCalculator {
public:
    explicit EntryRateCalculator(const model::FXDataModel& model) : mModel(model), mRestrictions(model) {}

    // A stop entry at the least distance: above the market for a buy, below it for a sell.
    double calcDefault(const model::Row& offer, model::MarketSide side) const;
    double calcMinDistance(const model::Row& offer) const;
    std::optional<RateValidationError> validateRate(double rate, const model::Row& offer,
                                                    model::MarketSide side) const;

private:
    const model::FXDataModel& mModel;
    model::EntrySLRestrictions mRestrictions;
};

}  // namespace ui

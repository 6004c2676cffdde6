// The two rules for margin requirements: from what the account requires, or from the account's leverage profile.
// Offers and profiles are read by field name.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

#include "model/calc/MarginRequirements.h"

namespace model {

class FXDataModel;
class Row;
class TradingProperties;

class MarginCalculator {
public:
    static bool isAccountBasedMR(const TradingProperties& properties);
    // The smaller of the two requirements that are given.
    static MarginRequirements accountMR(const Row& offer, std::int32_t accountBaseUnitSize, double money,
                                        double percent);
    // Nullopt if there is no such profile, or it has no entry for this offer.
    static std::optional<MarginRequirements> leverageProfileMR(const FXDataModel& model, const Row& offer,
                                                               std::string_view profileId,
                                                               std::int32_t accountBaseUnitSize);
};

}  // namespace model

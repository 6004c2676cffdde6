#include "model/calc/MarginCalculator.h"

#include <algorithm>

#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/account/LeverageProfile.h"
#include "model/account/LeverageProfileTable.h"
#include "model/enums/InstrumentType.h"
#include "model/tables/TableGroup.h"

namespace model {

namespace {

// Unlike the trading unit, an unknown size stays 0 here.
double marginUnit(const Row& offer, std::int32_t accountBaseUnitSize) {
    auto unit = offer.getInt("instrBaseUnitSize");
    return offer.getInt("instrumentType") == InstrumentType::Forex ? std::max(unit, accountBaseUnitSize) : unit;
}

}  // namespace

bool MarginCalculator::isAccountBasedMR(const TradingProperties& properties) {
    return properties.databaseType() == DatabaseType::Main &&
           properties.featureAccess()->check(Feature::LeverageProfiles, FeatureContext::Global()) !=
               FeatureStatus::Enabled;
}

MarginRequirements MarginCalculator::accountMR(const Row& offer, std::int32_t accountBaseUnitSize, double money,
                                               double percent) {
    double share = percent * offer.getNumber("baseMMR");
    double perUnit = percent != 0 && (money == 0 || money > share) ? share : money;
    return {perUnit * marginUnit(offer, accountBaseUnitSize), 0, 0};
}

std::optional<MarginRequirements> MarginCalculator::leverageProfileMR(const FXDataModel& model, const Row& offer,
                                                                      std::string_view profileId,
                                                                      std::int32_t accountBaseUnitSize) {
    const auto* profiles = model.mainGroup().get<LeverageProfileTable>();
    const auto profile = profiles ? profiles->findProfile(profileId, offer.getInt("offerId")) : nullptr;
    if (!profile) return std::nullopt;
    double unit = marginUnit(offer, accountBaseUnitSize);
    return MarginRequirements{unit * profile->MMR(), unit * profile->EMR(), unit * profile->LMR()};
}

}  // namespace model

#include "model/account/LeverageProfile.h"

#include "base/NumberText.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/tables/Table.h"

namespace model {

namespace {

constexpr RowField leverageProfileFields[] = {
    field<&LeverageProfile::profileId, &LeverageProfile::setProfileId>("profileId"),
    field<&LeverageProfile::offerId, &LeverageProfile::setOfferId>("offerId"),
    field<&LeverageProfile::usedMargin, &LeverageProfile::setUsedMargin>("usedMargin"),
    field<&LeverageProfile::usedMarginAware, &LeverageProfile::setUsedMarginAware>("usedMarginAware"),
    field<&LeverageProfile::usedMarginEntry, &LeverageProfile::setUsedMarginEntry>("usedMarginEntry"),
    field<&LeverageProfile::key>("key"),
    field<&LeverageProfile::MMR>("MMR"),
    field<&LeverageProfile::LMR>("LMR"),
    field<&LeverageProfile::EMR>("EMR"),
};

}  // namespace

const RowFields& LeverageProfile::fields() const {
    static const RowFields fields(leverageProfileFields);
    return fields;
}

std::string LeverageProfile::keyOf(std::string_view profileId, std::int32_t offerId) {
    return profileId.empty() ? "" : base::toText(offerId).append(" ").append(profileId);
}

void LeverageProfile::recalcMMR() {
    const auto& properties = table().dataModel().properties();
    const bool aware = properties.displayModeMMR() != MMRDisplayMode::Undefined ||
                       properties.featureAccess()->check(Feature::ThreeLevelMargin, FeatureContext::Global()) ==
                           FeatureStatus::Enabled;
    mMmr = aware ? mUsedMarginAware : mUsedMargin;
}

}  // namespace model

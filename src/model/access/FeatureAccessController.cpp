/*
 * Answers whether a feature is enabled, disabled or hidden for the user. A query enters through
 * `check`, where a forced status wins; otherwise features tied to one server setting are answered
 * from their table, some go to a rule of their own, and the rest depend on permissions. Rules ask
 * for other features in turn, and those that go through `check` again include the forced and
 * customer results. `initConnection` gathers facts from accounts, offers and properties, and has
 * to run again to pick up changes in them.
 */
#include "model/access/FeatureAccessController.h"

#include <algorithm>
#include <array>

#include "base/AsciiCase.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/PermissionId.h"
#include "model/account/Account.h"
#include "model/commands/Parties.h"
#include "model/tables/Table.h"

namespace model {

namespace {

// The features that depend on permissions, all of which must be granted.
struct FeatureAccessInfo {
    Feature feature;
    FeatureStatus refused;
    std::array<std::int32_t, 2> permissions;  // 0: none
};

// A feature missing here needs no permission: `checkDefault` enables it as soon as the user has a
// permission set.
constexpr FeatureAccessInfo featureRegistrations[] = {
    {Feature::CreateEntryOrder,
     FeatureStatus::Disabled,
     {PermissionId::CreateEntryOrder, PermissionId::OpenPosition}},
    {Feature::ChangeEntryOrder, FeatureStatus::Disabled, {PermissionId::CreateEntryOrder, 0}},
    {Feature::CreateStopLimit, FeatureStatus::Hidden, {PermissionId::StopLimit, PermissionId::ClosePosition}},
    {Feature::ChangeStopLimit, FeatureStatus::Disabled, {PermissionId::StopLimit, 0}},
    {Feature::OpenPosition, FeatureStatus::Disabled, {PermissionId::MarketOrder, PermissionId::OpenPosition}},
    {Feature::ClosePosition, FeatureStatus::Hidden, {PermissionId::MarketOrder, PermissionId::ClosePosition}},
    {Feature::CurrencySubscription, FeatureStatus::Disabled, {PermissionId::ChangeSubscription, 0}},
    {Feature::DeleteOrder, FeatureStatus::Disabled, {PermissionId::DeleteOrder, 0}},
    {Feature::CreateOCO, FeatureStatus::Disabled, {PermissionId::CreateEntryOrder, 0}},
    {Feature::AddToOCO, FeatureStatus::Disabled, {PermissionId::CreateEntryOrder, 0}},
    {Feature::RemoveFromOCO, FeatureStatus::Disabled, {PermissionId::CreateEntryOrder, 0}},
    {Feature::Deposits, FeatureStatus::Hidden, {PermissionId::Deposits, 0}},
    {Feature::ACHDeposits, FeatureStatus::Hidden, {PermissionId::Deposits, 0}},
};

// What a customer, who may only look, keeps as it is.
constexpr Feature customerFeatures[] = {Feature::ServerBasedSubscription, Feature::LeverageProfiles,
                                        Feature::ThreeLevelMargin,        Feature::TrailingDynamic,
                                        Feature::DayTimeInForce,          Feature::DayNetting,
                                        Feature::ShowStopLimit,           Feature::ShowELS};

// The features that one server setting decides; an absent setting is "N".
constexpr struct {
    Feature feature;
    std::string_view key, value;
    // An absent THREE_LEVEL_MARGIN reads as "N", differs from "Y" and gives Disabled; an absent
    // LEVERAGE_PROFILE_DISABLED equals its "N" and gives Enabled.
    FeatureStatus equal, different;
} featureSettings[] = {
    {Feature::OCO, "OCO_DISABLED", "Y", FeatureStatus::Hidden, FeatureStatus::Enabled},
    {Feature::DayTimeInForce, "DISABLE_TIF_DAY", "Y", FeatureStatus::Hidden, FeatureStatus::Enabled},
    {Feature::LeverageProfiles, "LEVERAGE_PROFILE_DISABLED", "N", FeatureStatus::Enabled, FeatureStatus::Disabled},
    {Feature::ThreeLevelMargin, "THREE_LEVEL_MARGIN", "Y", FeatureStatus::Enabled, FeatureStatus::Disabled},
    {Feature::TrailingDynamic, "TRAILING_DYNAMIC", "Y", FeatureStatus::Enabled, FeatureStatus::Disabled},
    {Feature::TrailingFixed, "TRAILING_FLUCTUATE", "Y", FeatureStatus::Enabled, FeatureStatus::Disabled},
    {Feature::ServerBasedSubscription, "ServerBasedSubscription", "Y", FeatureStatus::Enabled,
     FeatureStatus::Disabled},
};

constexpr FeatureStatus enabledIf(bool condition, FeatureStatus otherwise) {
    return condition ? FeatureStatus::Enabled : otherwise;
}

}  // namespace

FeatureAccessController::FeatureAccessController(FXDataModel& model, std::shared_ptr<PermissionSet> permissions,
                                                 UserKind userKind)
    : mModel(model), mPermissions(std::move(permissions)), mUserKind(userKind) {}

void FeatureAccessController::initConnection(UserKind userKind) {
    mUserKind = userKind;
    // Cleared first, since the loop below can only set them.
    mDayNetting = mManagerAccount = false;
    if (auto accounts = mModel.accounts()) {
        auto filter = accounts->createDefaultFilter();
        for (auto& account : accounts->rows().all()) {
            // Day netting counts only accounts that the default filter shows; the manager test
            // below ignores the filter.
            if (account->getString("hedging") == "D" && filter->isRowVisible(*account)) mDayNetting = true;
            if (account->getString("kind") == "36") mManagerAccount = true;
        }
    }
    if (auto offers = mModel.offers()) {
        for (auto& offer : offers->rows().all()) {
            auto permissions = offer->getObject("permissions").object<PermissionSet>();
            // Offers without a set of their own add no entry, so that the user's permissions apply
            // to them.
            if (permissions) mInstruments[offer->getInt("offerId")] = permissions;
        }
    }
    // A copy: a later change of this property shows only after the next call.
    mEntryStopLimit = mModel.properties().isELSSupported();
}

FeatureStatus FeatureAccessController::check(Feature feature, const FeatureContext& context) const {
    // Comes first, so a forced status overrides even the refusal for customers.
    if (auto forced = mForced.find(feature); forced != mForced.end()) return forced->second;
    auto status = checkPermission(feature, context);
    // Only Enabled is lowered, to Disabled; a Hidden feature stays hidden for a customer.
    bool refuseCustomer = mUserKind == UserKind::Customer && status == FeatureStatus::Enabled &&
                          std::ranges::find(customerFeatures, feature) == std::end(customerFeatures);
    return refuseCustomer ? FeatureStatus::Disabled : status;
}

bool FeatureAccessController::hasProperty(std::string_view key, std::string_view value) const {
    // An absent key matches "N", while a present but empty text matches neither "N" nor "Y".
    return mModel.properties().getPropertyStr(key, "N") == value;
}

FeatureStatus FeatureAccessController::checkPermission(Feature feature, const FeatureContext& context) const {
    using enum FeatureStatus;
    // Settings decide before the switch, so permissions have no say in these features.
    for (auto& setting : featureSettings) {
        if (setting.feature == feature)
            return hasProperty(setting.key, setting.value) ? setting.equal : setting.different;
    }
    switch (feature) {
        case Feature::AnyStopLimit:
            return checkAnyStopLimit(context);
        case Feature::ShowStopLimit:
            // Hidden just for those who may open positions but not close them.
            return checkPermissionById(context.offerId(), PermissionId::OpenPosition) &&
                           !checkPermissionById(context.offerId(), PermissionId::ClosePosition)
                       ? Hidden
                       : Enabled;
        case Feature::CreateStopLimit: {
            auto status = checkDefault(feature, context);
            // Hidden is kept because other rules test for it; a netting account turns only the
            // rest into Disabled.
            return status != Hidden && isNettingAccountContext(context) ? Disabled : status;
        }
        case Feature::CreateOCO:
        case Feature::AddToOCO:
        case Feature::RemoveFromOCO:
            return hasProperty("OCO_DISABLED", "Y") ? Hidden : checkDefault(feature, context);
        case Feature::NetQuantityOrders:
            return enabledIf(!Parties::instance().isECNExecution && hasProperty("NET_QTY_ORDR_DISABLED", "N"),
                             Hidden);
        case Feature::NetStopLimitOrders:
            return checkNetStopLimit(context);
        case Feature::NetClosePosition:
            return checkNetClose(context);
        case Feature::PeggedRates:
            return enabledIf(mModel.properties().isPeggedRateEnabled(), Disabled);
        case Feature::ClosePosition:
            return checkClose(context);
        case Feature::CloseByOpen:
            // Stands in for a hidden ClosePosition, with the status of OpenPosition. For a
            // customer whose closing is merely lowered to Disabled, it is Hidden.
            return check(Feature::ClosePosition, context) != Hidden ? Hidden
                                                                    : check(Feature::OpenPosition, context);
        case Feature::DayNetting:
            return enabledIf(mDayNetting, Hidden);
        case Feature::ELS:
        case Feature::ShowELS:
            // The netting test comes first, so such an account gets Disabled even where the server
            // does not support the feature.
            return isNettingAccountContext(context) ? Disabled : enabledIf(mEntryStopLimit, Hidden);
        case Feature::Deposits:
        case Feature::ACHDeposits:
            return checkDeposits(feature, context);
        default:
            return checkDefault(feature, context);
    }
}

FeatureStatus FeatureAccessController::checkDefault(Feature feature, const FeatureContext& context) const {
    // Without the user's set the answer is Disabled, even if an instrument has permissions of its
    // own.
    if (!mPermissions) return FeatureStatus::Disabled;
    auto info = std::ranges::find(featureRegistrations, feature, &FeatureAccessInfo::feature);
    if (info == std::end(featureRegistrations)) return FeatureStatus::Enabled;
    // A 0 only fills the second place, so it passes without a lookup.
    bool allowed = std::ranges::all_of(
        info->permissions, [&](auto id) { return id == 0 || checkPermissionById(context.offerId(), id); });
    return enabledIf(allowed, info->refused);
}

FeatureStatus FeatureAccessController::checkAnyStopLimit(const FeatureContext& context) const {
    // `checkPermission` leaves out forced statuses and the customer rule for both parts; `check`
    // applies them to AnyStopLimit itself. With neither part enabled, the status of
    // CreateStopLimit is returned: Disabled and a Hidden ELS give Disabled.
    auto plain = checkPermission(Feature::CreateStopLimit, context);
    if (plain == FeatureStatus::Enabled) return plain;
    return enabledIf(checkPermission(Feature::ELS, context) == FeatureStatus::Enabled, plain);
}

// A net stop or limit takes the place of those on single positions.
FeatureStatus FeatureAccessController::checkNetStopLimit(const FeatureContext& context) const {
    // Disabled, as on a netting account, is not enough: only a Hidden CreateStopLimit makes room
    // for net orders.
    return enabledIf(hasProperty("NET_QTY_ORDR_DISABLED", "N") &&
                         check(Feature::CreateStopLimit, context) == FeatureStatus::Hidden,
                     FeatureStatus::Hidden);
}

FeatureStatus FeatureAccessController::checkNetClose(const FeatureContext& context) const {
    auto single = check(Feature::ClosePosition, context);
    auto net = check(Feature::NetQuantityOrders, context);
    if (single == FeatureStatus::Hidden && net == FeatureStatus::Hidden) return FeatureStatus::Hidden;
    // One enabled way suffices: Hidden for single positions and Enabled for net quantity give
    // Enabled, while Disabled and Hidden give Disabled.
    return enabledIf(single == FeatureStatus::Enabled || net == FeatureStatus::Enabled, FeatureStatus::Disabled);
}

FeatureStatus FeatureAccessController::checkClose(const FeatureContext& context) const {
    // Outside ECN execution, closing follows a hidden CreateStopLimit: losing the StopLimit
    // permission hides ClosePosition too, although its own entry does not list it.
    if (!Parties::instance().isECNExecution && check(Feature::CreateStopLimit, context) == FeatureStatus::Hidden) {
        return FeatureStatus::Hidden;
    }
    return checkDefault(Feature::ClosePosition, context);
}

FeatureStatus FeatureAccessController::checkDeposits(Feature feature, const FeatureContext& context) const {
    bool otherBroker =
        feature == Feature::ACHDeposits && base::toLower(mModel.properties().getPropertyStr("QOMB_IB")) != "brixa";
    // A manager account hides both features before permissions are looked at; the broker test
    // concerns ACHDeposits alone.
    return otherBroker || mManagerAccount ? FeatureStatus::Hidden : checkDefault(feature, context);
}

// A permission that the instrument defines decides alone, so its refusal stands against the user's
// grant. Otherwise the user's set answers, and without one the result is false. Negative offer ids
// go straight to the user's set.
bool FeatureAccessController::checkPermissionById(std::int32_t offerId, std::int32_t id) const {
    if (auto found = mInstruments.find(offerId);
        offerId >= 0 && found != mInstruments.end() && found->second->isDefined(id)) {
        return found->second->checkPermission(id);
    }
    return mPermissions && mPermissions->checkPermission(id);
}

bool FeatureAccessController::isNettingAccountContext(const FeatureContext& context) const {
    auto accounts = mModel.accounts();
    // A context without an account counts as not netting, and so does an account that is not
    // found.
    if (context.accountId().empty() || !accounts) return false;
    auto account = accounts->findRow("accountId", context.accountId());
    return account && netsPositions(*account);
}

}  // namespace model

/*
 * Stores the session's properties as texts and derives typed answers from them on demand; a few,
 * such as the market flag, are copied into members when set, so that reading them needs no lookup.
 * The server's snapshot has to be in the map before the permissions are built, because these are
 * read from its keys. Building them replaces the access controller, and the kind remembered from
 * the last connection decides whether the new one is completed right away.
 */
#include "model/TradingProperties.h"

#include <algorithm>
#include <array>

#include "base/AsciiCase.h"
#include "base/Log.h"
#include "base/NumberText.h"
#include "base/TimeZoneManager.h"
#include "model/FXDataModel.h"
#include "model/access/FeatureAccessController.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"

namespace model {

namespace {

// Of "hh:mm:ss". A part that is missing or no number counts as 0.
std::chrono::seconds timeOfDay(std::string_view text) {
    // Parts stand at the fixed offsets 0, 3 and 6, so "17:00:00" gives 17 * 3600 = 61200 seconds.
    // The bounds test matters because substr throws beyond the end.
    const auto part = [text](std::size_t at) {
        return at < text.size() ? base::lenientInt(text.substr(at, 2)) : 0;
    };
    return std::chrono::seconds(part(0) * 3600 + part(3) * 60 + part(6));
}

}  // namespace

// The texts belong to the event, but the source is only a reference, so an event that is kept must
// not outlive the properties.
PropertyChangeEvent::PropertyChangeEvent(std::string changed, std::optional<std::string> before, std::string after,
                                         TradingProperties& from)
    : Event(propertyChange),
      name(std::move(changed)),
      oldValue(std::move(before)),
      newValue(std::move(after)),
      source(from) {}

TradingProperties::TradingProperties(FXDataModel& model)
    : mModel(model), mFeatureAccess(std::make_shared<FeatureAccessController>(model)) {}

TradingProperties::~TradingProperties() = default;

void TradingProperties::setProperty(std::string_view key, std::string_view value, bool notify) {
    if (base::Log::enabled()) {
        const std::string shown(value.find("://") == value.npos ? value : "(an address)");  // it may hold a token
        base::Log::debug("***   TradingProperties.setProperty:   " + std::string(key) + " = " + shown);
    }
    std::optional<std::string> before;
    if (auto found = mValues.find(key); found != mValues.end())
        before = std::exchange(found->second, std::string(value));
    else
        mValues.emplace(key, value);
    // Members follow the map before listeners run, so a listener that reads them sees the new
    // state.
    if (key == "SHOW_MR") mDisplayMode = displayModeFromCode(value);
    if (key == "MARKET_OPEN") mMarketOpen = value == "Y";
    // The day matters for a UTC time: `nextTradingDayEnd` needs it to find the New York offset
    // that applied then.
    if (key == "END_TRADING_DAY") mTradingDayEndSetAt = mModel.utcNow();
    if (notify) dispatch(PropertyChangeEvent(std::string(key), std::move(before), std::string(value), *this));
}

std::string TradingProperties::getPropertyStr(std::string_view key, std::string_view defaultValue) const {
    auto found = mValues.find(key);
    return found == mValues.end() ? std::string(defaultValue) : found->second;
}

std::int32_t TradingProperties::getPropertyInt(std::string_view key, std::int32_t defaultValue) const {
    auto found = mValues.find(key);
    return found == mValues.end() ? defaultValue : base::lenientInt(found->second);
}

void TradingProperties::resetProperties() {
    mValues.clear();
    mTradingDayEnd.reset();
    mMarketOpen = false;
    mConnectedKind.reset();  // the next login has accounts and offers of its own
}

base::CivilTime TradingProperties::tradingDayEnd() const {
    if (mTradingDayEnd) return *mTradingDayEnd;
    auto now = base::TimeZoneManager::instance().deviceTime();
    auto text = getPropertyStr("END_TRADING_DAY", "17:00:00");
    // Without exactly two colons, the device's current time is kept as the answer.
    if (std::ranges::count(text, ':') == 2) {
        auto first = text.find(':');
        auto second = text.find(':', first + 1);
        auto day = now.fields();
        now = base::CivilTime::of(day.year, day.month, day.day, base::lenientInt(text.substr(0, first)),
                                  base::lenientInt(text.substr(first + 1, second - first - 1)),
                                  base::lenientInt(text.substr(second + 1)));
    }
    mTradingDayEnd = now;
    return now;
}

// The server sends the end in UTC, as it is at the login. But markets follow New York's clock, which may be changed
// while the session runs.
base::CivilTime TradingProperties::nextTradingDayEnd() const {
    using base::TimeZoneManager;
    const auto& zones = TimeZoneManager::instance();
    const auto given = getPropertyStr("END_TRADING_DAY");
    const auto zone = given.empty() ? serverTimeZone() : std::string(TimeZoneManager::ZONE_EST);
    auto end = timeOfDay("17:00:00");
    if (!given.empty()) {
        // "21:00:00" received in July is 17:00 in New York; applied to a day in January, that
        // 17:00 becomes 22:00 UTC.
        const auto first = zones.convertUTCToTimeZone(mTradingDayEndSetAt.startOfDay() + timeOfDay(given), zone);
        end = std::chrono::duration_cast<std::chrono::seconds>(first - first.startOfDay());
    }
    const auto now = zones.convertUTCToTimeZone(mModel.utcNow(), zone);
    const auto today = now.startOfDay() + end;
    // The day is added on the local clock, so the end keeps its hour across a clock change. At the
    // exact end, the next day's is returned.
    return zones.convertTimeZoneToUTC(now < today ? today : today + std::chrono::days(1), zone);
}

DatabaseType TradingProperties::databaseType() const {
    return getPropertyStr("DATABASE_TYPE") == "CFD" ? DatabaseType::Main : DatabaseType::Forex;
}

std::int32_t TradingProperties::subscriptionLimit() const {
    if (mUserKind == UserKind::Customer) return 0;
    auto available = static_cast<std::int32_t>(mModel.availableCurrencies().size());
    if (getPropertyStr("UNLIMITED_CCY_SUBSCRIPTION", "N") == "Y") return available;
    auto fallback = mSubscriptionLimitDefault > 0 ? std::min(mSubscriptionLimitDefault, available) : available;
    // The server's own limit wins and is not capped by the count of instruments. Without it, a
    // default of 20 with 12 available gives 12.
    return getPropertyInt("OFFER_SUBSCRIPTION_LIMIT", fallback);
}

bool TradingProperties::isSortingEnabled(const Table& table) const {
    if (table.type() != TableType::Offers && table.type() != TableType::Summary) return true;
    // Leads to keys such as "OFFER_SortEnabled", or "OFFERSUB_SortEnabled" outside the general
    // group.
    std::string key = table.type() == TableType::Offers ? "OFFER" : "SUMM";
    if (table.group().type() != TableGroup::TYPE_GENERAL) key += "SUB";
    // Any text but "false", in whatever case, switches sorting on.
    return base::toLower(getPropertyStr(key + "_SortEnabled", "false")) != "false";
}

bool TradingProperties::isFIFOServer() const {
    auto global = FeatureContext::Global();
    return mFeatureAccess->check(Feature::OpenPosition, global) == FeatureStatus::Enabled &&
           mFeatureAccess->check(Feature::ClosePosition, global) != FeatureStatus::Enabled;
}

void TradingProperties::initTradingMode() {
    auto accounts = mModel.accounts();
    mDayNettingTrading = accounts && accounts->findRow("hedging", "D");
}

// Pointers obtained earlier from `featureAccess` stay with the former controller and see nothing
// of the new rights.
void TradingProperties::initPermissions(UserKind userKind) {
    mUserKind = userKind;
    auto permissions = std::make_shared<PermissionSet>(userKind);
    std::string_view prefix = userKind == UserKind::Customer ? "CP_" : userKind == UserKind::Dealer ? "DP_" : "TP_";
    for (auto& [key, value] : mValues) {
        if (key.starts_with(prefix)) {
            // With the prefix "TP_", the key "TP_12" and the text "y" grant permission 12; any
            // other text sets it to false.
            permissions->setPermission(base::lenientInt(key.substr(prefix.size())), base::toUpper(value) == "Y");
        }
    }
    // The controller knows the user at once: a customer must never see a trader's buttons, however briefly.
    mFeatureAccess = std::make_shared<FeatureAccessController>(mModel, std::move(permissions), userKind);
    // Accounts and offers are already loaded then, and the new controller has read none of them
    // yet.
    if (mConnectedKind) initConnection(userKind);
}

void TradingProperties::initConnection(UserKind userKind) {
    mConnectedKind = userKind;
    mFeatureAccess->initConnection(userKind);
}

std::shared_ptr<IFeatureAccessController> TradingProperties::featureAccess() const { return mFeatureAccess; }

}  // namespace model

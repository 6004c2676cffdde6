// The server's properties of this session: a map from keys to texts, read through typed accessors with defaults.
//
// A key with an empty text counts as present; only an absent key gives the default. Keys and values are compared
// exactly.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "base/CivilTime.h"
#include "base/EventDispatcher.h"
#include "model/access/IFeatureAccessController.h"
#include "model/enums/DatabaseType.h"
#include "model/enums/MMRDisplayMode.h"
#include "model/enums/UserKind.h"

namespace model {

class FeatureAccessController;
class FXDataModel;
class PermissionSet;
class Table;
class TradingProperties;

struct PropertyChangeEvent : base::Event {
    PropertyChangeEvent(std::string name, std::optional<std::string> oldValue, std::string newValue,
                        TradingProperties& source);

    std::string name;
    std::optional<std::string> oldValue;  // none when the key is new
    std::string newValue;
    TradingProperties& source;
};

inline constexpr base::EventType<PropertyChangeEvent> propertyChange{"propertyChange"};

class TradingProperties : public base::EventDispatcher {
public:
    static constexpr std::string_view ACCOUNT_CURRENCY = "BASE_CRNCY";
    static constexpr std::string_view BASE_UNIT_SIZE = "BASE_UNIT_SIZE";
    static constexpr std::string_view BASE_PRECISION = "BASE_CRNCY_PRECISION";
    static constexpr std::string_view SERVER_TIME_ZONE = "BASE_TIME_ZONE";

    using Values = std::map<std::string, std::string, std::less<>>;

    explicit TradingProperties(FXDataModel& model);
    ~TradingProperties() override;

    // With `notify`, listeners are notified; use it for changes after the server's first snapshot.
    void setProperty(std::string_view key, std::string_view value, bool notify = false);
    std::string getPropertyStr(std::string_view key, std::string_view defaultValue = {}) const;
    // A text that is no number gives 0.
    std::int32_t getPropertyInt(std::string_view key, std::int32_t defaultValue = 1) const;
    const Values& values() const { return mValues; }
    void resetProperties();  // empties the map; rights, display mode and flags stay

    std::string accountCurrency() const { return getPropertyStr(ACCOUNT_CURRENCY, "USD"); }
    std::int32_t baseUnitSize() const { return getPropertyInt(BASE_UNIT_SIZE, 1); }
    std::int32_t moneyPrecision() const { return getPropertyInt(BASE_PRECISION, 2); }
    std::int32_t condDist() const { return getPropertyInt("COND_DIST", 0); }             // pips
    std::int32_t condDistEntry() const { return getPropertyInt("COND_DIST_ENTRY", 0); }  // pips
    double rateMaxDistance() const { return getPropertyInt("MAX_RATE_DIFF", 5000); }     // pips
    std::string serverTimeZone() const { return getPropertyStr(SERVER_TIME_ZONE); }
    bool isServerTimeUTC() const { return getPropertyStr("SERVER_TIME_UTC") == "UTC"; }
    base::CivilTime tradingDayEnd() const;      // on the device's clock, today; the same until the next reset
    base::CivilTime nextTradingDayEnd() const;  // in UTC
    DatabaseType databaseType() const;
    bool isPeggedRateEnabled() const { return getPropertyStr("PEGGED_STOP_LIMIT_DISABLED", "N") != "Y"; }
    bool isVolumeSupported() const { return getPropertyStr("SupportTickVolume", "false") != "false"; }
    void setVolumeSupported(bool supported) { setProperty("SupportTickVolume", supported ? "true" : "false"); }
    std::int32_t trailingFixedMin() const { return getPropertyInt("TRAILING_FLUCTUATE_PTS_MIN", 1); }
    std::int32_t trailingFixedMax() const { return getPropertyInt("TRAILING_FLUCTUATE_PTS_MAX", 1); }
    MMRDisplayMode displayModeMMR() const { return mDisplayMode; }
    bool isELSSupported() const { return getPropertyStr("ELS_SUPPORTED", "N") != "N"; }
    bool isMarketOpen() const { return mMarketOpen; }  // read on every tick
    bool isMarketOpened() const { return mMarketOpen; }
    bool isSavePasswordEnabled() const { return getPropertyStr("LOCAL_PWD_SAVE", "Y") != "N"; }

    std::int32_t subscriptionLimit() const;  // of subscribed instruments; 0 for none
    void setSubscriptionLimitDefault(std::int32_t limit) { mSubscriptionLimitDefault = limit; }
    bool isSortingEnabled(const Table& table) const;
    bool isFIFOServer() const;  // positions are opened, but never closed one by one
    bool isDayNettingTrading() const { return mDayNettingTrading; }
    void initTradingMode();

    std::int32_t defaultAmountUnitSize() const { return mDefaultAmountUnitSize; }
    void setDefaultAmountUnitSize(std::int32_t size) { mDefaultAmountUnitSize = size; }
    bool isMarketAmountAvailable() const { return mMarketAmountAvailable; }
    void setMarketAmountAvailable(bool available) { mMarketAmountAvailable = available; }
    bool isMarketRangeFractional() const { return mMarketRangeFractional; }
    void setMarketRangeFractional(bool fractional) { mMarketRangeFractional = fractional; }
    bool isTradingDisabled() const { return mTradingDisabled; }
    void setTradingDisabled(bool disabled) { mTradingDisabled = disabled; }

    // Builds the rights of this kind of user from the properties, with a new access controller over them.
    void initPermissions(UserKind userKind);
    // Completes the access controller once accounts and offers are loaded. Controllers created later are completed
    // at once.
    void initConnection(UserKind userKind);
    std::shared_ptr<IFeatureAccessController> featureAccess() const;

private:
    FXDataModel& mModel;
    Values mValues;
    mutable std::optional<base::CivilTime> mTradingDayEnd;
    base::CivilTime mTradingDayEndSetAt;  // UTC
    MMRDisplayMode mDisplayMode = MMRDisplayMode::Undefined;
    std::optional<UserKind> mUserKind;
    std::optional<UserKind> mConnectedKind;  // that of the last `initConnection`
    std::shared_ptr<FeatureAccessController> mFeatureAccess;
    std::int32_t mSubscriptionLimitDefault = 0;
    std::int32_t mDefaultAmountUnitSize = 0;
    bool mMarketOpen = false;
    bool mDayNettingTrading = false;
    bool mMarketAmountAvailable = true;
    bool mMarketRangeFractional = false;
    bool mTradingDisabled = false;
};

}  // namespace model

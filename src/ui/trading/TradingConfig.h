// The one trading configuration of a run: switches of the dialogs, subscribed instruments, remembered defaults.
// Nothing of it is stored; it outlives logins.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "ui/trading/ApplicationProperty.h"
#include "ui/trading/DefaultTradingSettings.h"
#include "ui/trading/SubscriptionConfig.h"

namespace ui {

class TradingConfig {
public:
    SubscriptionConfig& subscription() { return mSubscription; }
    DefaultTradingSettings& defaults() { return mDefaults; }

    std::string getProperty(ApplicationProperty::Key property, std::string_view fallback = {}) const;
    // What was never set is on.
    bool getPropertyBool(ApplicationProperty::Key property) const { return getProperty(property) != "false"; }
    void setPropertyBool(ApplicationProperty::Key property, bool value) {
        setProperty(property.name, value ? "true" : "false");
    }
    void setProperty(std::string_view name, std::string_view value);

private:
    std::map<std::string, std::string, std::less<>> mProperties;
    SubscriptionConfig mSubscription;
    DefaultTradingSettings mDefaults;
};

}  // namespace ui

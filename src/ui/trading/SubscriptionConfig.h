// The names of the instruments that the trader is subscribed to.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace ui {

class SubscriptionConfig {
public:
    const std::vector<std::string>& instruments() const { return mInstruments; }
    bool isSubscribed(std::string_view name) const;
    void setSubscription(std::string_view name, bool subscribed);
    void reset() { mInstruments.clear(); }

private:
    std::vector<std::string> mInstruments;
};

}  // namespace ui

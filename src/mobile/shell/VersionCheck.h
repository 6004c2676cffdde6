// Asks the broker at most once an hour whether there is a newer version, and offers it.
#pragma once

#include <chrono>
#include <memory>
#include <optional>

#include "base/Subscription.h"

namespace mobile {

class OptionalMessagePopupController;
class TradingApplication;
class VersionLoader;

class VersionCheck {
public:
    static constexpr std::chrono::milliseconds UPDATE_CHECK_PERIOD = std::chrono::hours(1);

    explicit VersionCheck(TradingApplication& application);
    ~VersionCheck();

    void check();       // waits for the broker's configuration, which has the address
    void configured();  // it has been loaded, or cannot be
    bool isRunningOutdatedVersion() const { return mOutdated; }  // according to the last answer
    void openStorePage() const;

private:
    std::string address() const;
    void loaded();
    void offer(const std::string& version);

    TradingApplication& mApplication;
    std::unique_ptr<VersionLoader> mLoader;  // while it loads
    std::optional<std::chrono::milliseconds> mLastCheck;
    bool mConfigured = false, mWaiting = false, mOutdated = false;
    base::Subscription mComplete, mAnswer;
};

}  // namespace mobile

// Owns the stored charts configuration of this run, and writes it to the option "chartsConfig".
#pragma once

#include <optional>

#include "base/Subscription.h"
#include "mobile/chart/store/ChartElementsConfig.h"

namespace mobile {

class TradingApplication;

class ChartsStore {
public:
    // Keeps a stored text that could not be read, so that a later write does not destroy it.
    static constexpr std::string_view unreadableOption = "chartsConfigUnreadable";

    explicit ChartsStore(TradingApplication& application) : mApplication(application) {}

    ChartElementsConfig& config();  // read at the first call
    void save();                    // together with all options
    void saveSoon();                // several changes in a row lead to one write, and no change to none
    void saveIfChanged();
    void forgetLiveElements() {
        if (mConfig) mConfig->forgetLiveElements();
    }

private:
    bool updateOption();

    TradingApplication& mApplication;
    std::optional<ChartElementsConfig> mConfig;
    base::Subscription mSaveTimer;
};

}  // namespace mobile

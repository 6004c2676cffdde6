#include "mobile/chart/store/ChartsStore.h"

#include "base/CrashReport.h"
#include "base/Loop.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {

using config::OptionId;
using config::Options;

namespace {
constexpr std::chrono::milliseconds chartsSaveDelay{300};
}

ChartElementsConfig& ChartsStore::config() {
    if (mConfig) return *mConfig;
    const auto text = Options::getString(OptionId::ChartsConfig);
    if (const auto root = base::XmlNode::parse(text); root.ok())
        return mConfig.emplace(ChartElementsConfig::deserialize(*root.value()));
    if (!text.empty()) {
        base::CrashReport::log("The stored charts could not be read and were kept aside");
        Options::setValue(unreadableOption, text);
        mApplication.options().tellOfUnreadableValue();
    }
    return mConfig.emplace();
}

bool ChartsStore::updateOption() {
    mSaveTimer.end();
    if (!mConfig) return false;
    const auto text = mConfig->serialize()->toText();
    if (text == Options::getString(OptionId::ChartsConfig)) return false;
    Options::setValue(OptionId::ChartsConfig, text);
    return true;
}

void ChartsStore::save() {
    updateOption();
    mApplication.options().save();
}

void ChartsStore::saveIfChanged() {
    if (updateOption()) save();
}

void ChartsStore::saveSoon() {
    mSaveTimer = mApplication.ports().loop.after(chartsSaveDelay, [this] { saveIfChanged(); });
}

}  // namespace mobile

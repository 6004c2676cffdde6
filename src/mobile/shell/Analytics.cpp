#include "mobile/shell/Analytics.h"

#include "base/Context.h"
#include "config/AppStaticConfig.h"
#include "config/ApplicationConfig.h"
#include "config/ApplicationFeature.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {

namespace {

constexpr int googleInterval = 60;

}  // namespace

Analytics& Analytics::instance() { return base::Context::current().get<Analytics>(); }

void Analytics::start(TradingApplication& application) {
    const bool enabled = !application.isFeatureDisabled(config::ApplicationFeature::Analytics);
    application.platformTools().setFlurryEnabled(enabled);
    if (!enabled) return;
    mApplication = &application;
    mTools = &application.platformTools();
    updateOptOut();
    startSession();
    const auto trackingId = application.appStaticConfig().googleTrackingId();
    mUseGoogleTracking = !trackingId.empty();
    if (mUseGoogleTracking) mTools->googleStartSession(trackingId, googleInterval);
    reportActivation();
}

// On iOS the analytics service follows the application's state by itself.
void Analytics::activate() {
    if (!mApplication) return;
    if (!mApplication->isRunningIOS()) startSession();
    reportActivation();
}

void Analytics::deactivate() {
    if (mApplication && !mApplication->isRunningIOS()) mTools->flurryEndSession();
}

void Analytics::startSession() {
    const std::string layout(config::ApplicationConfig::layoutId());
    const auto* system = mApplication->isRunningIOS() ? ".ios" : ".android";
    mTools->flurryStartSession(mApplication->appStaticConfig().text("flurryKey." + layout + system));
}

void Analytics::reportActivation() {
    if (config::Options::getBoolean(config::OptionId::FacebookOptOut)) return;
    mTools->facebookActivate(mApplication->appStaticConfig().text("facebookId"));
}

void Analytics::logEvent(std::string_view event, const ToolsExtension::Parameters& parameters) {
    if (!mApplication) return;
    mTools->flurryLogEvent(event, parameters);
    if (mUseGoogleTracking) mTools->googleLogEvent("ui", event, event);
}

void Analytics::updateOptOut() {
    if (mTools) mTools->googleOptOut(config::Options::getBoolean(config::OptionId::GoogleOptOut));
}

}  // namespace mobile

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
    if (application.isFeatureDisabled(config::ApplicationFeature::Analytics)) return;
    const bool again = mApplication;
    mApplication = &application;
    const auto& edition = application.appStaticConfig();
    if (!again) {
        mTools = std::make_unique<ToolsExtension>(application.ports().tools);
        updateOptOut();
        const auto trackingId = edition.googleTrackingId();
        mUseGoogleTracking = !trackingId.empty();
        if (mUseGoogleTracking) mTools->googleStartSession(trackingId, googleInterval);
    }
    const std::string layout(config::ApplicationConfig::layoutId());
    mTools->flurryStartSession(
        edition.text("flurryKey." + layout + (application.isRunningIOS() ? ".ios" : ".android")));
    if (!config::Options::getBoolean(config::OptionId::FacebookOptOut))
        mTools->facebookActivate(edition.text("facebookId"));
}

void Analytics::stop() {
    if (mTools) mTools->flurryEndSession();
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

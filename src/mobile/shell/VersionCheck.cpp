/*
 * Loads the broker's version document, compares its production version with the running one and
 * offers the store page if the running one is older. A check that comes before `configured` is
 * only noted and runs from there, since the address is in the configuration. While a load runs,
 * `mLoader` is set and further checks do nothing; its completion leads to `loaded`, which stores
 * the result in the options and may call `offer`.
 */
#include "mobile/shell/VersionCheck.h"

#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/Record.h"
#include "base/ports/Links.h"
#include "config/AppStaticConfig.h"
#include "config/ApplicationConfig.h"
#include "config/RuntimeConfig.h"
#include "config/Version.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/OptionalMessagePopupController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/VersionLoader.h"
#include "mobile/shell/VersionTools.h"

namespace mobile {

using config::OptionId;
using config::Options;

VersionCheck::VersionCheck(TradingApplication& application) : mApplication(application) {}
VersionCheck::~VersionCheck() = default;

void VersionCheck::configured() {
    mConfigured = true;
    // The flag is cleared as it is read, so several early calls of `check` lead to a single one
    // here.
    if (std::exchange(mWaiting, false)) check();
}

void VersionCheck::check() {
    if (!mConfigured) {
        mWaiting = true;
        return;
    }
    const auto now = mApplication.ports().loop.now();
    // After a load started at minute 0, a call at minute 59 does nothing and one at minute 60
    // loads again. The time is also kept after a failed load, but not when popups are disabled or
    // the address is empty, so those cases can be tried again at once.
    if (mLoader || !mApplication.popupsEnabled() || (mLastCheck && now - *mLastCheck < UPDATE_CHECK_PERIOD)) return;
    const auto url = address();
    if (url.empty()) return;
    mLastCheck = now;
    mLoader = std::make_unique<VersionLoader>(mApplication.ports().http);
    // Subscribed before the load starts, so that its end cannot be missed.
    mComplete = mLoader->subscribe(VersionLoader::complete, [this](base::Event&) { loaded(); });
    mLoader->load(url);
}

// An entry for the current connection wins over the default address, even if its own address is
// empty; then nothing is loaded.
std::string VersionCheck::address() const {
    const auto connections = mApplication.appRuntimeConfig().getConnectionsConfig();
    const auto check = connections ? connections->get("versionCheck").object<base::Item>() : nullptr;
    if (!check) return {};
    const auto own = check->get(mApplication.connectionName()).object<base::Item>();
    return own ? own->get("url").toText() : check->get("defaultUrl").toText();
}

void VersionCheck::loaded() {
    // A null `mLoader` lets a later `check` load again, while the local keeps the document
    // readable here.
    const auto loader = std::move(mLoader);
    mComplete.end();
    const auto& running = config::Version::text();
    // The running version is the fallback: if the document lists the application without a
    // version, both are equal and nothing is offered.
    const auto production = loader->getProductionVersion(
        mApplication.appStaticConfig().appId(),
        {std::string(config::ApplicationConfig::layoutId()), mApplication.isRunningIOS() ? "iOS" : "Android"},
        running);
    if (!production) return;  // what is known stays
    // A version not seen before turns the notice on again, even if it was switched off for the one
    // before.
    if (*production != Options::getString(OptionId::ProductionVersion)) {
        Options::setValue(OptionId::ProductionVersion, *production);
        Options::setValue(OptionId::NotifyOfUpdates, true);
    }
    mOutdated = VersionTools::isOutdated(running, *production);
    // Popups are asked about again, as they may have been disabled during the load. `mOutdated` is
    // set in any case.
    if (mOutdated && Options::getBoolean(OptionId::NotifyOfUpdates) && mApplication.popupsEnabled())
        offer(*production);
}

void VersionCheck::offer(const std::string& version) {
    const auto popup = mApplication.viewFactory().confirmationExtra();
    if (!popup) return;
    popup->message = base::localizedText(config::MessagesResourceId::MsgUpdateVesk, {version});
    popup->optionId = OptionId::NotifyOfUpdates;
    popup->opensByItself = true;
    popup->buttons = {ui::FXDialogResult::OK, ui::FXDialogResult::Cancel};
    popup->setButtonText(ui::FXDialogResult::OK, base::localizedText(config::ViewResourceId::BtnUpdate));
    // The handler captures a plain pointer, so the stored subscription does not own the popup.
    mAnswer = popup->subscribe(ui::complete, [this, popup = popup.get()](base::Event&) {
        if (popup->result() == ui::FXDialogResult::OK) openStorePage();
    });
    mApplication.viewFactory().showDialog(popup);
}

void VersionCheck::openStorePage() const {
    const auto page = mApplication.appStaticConfig().storePageUrl(mApplication.isRunningIOS());
    if (!page.empty()) mApplication.ports().links.open(page);
}

}  // namespace mobile

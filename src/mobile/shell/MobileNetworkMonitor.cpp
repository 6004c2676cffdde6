/*
 * Keeps the session's price refresh period equal to the option for the network in use, Wi-Fi or
 * other. While it is active, a change of either option or of the network leads to the same update,
 * which does nothing when the session already has the wanted period. Both subscriptions call back
 * into the monitor, and deactivate ends them before it lets go of the session.
 */
#include "mobile/shell/MobileNetworkMonitor.h"

#include <algorithm>

#include "base/AsciiCase.h"
#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/NumberText.h"
#include "base/ports/Device.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/shell/TradingApplication.h"
#include "net/session/ITradingSession.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

using config::OptionId;
using config::Options;

void MobileNetworkMonitor::activate(std::shared_ptr<net::ITradingSession> session) {
    mSession = std::move(session);
    // Read before the first update, which may change the rate, so the branch below and the
    // visibility of both options rest on the same reading.
    const bool polls = mSession->priceRefreshRate() > 0;
    if (polls)
        updateDataRefreshInterval(true);
    else if (Options::getBoolean(OptionId::ShowRefreshRateRVWarning) && preferredPeriod() != 0)
        warn();
    for (const auto option : {OptionId::RefreshRateCell, OptionId::RefreshRateWiFi}) {
        if (auto* descriptor = Options::getOptionDescriptor(option)) descriptor->setVisible(polls);
    }
    mOptions = Options::addOptionChangedListener([this](auto& event) {
        if (event.optionId() == OptionId::RefreshRateCell || event.optionId() == OptionId::RefreshRateWiFi) {
            updateDataRefreshInterval();
        }
    });
    const auto update = [this] { updateDataRefreshInterval(); };
    mNetworkWatch = mApplication.ports().device.watchNetwork(update);
    // Without a watch from the device the loop asks again every REFRESH_PERIOD, which costs little
    // because an unchanged period returns early.
    if (!mNetworkWatch) mNetworkWatch = mApplication.ports().loop.every(REFRESH_PERIOD, update);
}

void MobileNetworkMonitor::deactivate() {
    mNetworkWatch.end();
    mOptions.end();
    mSession.reset();
}

void MobileNetworkMonitor::updateDataRefreshInterval(bool force) {
    const int period = preferredPeriod();
    if (!mSession || mSession->priceRefreshRate() == period) return;
    const int before = mSession->priceRefreshRate();
    mSession->setPriceRefreshRate(period);
    // Read back because the session may keep another value than the one asked for. If 500 is
    // wanted and the session stays at 1000, nothing is announced unless `force` is set.
    const int now = mSession->priceRefreshRate();
    if (now == 0 || (!force && now == before)) return;
    // Periods under a second keep one decimal, so 500 gives "0.5"; 3000 gives "3".
    const auto seconds = now < 1000 ? base::toFixed(now / 1000.0, 1) : std::to_string(now / 1000);
    mApplication.notificationsCenter().add(
        base::localizedText(config::ViewResourceId::LbRefreshRateNotification, {seconds}));
}

int MobileNetworkMonitor::preferredPeriod() const {
    return Options::getInt(isWiFiEnabled() ? OptionId::RefreshRateWiFi : OptionId::RefreshRateCell);
}

bool MobileNetworkMonitor::isWiFiEnabled() const {
    const auto interfaces = mApplication.ports().device.networkInterfaces();
    // A device that lists no interfaces counts as being on Wi-Fi and gets that option's period.
    return interfaces.empty() || std::any_of(interfaces.begin(), interfaces.end(), [](auto& each) {
               return each.active && base::toLower(each.name) == "wifi";
           });
}

void MobileNetworkMonitor::warn() { mApplication.viewFactory().openDialog(Screen::rateIntervalRVWarning); }

}  // namespace mobile

#include "mobile/settings/sounds/SoundsModule.h"

#include <optional>

#include "base/Context.h"
#include "mobile/settings/sounds/ModelEventSoundPlayer.h"
#include "mobile/settings/sounds/SoundsSettingsView.h"
#include "mobile/settings/sounds/SoundsSettingsViewController.h"
#include "mobile/shell/Registries.h"

namespace mobile {
namespace {

std::optional<ModelEventSoundPlayer>& sessionSoundPlayer() {
    return base::Context::current().get<std::optional<ModelEventSoundPlayer>>();
}

}  // namespace

void registerSounds(const Registries& registries) {
    registries.screens.add<SoundsSettingsViewController, SoundsSettingsView>(Screen::soundsSettings);
    auto& moments = registries.moments;
    moments.at(Moment::sessionBound,
               [](TradingApplication& application) { sessionSoundPlayer().emplace(application); });
    moments.at(Moment::leavingSession, [](TradingApplication&) { sessionSoundPlayer().reset(); });
    moments.at(Moment::deactivated, [](TradingApplication&) {
        if (auto& player = sessionSoundPlayer()) player->suspend();
    });
    moments.at(Moment::activated, [](TradingApplication&) {
        if (auto& player = sessionSoundPlayer()) player->resume();
    });
}

}  // namespace mobile

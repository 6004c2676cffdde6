/*
 * Hooks the sound feature into the application. It adds the settings page to the screens and ties
 * a sound player to the session's life: the player is created when a session is bound, kept in the
 * session scope, and suspended and resumed as the application is deactivated and activated.
 */
#include "mobile/settings/sounds/SoundsModule.h"

#include "mobile/settings/sounds/ModelEventSoundPlayer.h"
#include "mobile/settings/sounds/SoundsSettingsView.h"
#include "mobile/settings/sounds/SoundsSettingsViewController.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/SessionScope.h"

namespace mobile {

void registerSounds(const Registries& registries) {
    registries.screens.add<SoundsSettingsViewController, SoundsSettingsView>(Screen::soundsSettings,
                                                                             "Sounds Settings");
    auto& moments = registries.moments;
    moments.at(Moment::sessionBound, [](TradingApplication& application) {
        SessionScope::current().put(std::make_shared<ModelEventSoundPlayer>(application));
    });
    moments.at(Moment::deactivated, [](TradingApplication&) {
        // Deactivation can come while the scope holds no player, so the result of find is checked.
        if (auto* player = SessionScope::current().find<ModelEventSoundPlayer>()) player->suspend();
    });
    moments.at(Moment::activated, [](TradingApplication&) {
        if (auto* player = SessionScope::current().find<ModelEventSoundPlayer>()) player->resume();
    });
}

}  // namespace mobile

/*
 * Joins a session's events to the sounds of the device. Events that the monitored session
 * produces, and those made here for message boxes, pass through mRepository to mListener, which
 * plays the sound registered for their kind. Two options decide which kinds are enabled, and a
 * change to either one is applied to the listener at once.
 */
#include "mobile/settings/sounds/ModelEventSoundPlayer.h"

#include <algorithm>

#include "base/Resources.h"
#include "base/StringUtils.h"
#include "base/ports/Device.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/settings/sounds/SoundEventRepositoryListener.h"
#include "mobile/shell/ToolsExtension.h"
#include "mobile/shell/TradingApplication.h"
#include "net/session/ITradingSession.h"
#include "ui/controls/views/MobileAlertEvent.h"

namespace mobile {
namespace {

// On iOS the sound is reported as finished as soon as it is handed over, so queued sounds do not
// wait for each other there. Elsewhere the device receives the callback.
SoundEventRepositoryListener::Play soundOutputOf(TradingApplication& application) {
    if (application.isRunningIOS()) {
        return [&tools = application.platformTools()](const std::string& sound, std::function<void()> finished) {
            tools.playSound(sound);
            finished();
        };
    }
    return [&device = application.ports().device](const std::string& sound, std::function<void()> finished) {
        device.playSound(sound, std::move(finished));
    };
}

}  // namespace

// Compares whole entries of the list: "A,B" silences the kinds A and B, but not AB.
bool isSoundSilenced(std::string_view kind) {
    const auto silenced = config::Options::getString(config::OptionId::DisabledSounds);
    return std::ranges::count(base::StringUtils::split(silenced, ','), kind) > 0;
}

ModelEventSoundPlayer::ModelEventSoundPlayer(TradingApplication& application)
    : mSession(*application.session()),
      mListener(std::make_shared<SoundEventRepositoryListener>(soundOutputOf(application))) {
    resume();
    mListener->subscribe(mRepository);
    for (const auto kind : ModelEventKind::events) {
        // A kind without a sound file is not registered, and the listener then ignores its events.
        if (auto sound = application.ports().resources.read("sounds/" + std::string(kind) + ".wav"))
            mListener->registerSound(kind, std::move(*sound));
    }
    // Must follow the registration, because enableSound skips kinds that have no sound yet.
    applyOptions();
    mSubscriptions += config::Options::addOptionChangedListener([this](auto& event) {
        if (event.optionId() == config::OptionId::SoundsEnabled ||
            event.optionId() == config::OptionId::DisabledSounds)
            applyOptions();
    });
    // Feeds the repository directly instead of through the monitored session, so suspend() does
    // not stop it.
    mSubscriptions += ui::MobileAlertEvent::source().subscribe(ui::MobileAlertEvent::SHOW, [this](base::Event&) {
        mRepository.processEvent(ModelEventKind::PopupMessage);
    });
}

ModelEventSoundPlayer::~ModelEventSoundPlayer() { mListener->unsubscribe(); }

void ModelEventSoundPlayer::applyOptions() {
    const bool enabled = config::Options::getInt(config::OptionId::SoundsEnabled) != 0;
    for (const auto kind : ModelEventKind::events) mListener->enableSound(kind, enabled && !isSoundSilenced(kind));
}

}  // namespace mobile

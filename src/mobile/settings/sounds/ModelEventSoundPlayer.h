// Gives a session its sounds, for trading events and message boxes, as far as the options allow them.
// The sound of an event kind is `resources/sounds/KIND.wav`.
#pragma once

#include <memory>
#include <string_view>

#include "base/Subscriptions.h"
#include "mobile/notifications/events/EventRepository.h"

namespace mobile {

class SoundEventRepositoryListener;
class TradingApplication;

bool isSoundSilenced(std::string_view kind);  // by the option "disabledSounds"

class ModelEventSoundPlayer {
public:
    explicit ModelEventSoundPlayer(TradingApplication& application);  // must not outlive the session
    ~ModelEventSoundPlayer();

    // While it is suspended, only message boxes are heard.
    void suspend() { mRepository.stopMonitor(); }
    void resume() { mRepository.startMonitor(mSession); }

private:
    void applyOptions();

    net::ITradingSession& mSession;
    EventRepository mRepository;
    const std::shared_ptr<SoundEventRepositoryListener> mListener;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile

// Plays one sound for each model event, one after another. Queued sounds are still played after its owner has
// released it.
#pragma once

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "mobile/notifications/events/EventRepositoryListener.h"

namespace mobile {

class SoundEventRepositoryListener final : public EventRepositoryListener,
                                           public std::enable_shared_from_this<SoundEventRepositoryListener> {
public:
    // Plays the content of a sound file and calls `finished`, perhaps at once.
    using Play = std::function<void(const std::string& sound, std::function<void()> finished)>;

    explicit SoundEventRepositoryListener(Play play) : mPlay(std::move(play)) {}

    void registerSound(std::string_view kind, std::string sound);
    void enableSound(std::string_view kind, bool enabled);  // events of a disabled kind are dropped

protected:
    void onEvent(const ModelEvent& event) override;

private:
    struct Sound {
        std::string content;
        bool enabled = true;
    };

    void playFirst();

    const Play mPlay;
    std::map<std::string, Sound, std::less<>> mSounds;
    std::deque<const Sound*> mSoundQueue;  // the first one is playing
};

}  // namespace mobile

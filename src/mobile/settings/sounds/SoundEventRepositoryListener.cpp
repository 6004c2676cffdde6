/*
 * Turns model events into a queue of sounds, in which the end of one sound starts the next.
 */
#include "mobile/settings/sounds/SoundEventRepositoryListener.h"

namespace mobile {

void SoundEventRepositoryListener::registerSound(std::string_view kind, std::string sound) {
    mSounds[std::string(kind)] = {std::move(sound)};
}

void SoundEventRepositoryListener::enableSound(std::string_view kind, bool enabled) {
    if (const auto found = mSounds.find(kind); found != mSounds.end()) found->second.enabled = enabled;
}

void SoundEventRepositoryListener::onEvent(const ModelEvent& event) {
    const auto found = mSounds.find(event.kind);
    if (found == mSounds.end() || !found->second.enabled) return;
    // The pointer stays valid because a std::map does not move its entries when others are added.
    mSoundQueue.push_back(&found->second);
    // With more than one entry a sound is already playing, and its callback will reach this one.
    if (mSoundQueue.size() == 1) playFirst();
}

void SoundEventRepositoryListener::playFirst() {
    // The entry is removed only when its sound has finished, so a non-empty queue means that one
    // is playing. The captured self keeps the queue alive until then.
    mPlay(mSoundQueue.front()->content, [self = shared_from_this()] {
        self->mSoundQueue.pop_front();
        if (!self->mSoundQueue.empty()) self->playFirst();
    });
}

}  // namespace mobile

// Registers the sounds page, and gives each session its ModelEventSoundPlayer.
#pragma once

namespace mobile {

struct Registries;

void registerSounds(const Registries& registries);

}  // namespace mobile

// Registers the screens of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerEntries(const Registries& registries);

}  // namespace mobile

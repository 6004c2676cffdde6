// Registers the screens of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerStops(const Registries& registries);

}  // namespace mobile

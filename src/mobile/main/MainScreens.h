// Registers the screens of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerMain(const Registries& registries);

}  // namespace mobile

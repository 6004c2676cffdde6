// Registers the screens of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerWeb(const Registries& registries);

}  // namespace mobile

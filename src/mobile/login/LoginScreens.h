// Registers the screens of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerLogin(const Registries& registries);

}  // namespace mobile

// Registers the screens of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerShell(const Registries& registries);

}  // namespace mobile

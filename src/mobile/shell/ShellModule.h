// Registers the styles and life-cycle steps of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerShell(const Registries& registries);

}  // namespace mobile

// Registers the styles of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerQuickTrade(const Registries& registries);

}  // namespace mobile

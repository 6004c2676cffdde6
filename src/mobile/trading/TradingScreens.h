// Registers the screens of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerTrading(const Registries& registries);

}  // namespace mobile

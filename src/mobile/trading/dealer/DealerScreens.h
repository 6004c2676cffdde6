// Registers the screens of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerDealer(const Registries& registries);

}  // namespace mobile

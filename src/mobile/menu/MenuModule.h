// Registers the basic commands and the styles of the account menu.
#pragma once

namespace mobile {

struct Registries;

void registerMenu(const Registries& registries);

}  // namespace mobile

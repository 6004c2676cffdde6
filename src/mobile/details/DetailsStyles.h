// Registers the styles of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerDetails(const Registries& registries);

}  // namespace mobile

// Registers the styles of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerOrderRows(const Registries& registries);

}  // namespace mobile

// Registers the styles of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerTables(const Registries& registries);

}  // namespace mobile

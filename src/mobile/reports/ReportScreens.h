// Registers the screens of this folder.
#pragma once

namespace mobile {

struct Registries;

void registerReports(const Registries& registries);

}  // namespace mobile

// Registers the settings and information pages, and the crash report.
#pragma once

namespace mobile {

struct Registries;

void registerSettings(const Registries& registries);

}  // namespace mobile

// Connects the charts to the application's life cycle.
#pragma once

namespace mobile {

struct Registries;

void registerChart(const Registries& registries);

}  // namespace mobile

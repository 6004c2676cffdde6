// Registers the chart menu and the template pages.
#pragma once

namespace mobile {

struct Registries;

void registerChartMenu(const Registries& registries);

}  // namespace mobile

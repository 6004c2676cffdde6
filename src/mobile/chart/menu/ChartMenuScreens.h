// Registers the chart menu, the template screens, and the settings of the chart's periods and shortcuts.
#pragma once

namespace mobile {

struct Registries;

void registerChartMenu(const Registries& registries);

}  // namespace mobile

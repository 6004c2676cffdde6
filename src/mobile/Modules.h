// Lets every folder of the application register its screens, life-cycle steps and styles.
#pragma once

#include "mobile/shell/Registries.h"

namespace mobile {

void registerModules(const Registries& registries);

}  // namespace mobile

// What a folder of the application registers its screens, life-cycle steps and styles with. `mobile/Modules.cpp`
// calls each folder's `register...` function once at start-up.
#pragma once

#include "mobile/screens/ScreenRegistry.h"
#include "mobile/shell/ApplicationMoments.h"
#include "stage/styles/StyleSheet.h"

namespace mobile {

struct Registries {
    ScreenRegistry& screens;
    ApplicationMoments& moments;
    stage::StyleSheet& styles;
};

}  // namespace mobile

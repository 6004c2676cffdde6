#include "mobile/Folders.h"
#include "mobile/screens/ScreenRegistry.h"
#include "mobile/screens/SingleSelectionListView.h"
#include "mobile/screens/SingleSelectionListViewController.h"
#include "mobile/shell/ApplicationSkin.h"
#include "stage/StageStyles.h"

namespace mobile {

namespace {

constexpr stage::StyleRow shellRows[] = {
    {"Application", stage::anyDensity, stage::anyLayout, "skinClass", stage::factory<ApplicationSkin>()},
    {"Application", stage::anyDensity, stage::anyLayout, "backgroundColor", stage::look::ground},
    {"Application", stage::anyDensity, stage::anyLayout, "veilColor", stage::look::ground},
    {"Application", stage::anyDensity, stage::anyLayout, "veilAlpha", 0.76},
};

}  // namespace

void enterShell(ScreenRegistry& screens, stage::StyleSheet& styles) {
    styles.add(shellRows);
    screens.enter<SingleSelectionListViewController, SingleSelectionListView>(Screen::listSelection);
}

}  // namespace mobile

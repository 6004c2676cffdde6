#include "mobile/Folders.h"
#include "mobile/login/IdleLogoutWarningController.h"
#include "mobile/login/IdleLogoutWarningView.h"
#include "mobile/login/LoadingPopup.h"
#include "mobile/login/OptionalMessagePopup.h"
#include "mobile/login/OptionalMessagePopupController.h"
#include "mobile/screens/ScreenRegistry.h"
#include "mobile/screens/SingleSelectionListView.h"
#include "mobile/screens/SingleSelectionListViewController.h"
#include "mobile/shell/ApplicationSkin.h"
#include "stage/StageStyles.h"

namespace mobile {

namespace {

constexpr stage::StyleRow shellRows[] = {
    {"Application", stage::anyDensity, stage::anyLayout, "skinClass", stage::factory<ApplicationSkin>()},
};

}  // namespace

void enterShell(ScreenRegistry& screens, stage::StyleSheet& styles) {
    styles.add(shellRows);
    screens.enter<ReconnectingPopupController, ReconnectingPopup>(Screen::reconnectingPopup);
    screens.enter<IdleLogoutWarningController, IdleLogoutWarningView>(Screen::idleLogoutWarning);
    screens.enter<ui::DialogControllerBase, LoadingTraderInfoPopup>(Screen::loadingTraderInfoPopup);
    screens.enter<OptionalMessagePopupController, OptionalMessagePopup>(Screen::confirmationExtra);
    screens.enter<SingleSelectionListViewController, SingleSelectionListView>(Screen::listSelection);
}

}  // namespace mobile

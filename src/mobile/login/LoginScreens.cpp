// What this folder brings into the application.
#include "config/MessagesResourceId.h"
#include "config/OptionId.h"
#include "mobile/Folders.h"
#include "mobile/login/ChooseSessionDialogController.h"
#include "mobile/login/ChooseSessionPopup.h"
#include "mobile/login/EULAView.h"
#include "mobile/login/EULAViewController.h"
#include "mobile/login/EnterPINDialogController.h"
#include "mobile/login/EnterPINPopup.h"
#include "mobile/login/IdleLogoutWarningController.h"
#include "mobile/login/IdleLogoutWarningView.h"
#include "mobile/login/LoadingPopup.h"
#include "mobile/login/LoginDialogController.h"
#include "mobile/login/LoginViewWithRates.h"
#include "mobile/login/OptionalMessagePopup.h"
#include "mobile/login/OptionalMessagePopupController.h"
#include "mobile/screens/ScreenRegistry.h"
#include "mobile/screens/ScreenText.h"
#include "stage/StageStyles.h"

namespace mobile {

using stage::anyDensity;
using stage::anyLayout;
using stage::image;

namespace {

constexpr stage::StyleRow loginRows[] = {
    {".fieldCaption", anyDensity, anyLayout, "color", stage::look::text2},
    {".fieldCaption", 320, anyLayout, "fontSize", 24},
    {".fieldCaption", 240, anyLayout, "fontSize", 18},
    {".fieldCaption", 160, anyLayout, "fontSize", 12},
    {".editButton", anyDensity, anyLayout, "backgroundColor", stage::look::ground},
    {".editButton", 320, anyLayout, "icon", image("icons/edit@32#B3BECC")},
    {".editButton", 240, anyLayout, "icon", image("icons/edit@24#B3BECC")},
    {".editButton", 160, anyLayout, "icon", image("icons/edit@16#B3BECC")},
    {".cancelLogin", 320, anyLayout, "controlHeight", 56},
    {".cancelLogin", 240, anyLayout, "controlHeight", 42},
    {".cancelLogin", 160, anyLayout, "controlHeight", 28},
    {".cancelLogin", 320, anyLayout, "fontSize", 22},
    {".cancelLogin", 240, anyLayout, "fontSize", 16},
    {".cancelLogin", 160, anyLayout, "fontSize", 11},
    {"EULAView", 320, anyLayout, "pageMargin", 20},
    {"EULAView", 240, anyLayout, "pageMargin", 15},
    {"EULAView", 160, anyLayout, "pageMargin", 10},
};

}  // namespace

void enterLogin(ScreenRegistry& screens, stage::StyleSheet& styles) {
    styles.add(loginRows);
    screens.enter<EULAViewController, EULAView>(Screen::eula);
    screens.enter<EULAViewController, SettingsEULAView>(Screen::settingsEula,
                                                        [](auto& eula) { eula.setCloseEnabled(true); });
    screens.enter<LoginDialogController, phone::LoginViewWithRates>(Screen::login);
    screens.enter<ChooseSessionDialogController, ChooseSessionPopup>(Screen::selectSession);
    screens.enter<EnterPINDialogController, phone::EnterPINPopup>(Screen::enterPIN);

    screens.enter<ReconnectingPopupController, ReconnectingPopup>(Screen::reconnectingPopup);
    screens.enter<IdleLogoutWarningController, IdleLogoutWarningView>(Screen::idleLogoutWarning);
    screens.enter<ui::DialogControllerBase, LoadingTraderInfoPopup>(Screen::loadingTraderInfoPopup);
    screens.enter<OptionalMessagePopupController, OptionalMessagePopup>(Screen::confirmationExtra);
    screens.enter<OptionalMessagePopupController, OptionalMessagePopup>(
        Screen::rateIntervalRVWarning, [](auto& notice) {
            notice.optionId = config::OptionId::ShowRefreshRateRVWarning;
            notice.message = screenText(config::MessagesResourceId::MsgRefreshIntervalRVWarning);
        });
}

}  // namespace mobile

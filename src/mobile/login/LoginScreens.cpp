// What this folder brings into the application.
#include "mobile/login/LoginScreens.h"

#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/texts/MessagesResourceId.h"
#include "mobile/login/EULAView.h"
#include "mobile/login/EULAViewController.h"
#include "mobile/login/IdleLogoutWarningView.h"
#include "mobile/login/LoadingPopup.h"
#include "mobile/login/attempt/ChooseSessionDialogController.h"
#include "mobile/login/attempt/ChooseSessionPopup.h"
#include "mobile/login/attempt/EnterPINDialogController.h"
#include "mobile/login/attempt/EnterPINPopup.h"
#include "mobile/login/connections/ConnectionDialogController.h"
#include "mobile/login/connections/ConnectionViews.h"
#include "mobile/login/connections/EditConnectionsDialogController.h"
#include "mobile/login/demo/DemoRegistrationView.h"
#include "mobile/login/demo/RegisterDemoViewController.h"
#include "mobile/login/page/LoginDialogController.h"
#include "mobile/login/page/LoginViewWithRates.h"
#include "mobile/shell/IdleLogoutWarningController.h"
#include "mobile/shell/OptionalMessagePopup.h"
#include "mobile/shell/OptionalMessagePopupController.h"
#include "mobile/shell/Registries.h"
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"

namespace mobile {

using stage::image;

namespace {

// Rows with three values give them for rising screen densities, about 1 : 1.5 : 2, as in 28, 42,
// 56; 11 becomes 16 and 22. A single value serves for all. LoginViewWithRates gives its controls
// the names fieldCaption, editButton and cancelLogin through setStyleName(), so renaming one means
// changing both places.
constexpr stage::StyleRow loginRows[] = {
    {".fieldCaption", "color", stage::look::text2},
    {".fieldCaption", "fontSize", 12, 18, 24},
    {".formCaption", "color", stage::look::text2},
    {".formCaption", "fontSize", 11, 16, 22},
    {".editButton", "backgroundColor", stage::look::ground},
    {".editButton", "icon", image("icons/edit@16#B3BECC"), image("icons/edit@24#B3BECC"),
     image("icons/edit@32#B3BECC")},
    {".cancelLogin", "controlHeight", 28, 42, 56},
    {".cancelLogin", "fontSize", 11, 16, 22},
    {"EULAView", "pageMargin", 10, 15, 20},
};

}  // namespace

// Ties each Screen value to the controller and the view that make it up. add() names one view,
// addPerLayout() a phone and a tablet one.
void registerLogin(const Registries& registries) {
    registries.styles.add(loginRows);
    // EULAViewController casts its view to EULAView&, so a view registered with it has to derive
    // from that class.
    registries.screens.add<EULAViewController, EULAView>(Screen::eula, "EULA");
    // The same controller with the view that asks nothing. It has no button to leave by and
    // mCloseEnabled starts as false, so the preset has to allow closing.
    registries.screens.add<EULAViewController, SettingsEULAView>(
        Screen::settingsEula, "EULA", {.preset = [](auto& eula) { eula.setCloseEnabled(true); }});
    registries.screens.addPerLayout<LoginDialogController, phone::LoginViewWithRates, tablet::LoginViewWithRates>(
        Screen::login, "Login", {.replaces = true});
    // LoginViewWithRates asks whether this screen is registered and gives its edit button a place
    // in the form only then.
    registries.screens.add<EditConnectionsDialogController, EditConnectionsDialogView>(
        Screen::editConnections, "Edit Connections", {.viewId = "Connections"});
    registries.screens.add<ConnectionDialogController, ConnectionDialogView>(
        Screen::editConnection, "Edit Connection", {.viewId = "Connection"});
    registries.screens
        .addPerLayout<RegisterDemoViewController, phone::DemoRegistrationView, tablet::DemoRegistrationView>(
            Screen::demoRegistration, "Demo Registration", {.slide = ScreenSlide::dialog});
    registries.screens.add<ChooseSessionDialogController, ChooseSessionPopup>(
        Screen::selectSession, "Choose Session", {.opensByItself = true});
    // Both views must declare a "pinEdit", which the controller reads on OK.
    registries.screens.addPerLayout<EnterPINDialogController, phone::EnterPINPopup, tablet::EnterPINPopup>(
        Screen::enterPIN, "Enter PIN");

    // The controller casts its view to ReconnectingPopup&; with another view the first fault it
    // shows would throw std::bad_cast.
    registries.screens.add<ReconnectingPopupController, ReconnectingPopup>(
        Screen::reconnectingPopup, "Reconnecting Popup", {.opensByItself = true});
    registries.screens.add<IdleLogoutWarningController, IdleLogoutWarningView>(
        Screen::idleLogoutWarning, "Idle Logout Warning", {.opensByItself = true});
    // The plain base controller will do, as this popup has no more than a Cancel button.
    registries.screens.add<ui::DialogControllerBase, LoadingTraderInfoPopup>(Screen::loadingTraderInfoPopup,
                                                                             "Loading Trader Info Popup");
    registries.screens.add<OptionalMessagePopupController, OptionalMessagePopup>(Screen::confirmationExtra,
                                                                                 "Confirmation");
    // Shares controller and view with the confirmation above; the preset supplies the option and
    // the message that make it this warning.
    registries.screens.add<OptionalMessagePopupController, OptionalMessagePopup>(
        Screen::rateIntervalRVWarning, "Rate Interval Warning",
        {.preset =
             [](auto& notice) {
                 notice.optionId = config::OptionId::ShowRefreshRateRVWarning;
                 // Looked up when the preset runs and not at registration, so the text is in the
                 // language of that moment.
                 notice.message = base::localizedText(config::MessagesResourceId::MsgRefreshIntervalRVWarning);
             },
         .opensByItself = true});
}

}  // namespace mobile

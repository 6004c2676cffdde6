/*
 * Leads from the public screens to the login page, either directly or after a question. The action
 * bar button and a YES to the question both end in `show`, which clears the navigator down to its
 * first view and then opens the login. The `automatic` flag travels unchanged from the button's
 * maker to the login controller.
 */
#include "mobile/publicRates/PublicLogin.h"

#include "base/LocalizedText.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/login/page/LoginDialogController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Events.h"
#include "stage/navigation/ViewNavigator.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/ImageSeparator.h"

namespace mobile {

using config::ViewResourceId;

// The login page becomes the only page, so that no public screen remains beneath the session's screens.
void PublicLogin::show(bool automatic) {
    auto& application = TradingApplication::instance();
    auto& navigator = application.view().navigator();
    // A change is already pending, for example from a first tap on the button, so a second request
    // is dropped.
    if (navigator.isAskedToChange()) return;
    auto& screens = application.viewFactory();
    const auto login = screens.login();
    // Set before `showDialog`, so that the login page knows it when it opens.
    login->autoLogin = automatic;
    navigator.popToFirst();
    screens.showDialog(login, nullptr, screens.pushPageTransition());
}

// The stock YES and NO buttons are relabelled as Log in and Close, so the answer still arrives as
// YES or NO.
void PublicLogin::showRequiredMessage() {
    using ui::AlertResult;
    MobileAlertFactory::show(base::localizedText(config::MessagesResourceId::MsgLoginToTrade),
                             {.buttons = AlertResult::YES | AlertResult::NO,
                              .titleId = ViewResourceId::TitleConfirmation,
                              .labelIds = {{AlertResult::YES, std::string(ViewResourceId::BtnLogin)},
                                           {AlertResult::NO, std::string(ViewResourceId::BtnCloseWindow)}},
                              .closed = [](auto answer) {
                                  // Any other answer leaves the user on the current page.
                                  if (answer == AlertResult::YES) show(true);
                              }});
}

std::vector<std::shared_ptr<stage::Component>> PublicLogin::makeActionContent(bool automatic) {
    const auto button = stage::make<ui::FXButton>("loginButton", base::localizedText(ViewResourceId::BtnLogin));
    button->setStyleName("actionBarPrimaryButton");
    button->setMinWidth(stage::byDensity(75, 113, 150));
    // The button keeps its own subscription, so the handler lasts as long as the button does. It
    // captures only the flag and so does not depend on the page that holds the button.
    button->keep(button->subscribe(stage::click, [automatic](base::Event&) { show(automatic); }));
    return {stage::make<ui::ActionBarSeparator>(), button};
}

}  // namespace mobile

/*
 * Adds the deposit entries to the account menu and decides what a tap on them does. Whether an
 * entry is offered depends on the deposit service and on a feature permission. A tap goes through
 * chooseDeposit(), which either shows an alert with an alternative or hands over to startWizard().
 * The phone's running wizard is kept in SessionDeposits, so that it outlives the tap.
 */
#include "mobile/deposits/DepositMenu.h"

#include "base/LocalizedText.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/deposits/ACHDepositNavigationController.h"
#include "mobile/deposits/DepositNavigationController.h"
#include "mobile/deposits/SessionDeposits.h"
#include "mobile/links/LinksModule.h"
#include "mobile/menu/AccountMenuCommands.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/VersionCheck.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/IFeatureAccessController.h"
#include "net/session/ITradingSession.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {
namespace {

bool hasDepositService() { return SessionDeposits::instance().depositConnectionConfig.has_value(); }

bool isDepositPermitted(model::Feature feature) {
    const auto access = TradingApplication::instance().session()->dataModel().properties().featureAccess();
    // Without an access controller the feature counts as not permitted.
    return access && access->check(feature, model::FeatureContext::Global()) == model::FeatureStatus::Enabled;
}

void offerInsteadOfDeposit(std::string_view messageId, std::string_view yesId, std::function<void()> accepted) {
    using ui::AlertResult;
    MobileAlertFactory::show(base::localizedText(messageId),
                             {.buttons = AlertResult::YES | AlertResult::NO,
                              .titleId = config::ViewResourceId::TitleConfirmation,
                              .labelIds = {{AlertResult::YES, std::string(yesId)},
                                           {AlertResult::NO, std::string(config::ViewResourceId::BtnCancel)}},
                              .closed = [accepted](AlertResult::Flags pressed) {
                                  // The alert may close long after this function has returned,
                                  // hence the copy of `accepted`. The other button has the result
                                  // NO, though its label says cancel, and does nothing.
                                  if (pressed == AlertResult::YES) accepted();
                              }});
}

// The tablet runs the wizard in a popup, the phone on the application's own navigator.
template <class Wizard>
void startWizard(ScreenId popup) {
    auto& application = TradingApplication::instance();
    // Whether the popup screen is registered tells the two layouts apart.
    if (application.viewFactory().has(popup)) return application.viewFactory().openDialog(popup);
    auto& running = SessionDeposits::instance().phoneWizard;
    // A second tap while a wizard is running must not put another one on the same navigator.
    if (running) return;
    running = std::make_shared<Wizard>(application.view().navigator());
    // Subscribed before start(), so that a completion during the start is noticed too. Unless the
    // slot is emptied here, the check above would block every later deposit on the phone.
    // `running` refers to the session's member, not to a local variable.
    running->keep(running->subscribe(ui::complete, [&running](base::Event&) { running.reset(); }));
    running->start();
}

template <class Wizard>
void chooseDeposit(ScreenId popup) {
    using config::MessagesResourceId;
    auto& version = TradingApplication::instance().versionCheck();
    // The missing service comes first: an update would not help a user who has no deposit service.
    // The wizard starts only when both checks have passed.
    if (!hasDepositService()) {
        offerInsteadOfDeposit(MessagesResourceId::MsgDepositNotReal, config::ViewResourceId::LbOpenAccount,
                              openClientPortal);
    } else if (version.isRunningOutdatedVersion()) {
        offerInsteadOfDeposit(MessagesResourceId::MsgUpdateVeskDeposits, config::ViewResourceId::BtnUpdate,
                              [&version] { version.openStorePage(); });
    } else {
        startWizard<Wizard>(popup);
    }
}

}  // namespace

// Without a deposit service the first entry is still offered, because its tap then proposes to
// open an account, while the ACH entry is hidden. With a service, each entry depends on its own
// feature. The conditions are functions, so they are worked out when the menu asks and not at
// registration, and the session is consulted only if there is a service.
void addDepositMenuEntries() {
    auto& commands = AccountMenuCommands::instance();
    commands.add(
        MenuCommand::MENU_ADDFUNDS,
        {.run = [](auto&) { chooseDeposit<DepositNavigationController>(Screen::fundsDeposit); },
         .isOffered = [] { return !hasDepositService() || isDepositPermitted(model::Feature::Deposits); }});
    commands.add(
        MenuCommand::MENU_ADDFUNDS_ACH,
        {.run = [](auto&) { chooseDeposit<ACHDepositNavigationController>(Screen::fundsACHDeposit); },
         .isOffered = [] { return hasDepositService() && isDepositPermitted(model::Feature::ACHDeposits); }});
}

}  // namespace mobile

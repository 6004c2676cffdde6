/*
 * Decides which rows the account menu shows and reacts to the trader's choice. createMenu ties a
 * controller to a new menu: the menu's initialize event fills the lists, and its removal from the
 * stage ends the subscriptions and drops the menu pointer. Commands come from the shared
 * AccountMenuCommands, filtered and ordered by menuEntries. Choosing an account, a tab or most
 * commands closes the menu, and a chosen command is also reported to Analytics.
 */
#include "mobile/menu/SlideOutAccountMenuController.h"

#include <algorithm>
#include <string>
#include <string_view>
#include <utility>

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "config/ApplicationFeature.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/accounts/AccountsDetailedListController.h"
#include "mobile/menu/AccountMenuCommands.h"
#include "mobile/menu/SlideOutAccountMenu.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "net/session/ITradingSession.h"
#include "ui/controls/tabs/NavigationTabControl.h"
#include "ui/lists/CheckedListItemRenderer.h"

namespace mobile {
namespace {

// The fixed part of a row; what it does comes from the registered command. An entry with an empty
// labelId depends on the command bringing its own label.
struct MenuEntry {
    MenuCommand command;
    std::string_view labelId, icon, trackedName;
    std::string_view feature = {};  // with which an edition can switch it off
};

using enum MenuCommand;
using MenuText = config::ViewResourceId;

// The rows appear in this order. MENU_ADDFUNDS must stay first, because isListed refers to it as
// menuEntries[0].
constexpr MenuEntry menuEntries[] = {
    {MENU_ADDFUNDS, MenuText::LbDepositFunds, "iconAddFunds", "Deposit", config::ApplicationFeature::Deposit},
    {MENU_ADDFUNDS_ACH, MenuText::LbACHDeposit, "iconAddFunds", "ACHDeposit", config::ApplicationFeature::Deposit},
    {MENU_MYBRIXA, {}, "iconMyBRIXA", "ApplyNow", config::ApplicationFeature::MyBrixa},
    {MENU_REPORTS, MenuText::TitleReport, "iconReports", "Reports"},
    {MENU_NOTIFICATIONS, MenuText::BtnNotifications, "iconNotifications", "Notifications"},
    {MENU_SETTINGS, MenuText::BtnSettings, "iconSettings", "Settings"},
    {MENU_LOGOUT, MenuText::BtnLogout, "iconLogout", "Logout"},
    {MENU_QUIT, MenuText::LbExit, "iconExit", "Quit"},
};

// A row needs a registered command that is offered and a feature that is not disabled. The deposit
// rows also need at least one account.
bool isListed(const MenuEntry& entry, bool hasAccounts, const TradingApplication& application) {
    const auto* action = AccountMenuCommands::instance().find(entry.command);
    if (!action || (action->isOffered && !action->isOffered())) return false;
    if (!entry.feature.empty() && application.isFeatureDisabled(entry.feature)) return false;
    // The ACH row depends on the ordinary deposit row as well. If MENU_ADDFUNDS is not registered,
    // is not offered or has no account to pay into, both rows are absent. The call goes one level
    // deep, since entry 0 is MENU_ADDFUNDS.
    if (entry.command == MENU_ADDFUNDS_ACH) return isListed(menuEntries[0], hasAccounts, application);
    return entry.command != MENU_ADDFUNDS || hasAccounts;
}

}  // namespace

// The handlers hold the controller by shared pointer and the menu keeps the handlers, which is
// what ties their lifetimes together. The controller points back with a raw pointer, so the two
// form no ownership cycle.
std::shared_ptr<stage::Component> SlideOutAccountMenuController::createMenu(
    std::shared_ptr<ui::NavigationTabControl> navigationTabs) {
    auto menu = stage::make<SlideOutAccountMenu>();
    const auto controller = std::make_shared<SlideOutAccountMenuController>(*menu, std::move(navigationTabs));
    menu->keep(menu->subscribe(stage::initialize, [controller](base::Event&) { controller->initialize(); }));
    menu->keep(menu->subscribe(stage::removedFromStage, [controller](base::Event&) { controller->finalize(); }));
    return menu;
}

SlideOutAccountMenuController::SlideOutAccountMenuController(
    SlideOutAccountMenu& menu, std::shared_ptr<ui::NavigationTabControl> navigationTabs)
    : mMenu(&menu), mNavigationTabs(std::move(navigationTabs)) {}

SlideOutAccountMenuController::~SlideOutAccountMenuController() = default;

void SlideOutAccountMenuController::initialize() {
    mSession = application().session();
    // Without a session there is nothing to list, so the menu closes at once and mAccounts stays
    // null, which finalize allows for.
    if (!mSession) return close(false);
    // Must come before showCommands, which looks at the rows of mAccounts to decide about the
    // deposit entries.
    showAccounts();
    showCommands();
    if (mMenu->viewMenu) showTabs();
}

void SlideOutAccountMenuController::finalize() {
    mSubscriptions.clear();
    // The exchange empties the member first, so a second call would not finalize the accounts
    // again.
    if (const auto accounts = std::exchange(mAccounts, nullptr)) accounts->finalize();
    // From here on setBusy and close return without touching the menu.
    mMenu = nullptr;
}

void SlideOutAccountMenuController::setBusy(bool busy) {
    if (mMenu) mMenu->setBusy(busy);
}

void SlideOutAccountMenuController::close(bool withAnimation) {
    if (!mMenu) return;
    auto& view = application().view();
    // The animation setting must be in place before the menu is told to close.
    view.setAnimationEnabled(withAnimation);
    view.closeLeftMenu();
}

void SlideOutAccountMenuController::showAccounts() {
    mAccounts = std::make_shared<AccountsDetailedListController>(mSession->dataModel(), *mMenu->accountList,
                                                                 viewConfig(), application().hasMultipleAccounts());
    mAccounts->initialize();
    // Choosing an account uses the default and closes with animation, unlike tabs and commands,
    // which pass false.
    mSubscriptions +=
        mAccounts->subscribe(AccountsDetailedListController::change, [this](base::Event&) { close(); });
}

void SlideOutAccountMenuController::showCommands() {
    auto items = std::make_shared<base::ObservableList>();
    for (const auto& entry : menuEntries) {
        if (!isListed(entry, !mAccounts->rows()->empty(), application())) continue;
        // The pointer cannot be null here, because isListed has already found this command.
        const auto& label = AccountMenuCommands::instance().find(entry.command)->label;
        // The command is stored as an int, and runSelectedCommand casts it back to MenuCommand.
        items->add(std::make_shared<base::Record>(
            base::Record{{"label", label ? label() : base::localizedText(entry.labelId)},
                         {"command", static_cast<int>(entry.command)},
                         {"icon", std::string(entry.icon)}}));
    }
    mMenu->accountMenu->setDataProvider(std::move(items));
    mSubscriptions += mMenu->accountMenu->subscribe(stage::change, [this](base::Event&) { runSelectedCommand(); });
}

void SlideOutAccountMenuController::showTabs() {
    auto& tabs = *mMenu->viewMenu;
    // Taking the rows from the tab control makes an index mean the same tab in both lists. The
    // current index is copied before the change handler is attached.
    tabs.setDataProvider(mNavigationTabs->dataProvider());
    tabs.setSelectedIndex(mNavigationTabs->selectedIndex());
    mSubscriptions += tabs.subscribe(stage::change, [this, &tabs](base::Event&) {
        mNavigationTabs->setSelectedIndex(tabs.selectedIndex());
        close(false);
    });
    // The tab that is shown already can be chosen too.
    mSubscriptions += tabs.subscribe(stage::click, [this](stage::PointerEvent& event) {
        // The click may land on the row or on something inside it, so the ancestors are searched
        // too. A click elsewhere in the list leaves the menu open.
        const auto* target = dynamic_cast<stage::DisplayObject*>(event.target());
        using Entry = ui::CheckedListItemRenderer;
        if (dynamic_cast<const Entry*>(target) || (target && target->ancestor<Entry>())) close(false);
    });
}

void SlideOutAccountMenuController::runSelectedCommand() {
    const auto item = mMenu->accountMenu->selectedItem();
    // A change can leave nothing selected, as the reset to -1 below does.
    if (!item) return;
    // The command may take the menu off the stage and so release the handlers that own this
    // controller. This reference keeps the members valid for the lines after run.
    const auto keepAlive = shared_from_this();
    const auto command = static_cast<MenuCommand>(item->get("command").toInt());
    const bool staysOpen = command == MENU_MYBRIXA;
    if (staysOpen) mMenu->accountMenu->setSelectedIndex(-1);  // so that it can be chosen again

    AccountMenuCommands::instance().find(command)->run(*this);

    // The client portal counts under another name when it has to wait for the broker's login service.
    const auto name = mMenu && mMenu->isBusy()
                          ? "MyBRIXA"
                          : std::ranges::find(menuEntries, command, &MenuEntry::command)->trackedName;
    // The name is chosen before this call, because closing may clear mMenu and with it the busy
    // state. For MENU_LOGOUT the menu closes here and "Logout" is logged; for MENU_MYBRIXA it
    // stays open.
    if (!staysOpen) close(false);
    Analytics::instance().logEvent(TrackedEvent::AccountMenuSelection,
                                   {{TrackedParameter::Item, std::string(name)}});
}

}  // namespace mobile

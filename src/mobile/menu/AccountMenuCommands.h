// What the entries of the account menu do. The menu knows their order, captions and icons, and lists those for
// which a folder has registered an action:
//
//     AccountMenuCommands::instance().add(MenuCommand::MENU_ADDFUNDS, {.run = ..., .isOffered = ...});
#pragma once

#include <functional>
#include <map>
#include <string>

#include "base/Context.h"

namespace mobile {

class SlideOutAccountMenuController;

enum class MenuCommand {
    MENU_ADDFUNDS,
    MENU_REPORTS,
    MENU_SETTINGS,
    MENU_LOGOUT,
    MENU_QUIT,
    MENU_MYBRIXA,
    MENU_ADDFUNDS_ACH,
    MENU_NOTIFICATIONS
};

class AccountMenuCommands {
public:
    struct Action {
        // Afterwards the menu closes, except for the client portal. That action calls `setBusy` and `close` itself,
        // and holds the controller by `weak_from_this` while it waits.
        std::function<void(SlideOutAccountMenuController& menu)> run;
        std::function<bool()> isOffered = {};     // asked at each opening; without it the entry is always listed
        std::function<std::string()> label = {};  // for the client portal, whose caption is the name of its link
    };

    static AccountMenuCommands& instance() { return base::Context::current().get<AccountMenuCommands>(); }

    void add(MenuCommand command, Action action) { mActions[command] = std::move(action); }
    const Action* find(MenuCommand command) const {
        const auto found = mActions.find(command);
        return found == mActions.end() ? nullptr : &found->second;
    }

private:
    std::map<MenuCommand, Action> mActions;
};

}  // namespace mobile

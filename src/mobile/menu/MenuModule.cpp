/*
 * Adds the account menu's style rows to the style registry and four commands, for reports,
 * settings, logout and quit, to the shared AccountMenuCommands. The menu's controller later finds
 * each command by its MenuCommand value, asks isOffered, if it is set, whether to list it, and
 * calls run when its row is chosen. The handlers keep no state of their own: they reach the view
 * factory, the view and the activity through TradingApplication::instance() when they run.
 */
#include "mobile/menu/MenuModule.h"

#include "base/LocalizedText.h"
#include "config/texts/MessagesResourceId.h"
#include "mobile/menu/AccountMenuCommands.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/ApplicationActivity.h"
#include "mobile/shell/GlobalCommandEvent.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/styles/Look.h"
#include "ui/skins/lists/AccountCalloutListSkin.h"

namespace mobile {
namespace {

using stage::image;
namespace look = stage::look;

// The names must match the view code: SlideOutMenuItemRenderer is the type that the row renderer
// adds in its constructor, and accountMenuList is the style name that makeMenuList sets. The icon
// names are those in the controller's menuEntries, so renaming one needs both places. Where a row
// has three sizes they grow by about 1, 1.5 and 2, as in the row height of 48, 72 and 96.
constexpr stage::StyleRow menuRows[] = {
    {"SlideOutAccountMenu", "backgroundColor", look::raised},
    {"SlideOutAccountMenu", "skinRightShadow", image("menu/edge")},

    {"AccountCalloutList", "skinClass", stage::factory<ui::AccountCalloutListSkin>()},
    {"AccountCalloutList", "margin", 4, 6, 8},
    {"AccountBarListRenderer", "defaultBackgroundColor", look::raised},
    {"AccountBarListRenderer", "backgroundColor", look::raised},
    {"AccountBarListRenderer", "selectionColor", look::key},
    {"AccountBarListRenderer", "columnSeparatorColor", look::raised},
    {"AccountBarListRenderer", "columnSeparatorShadowColor", look::raised},
    {"AccountBarListRenderer", "columnSelSeparatorColor", look::key},
    {"AccountBarListRenderer", "columnSelSeparatorShadowColor", look::key},
    {"AccountBarListRenderer", "rowSeparatorColor", look::line},
    {"AccountBarListRenderer", "rowSeparatorShadowColor", look::raised},
    {"AccountBarListRenderer", "normalIcon", image("controls/radio@16"), image("controls/radio@24"),
     image("controls/radio")},
    {"AccountBarListRenderer", "selectedIcon", image("controls/radio-selected@16"),
     image("controls/radio-selected@24"), image("controls/radio-selected")},

    {"SlideOutMenuItemRenderer", "skinNormal", image("menu/row", {0, 0, 0, 1})},
    {"SlideOutMenuItemRenderer", "backgroundColor", look::raised},
    {"SlideOutMenuItemRenderer", "rowHeight", 48, 72, 96},
    {"SlideOutMenuItemRenderer", "gap", 11, 16, 22},
    {"SlideOutMenuItemRenderer", "fontSize", 13, 20, 26},
    {".accountMenuList", "iconAddFunds", image("icons/deposit@20#B3BECC"), image("icons/deposit@30#B3BECC"),
     image("icons/deposit@40#B3BECC")},
    {".accountMenuList", "iconMyBRIXA", image("icons/portal@20#B3BECC"), image("icons/portal@30#B3BECC"),
     image("icons/portal@40#B3BECC")},
    {".accountMenuList", "iconReports", image("icons/reports@20#B3BECC"), image("icons/reports@30#B3BECC"),
     image("icons/reports@40#B3BECC")},
    {".accountMenuList", "iconNotifications", image("icons/bell@20#B3BECC"), image("icons/bell@30#B3BECC"),
     image("icons/bell@40#B3BECC")},
    {".accountMenuList", "iconSettings", image("icons/settings@20#B3BECC"), image("icons/settings@30#B3BECC"),
     image("icons/settings@40#B3BECC")},
    {".accountMenuList", "iconLogout", image("icons/logout@20#B3BECC"), image("icons/logout@30#B3BECC"),
     image("icons/logout@40#B3BECC")},
    {".accountMenuList", "iconExit", image("icons/quit@20#B3BECC"), image("icons/quit@30#B3BECC"),
     image("icons/quit@40#B3BECC")},
};

// Asks the application on each call, so no reference to the factory is held from registration
// until a command runs.
IViewFactory& menuScreens() { return TradingApplication::instance().viewFactory(); }

// The main screen asks for the confirmation.
void requestLogout(SlideOutAccountMenuController&) {
    // This only raises the event. When it returns, runSelectedCommand goes on to close the menu.
    TradingApplication::instance().view().dispatch(GlobalCommandEvent(GlobalCommandEvent::COMMAND_LOGOUT));
}

// The alert answers through a callback, and the menu is closed once this function returns. The
// callback therefore captures nothing from the menu or its controller.
void confirmQuit(SlideOutAccountMenuController&) {
    constexpr int exitCode = 1;
    MobileAlertFactory().confirmation(base::localizedText(config::MessagesResourceId::MsgConfirmQuit),
                                      [](ui::AlertResult::Flags pressed) {
                                          // Any answer other than exactly YES leaves the
                                          // application running.
                                          if (pressed == ui::AlertResult::YES)
                                              TradingApplication::instance().activity().quit(exitCode);
                                      });
}

}  // namespace

void registerMenu(const Registries& registries) {
    registries.styles.add(menuRows);

    auto& commands = AccountMenuCommands::instance();
    // None of these commands sets a label, so the controller takes the text from the labelId of
    // the matching menu entry.
    commands.add(MenuCommand::MENU_REPORTS,
                 {.run = [](auto&) { menuScreens().openDialog(Screen::accountReport); }});
    commands.add(MenuCommand::MENU_SETTINGS, {.run = [](auto&) { menuScreens().settings(); }});
    commands.add(MenuCommand::MENU_LOGOUT, {.run = requestLogout});
    // The check runs each time a menu is filled, not at registration. On iOS it returns false and
    // the row is left out, while the three commands above have no such check.
    commands.add(MenuCommand::MENU_QUIT,
                 {.run = confirmQuit, .isOffered = [] { return !TradingApplication::instance().isRunningIOS(); }});
}

}  // namespace mobile

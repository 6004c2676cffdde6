/*
 * Enters the settings pages, their styles and their start-up steps into the registries that the
 * caller passes in. Nothing is shown here: a screen is made later, when its id is asked for. The
 * settings list leads to most pages below, while the crash report is opened by its own controller.
 * The styles reach the views by the type and style names that those views give themselves.
 */
#include "mobile/settings/SettingsScreens.h"

#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/settings/AccountBarSettingsView.h"
#include "mobile/settings/AccountBarSettingsViewController.h"
#include "mobile/settings/SettingsView.h"
#include "mobile/settings/SettingsViewController.h"
#include "mobile/settings/information/AboutView.h"
#include "mobile/settings/information/AboutViewController.h"
#include "mobile/settings/information/CrashReportDialogController.h"
#include "mobile/settings/information/CrashReportView.h"
#include "mobile/settings/information/PhoneNumberListView.h"
#include "mobile/settings/information/PhoneNumberListViewController.h"
#include "mobile/settings/options/OptionCategoryView.h"
#include "mobile/settings/options/OptionCategoryViewController.h"
#include "mobile/settings/reminders/CalendarReminders.h"
#include "mobile/settings/symbols/SymbolSettingsView.h"
#include "mobile/settings/symbols/SymbolSettingsViewController.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/ToolsExtension.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/styles/Look.h"

namespace mobile {
namespace {

using stage::image;
namespace look = stage::look;

// A name without a dot matches a type given to addStyleType(), such as "SettingsStatusBar"; a name
// with a dot matches setStyleName(), so ".aboutProductName" styles the label named
// "aboutProductName". Renaming one side alone loses the style. Sizes with three values grow
// roughly by 1, 1.5 and 2: a row height of 38 goes to 57 and 76. The gap of CheckBoxItemRenderer
// (10, 10, 25) departs from that. Its two row skins are the same image and its selected weight is
// normal, so the indicator is what tells a ticked row from an unticked one.
constexpr stage::StyleRow settingsRows[] = {
    {"CategoryListItemRenderer", "rowHeight", 38, 57, 76},
    {"CategoryListItemRenderer", "fontSize", 13, 20, 26},
    {"CategoryListItemRenderer", "paddingLeft", 15, 22, 30},
    {"CategoryListItemRenderer", "selectionColor", look::press},
    {"CategoryListItemRenderer", "selectionWidth", 0},
    {"CategoryListItemRenderer", "indicatorSkin", image("icons/right@20#B3BECC"), image("icons/right@30#B3BECC"),
     image("icons/right@40#B3BECC")},

    {"CheckBoxItemRenderer", "rowHeight", 38, 57, 76},
    {"CheckBoxItemRenderer", "fontSize", 13, 20, 26},
    {"CheckBoxItemRenderer", "gap", 10, 10, 25},
    {"CheckBoxItemRenderer", "selectedFontWeight", "normal"},
    {"CheckBoxItemRenderer", "normalSkin", image("lists/row", {0, 0, 0, 1})},
    {"CheckBoxItemRenderer", "selectedSkin", image("lists/row", {0, 0, 0, 1})},
    {"CheckBoxItemRenderer", "indicatorSelected", image("lists/checked@16"), image("lists/checked@24"),
     image("lists/checked")},
    {"CheckBoxItemRenderer", "indicatorNormal", image("lists/unchecked-16"), image("lists/unchecked-24"),
     image("lists/unchecked-32")},

    {"SymbolSettingsItemRenderer", "fontSize", 14, 21, 28},
    {"SymbolSettingsItemRenderer", "fontWeight", "medium"},
    {"SymbolSettingsItemRenderer", "selectedFontWeight", "medium"},
    {"SymbolSettingsItemRenderer", "paddingRight", 10, 15, 20},
    {"SymbolSettingsItemRenderer", "gripIndicator", image("icons/grip@20#B3BECC"), image("icons/grip@30#B3BECC"),
     image("icons/grip@40#B3BECC")},
    {".labelSymbolSettings", "color", look::text1},
    {".labelSymbolSettingsChanged", "color", look::you},

    {"SettingsStatusBar", "backgroundColor", look::raised},
    {"SettingsStatusBar", "fontSize", 11, 16, 22},
    {".statusNameLabel", "color", look::text3},
    {".statusValueLabel", "fontWeight", "medium"},

    {".labelOptionName", "fontSize", 13, 20, 26},
    {".labelOptionName", "fontWeight", "medium"},
    {".labelOptionDescription", "fontSize", 11, 16, 22},
    {".labelOptionDescription", "color", look::text3},
    {".aboutProductName", "fontSize", 22, 33, 44},
    {".aboutProductName", "fontWeight", "medium"},
};

// Shows the option for chart sharing only where the platform's tools can share data. If there is
// no descriptor for the option, nothing is done.
void hideOptionsWithoutEffect(TradingApplication& application) {
    if (auto* sharing = config::Options::getOptionDescriptor(config::OptionId::ChartEnableSharing))
        sharing->setVisible(application.platformTools().canShareData());
}

}  // namespace

void registerSettings(const Registries& registries) {
    registries.styles.add(settingsRows);
    // Passed on as a function to run at that moment, since it needs the application, which is not
    // at hand during registration.
    registries.moments.at(Moment::bindingSession, hideOptionsWithoutEffect);
    CalendarReminders::registerSteps(registries);

    auto& screens = registries.screens;
    // One screen id has a pair of classes for each layout. The pairs must not be mixed: the
    // phone's controller looks up "statusBar", which PhoneSettingsView declares and SettingsView
    // does not.
    screens.addForPhone<PhoneSettingsViewController, PhoneSettingsView>(Screen::settings, "Settings");
    screens.addForTablet<SettingsViewController, SettingsView>(Screen::settings, "Settings");
    // One pair serves several entries of the settings list; the list tells the controller its
    // category once the page is made.
    screens.add<OptionCategoryViewController, OptionCategoryView>(Screen::optionCategoryView, "Settings Category");
    screens.add<SymbolSettingsViewController, SymbolSettingsView>(Screen::symbolsSettings, "Symbol Settings");
    screens.add<AccountBarSettingsViewController, AccountBarSettingsView>(Screen::accountBarSettings,
                                                                          "Account Bar Settings");
    screens.add<AboutViewController, AboutView>(Screen::about, "About");
    screens.add<PhoneNumberListViewController, PhoneNumberListView>(Screen::callUSNumbers, "Numbers");
    // No entry of the settings list leads here; CrashReportDialogController::open() makes and
    // shows it.
    screens.add<CrashReportDialogController, CrashReportView>(Screen::crashReport, "Crash Report",
                                                              {.opensByItself = true});
}

}  // namespace mobile

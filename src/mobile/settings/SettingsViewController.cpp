/*
 * Turns a fixed table of entries into the rows of the settings list and opens the page behind a
 * tapped row. Each showing saves the options, drops expired reminders and builds the rows anew, so
 * entries come and go with the state of the application. A row carries its index in the table,
 * which leads the tap back to the page, the option category and the name for analytics. The
 * controller remembers the tapped row to scroll back to it.
 */
#include "mobile/settings/SettingsViewController.h"

#include <optional>

#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "base/Record.h"
#include "config/ApplicationFeature.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/settings/SettingsStatusBar.h"
#include "mobile/settings/information/SupportMail.h"
#include "mobile/settings/options/OptionCategoryViewController.h"
#include "mobile/settings/reminders/CalendarReminders.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "net/session/AuthenticationParams.h"
#include "net/session/ConnectionParams.h"
#include "stage/controls/List.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {
namespace {

struct SettingsEntry {
    // Analytics gets analyticsItem and not the label, which is localized, so an entry is logged
    // under one name in all languages.
    std::string_view labelId, analyticsItem;
    std::optional<PageKey> page;  // none: the entry writes the feedback mail
    // Null means that the entry is listed unconditionally.
    bool (*isOffered)(const TradingApplication&) = nullptr;
    std::string_view optionCategory = {};  // of an option page
};

// True while at least one notification is scheduled; the caller removes expired ones beforehand.
bool hasReminders(const TradingApplication&) {
    return !CalendarReminders::instance().registry().scheduledNotifications().empty();
}

bool hasUserGuide(const TradingApplication& application) {
    return !application.isFeatureDisabled(config::ApplicationFeature::UserGuide);
}

// Needs both a phone and the feature: a tablet lacks the entry even where the feature is enabled.
bool canCallSupport(const TradingApplication& application) {
    return base::DeviceClass::current().isPhone() &&
           !application.isFeatureDisabled(config::ApplicationFeature::CallSupport);
}

using SettingsText = config::ViewResourceId;

constexpr SettingsEntry settingsEntries[] = {
    {SettingsText::LbGeneralTrading, "General", Screen::optionCategoryView, nullptr, OptionCategoryId::General},
    {SettingsText::LbSymbols, "Symbols", Screen::symbolsSettings},
    {SettingsText::LbAccountBar, "AccountBar", Screen::accountBarSettings},
    {SettingsText::LbChartView, "Chart", Screen::optionCategoryView, nullptr, OptionCategoryId::ChartView},
    {SettingsText::LbChartPeriods, "Periods", Screen::chartPeriods},
    {SettingsText::LbChartShortcuts, "ChartShortcuts", Screen::chartShortcuts},
    {SettingsText::LbSounds, "Sounds", Screen::soundsSettings},
    {SettingsText::TitleCalendarReminders, "Reminders", Screen::settingsCalendarReminders, hasReminders},
    {SettingsText::LbFeedback, "Feedback", std::nullopt},
    {SettingsText::LbUserGuide, "UserGuide", Screen::showUserGuide, hasUserGuide},
    {SettingsText::LbCallUs, "CallUs", Screen::callUSNumbers, canCallSupport},
    {SettingsText::LbAbout, "About", Screen::about},
    {SettingsText::TitleEULA, "EULA", Screen::settingsEula},
};

std::shared_ptr<base::ObservableList> listedEntries(const TradingApplication& application) {
    auto items = std::make_shared<base::ObservableList>();
    for (int index = 0; index < std::ssize(settingsEntries); ++index) {
        const auto& entry = settingsEntries[index];
        if (entry.isOffered && !entry.isOffered(application)) continue;
        // Stores the index in the table, as skipped entries shift the rows. Without reminders
        // (index 7), Feedback is in row 7, but its record still says 8.
        items->add(std::make_shared<base::Record>(
            base::Record{{"label", base::localizedText(entry.labelId)}, {"page", index}}));
    }
    return items;
}

}  // namespace

void SettingsViewController::initialize() {
    TitledChildViewController::initialize();
    options().save();
    // Has to come before listedEntries(), which offers the reminders page if any is scheduled;
    // otherwise an expired one could keep the entry in the list.
    CalendarReminders::instance().registry().removeExpired();
    auto& list = *get<stage::List>("listCategories");
    list.setDataProvider(listedEntries(application()));
    // Put off with callLater() because the list has only just received its items. Row 0 is both
    // the initial value and the top, so it needs no scrolling.
    if (mOpened > 0) list.callLater([&list, row = mOpened] { list.ensureIndexIsVisible(row); });
    mSelection = list.subscribe(stage::change, [this](base::Event&) { onCategorySelected(); });
}

void SettingsViewController::finalize() {
    mSelection.end();
    TitledChildViewController::finalize();
}

void SettingsViewController::onCategorySelected() {
    auto& list = *get<stage::List>("listCategories");
    const auto item = list.selectedItem();
    // Leaves when the selection was cleared, or when the navigator is already asked to change, so
    // a second quick tap neither opens another page nor alters mOpened.
    if (!item || navigator()->isAskedToChange()) return;
    mOpened = static_cast<std::size_t>(list.selectedIndex());
    const auto& entry = settingsEntries[item->get("page").toInt()];
    if (entry.page) {
        const auto page = viewFactory().make(*entry.page);
        // Only option pages have a category. For other controllers the cast gives null and the
        // page is left as made.
        if (auto* options = dynamic_cast<OptionCategoryViewController*>(page.get()))
            options->setCategoryId(entry.optionCategory);
    } else {
        writeFeedbackMail();
        // No page covers the list in this case, so the row is deselected to let the next tap on it
        // count as a change.
        list.setSelectedIndex(-1);
    }
    Analytics::instance().logEvent(TrackedEvent::SettingsSelection,
                                   {{TrackedParameter::Item, std::string(entry.analyticsItem)}});
}

// Runs after the base has set up the list, and reads the last login at each showing, so the bar
// follows a change of account. It requires a login with both its authentication and its connection
// parameters.
void PhoneSettingsViewController::initialize() {
    SettingsViewController::initialize();
    const auto& login = application().lastLogin();
    auto& bar = *get<SettingsStatusBar>("statusBar");
    bar.setLoginName(login.authenticationParams->login());
    bar.setConnectionName(login.connectionParams->connectionName());
}

}  // namespace mobile

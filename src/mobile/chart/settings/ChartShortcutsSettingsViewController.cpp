/*
 * Shows the chart shortcuts as a checked list with section headings and stores the ticked ones.
 * One table defines the rows, and a row has the same index in the list as in the table, so a
 * selected index leads straight to its shortcut. `initialize` selects the stored shortcuts; after
 * that each change of the selection is filtered, held to the limit of the device, written back to
 * the list and saved.
 */
#include "mobile/chart/settings/ChartShortcutsSettingsViewController.h"

#include <algorithm>

#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "base/Record.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/commands/ChartShortcuts.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "stage/controls/List.h"

namespace mobile {
namespace {

using Text = config::ViewResourceId;

struct ShortcutRow {
    std::string_view labelId, shortcut = {};  // a section has no shortcut
};

// Sets the order of the list. Only shortcut ids are saved, never indices, so moving a row does not
// change which shortcuts are chosen.
constexpr ShortcutRow shortcutRows[] = {
    {Text::LbChartType},
    {Text::LbChartTypeCandle, ChartShortcuts::ViewCandlestick},
    {Text::LbChartTypeBar, ChartShortcuts::ViewBar},
    {Text::LbChartTypeOHLC, ChartShortcuts::ViewLine},
    {Text::LbMinimizeMaximize},
    {Text::LbToggle, ChartShortcuts::MaximizeMinimize},
    {Text::LbChartAutoScale},
    {Text::LbToggle, ChartShortcuts::Autoscale},
    {Text::LbChartTools},
    {Text::LbCrosshair, ChartShortcuts::Crosshair},
    {Text::LbRulerTool, ChartShortcuts::Ruler},
    {Text::TitleIndicators},
    {Text::LbLaunchIndicators, ChartShortcuts::Indicators},
    {Text::LbTrendLine},
    {Text::LbLine, ChartShortcuts::Line},
    {Text::LbHorizontalLine, ChartShortcuts::HLine},
    {Text::LbVerticalLine, ChartShortcuts::VLine},
    {Text::LbFibonacci},
    {Text::LbFibonacciRetracement, ChartShortcuts::FibRetracement},
    {Text::LbFibonacciExpansion, ChartShortcuts::FibExpansion},
    {Text::LbShapes},
    {Text::LbChartRectangle, ChartShortcuts::Rectangle},
    {Text::LbChartEllipse, ChartShortcuts::Ellipse},
    {Text::LbChartArrow, ChartShortcuts::Arrow},
    {Text::LbLineElements},
    {Text::LbLaunchElements, ChartShortcuts::Elements},
    {Text::LbHighLowHistory},
    {Text::LbLaunchHistory, ChartShortcuts::HighLowHistory},
    {Text::LbChartTemplates},
    {Text::LbSaveChartTemplate, ChartShortcuts::SaveTemplate},
    {Text::LbLoadChartTemplate, ChartShortcuts::LoadTemplate},
};

}  // namespace

void ChartShortcutsSettingsViewController::initialize() {
    TitledChildViewController::initialize();
    const auto visible = ChartShortcuts::loadVisible();
    auto rows = std::make_shared<base::ObservableList>();
    std::vector<int> chosen;
    for (const auto& row : shortcutRows) {
        // The row is added after this check, so the current length is the index it will get.
        if (std::ranges::count(visible, row.shortcut, &ChartShortcut::id) > 0)
            chosen.push_back(static_cast<int>(rows->length()));
        rows->add(std::make_shared<base::Record>(base::Record{{"label", base::localizedText(row.labelId)},
                                                              {"isSelectable", !row.shortcut.empty()},
                                                              {"showSelection", false}}));
    }
    // The starting point for the first comparison in `onSelectionChanged`. Left at 0, it would
    // make a stored list above the limit look as if it had just grown.
    mChosenCount = chosen.size();
    auto& list = *get<stage::List>("listShortcuts");
    list.setDataProvider(std::move(rows));
    list.setSelectedIndices(std::move(chosen));
    // Subscribed last, so that a change event sent while the list is being filled does not save
    // anything.
    mChange = list.subscribe(stage::change, [this, &list](base::Event&) { onSelectionChanged(list); });
}

void ChartShortcutsSettingsViewController::finalize() {
    // The handler holds a plain reference to the list, so it is cut off before the base class
    // finalizes.
    mChange.end();
    TitledChildViewController::finalize();
}

// A list that was stored with too many shortcuts can still be shortened.
void ChartShortcutsSettingsViewController::onSelectionChanged(stage::List& list) {
    const int most = base::DeviceClass::current().isPhone() ? MAX_SHORTCUTS_PHONE : MAX_SHORTCUTS_TABLET;
    auto chosen = list.selectedIndices();
    // Headings have no shortcut, so they must neither count towards the limit nor be saved as
    // empty ids.
    std::erase_if(chosen, [](int index) { return shortcutRows[index].shortcut.empty(); });
    // Only growth is refused. With a limit of 7, going from 9 to 8 is accepted although 8 is still
    // too many, while going from 7 to 8 is undone.
    if (chosen.size() > mChosenCount && std::ssize(chosen) > most) {
        chosen.erase(chosen.begin());  // the newest
        MobileAlertFactory::show(base::localizedText(Text::MsgMaxShortcuts, {base::toText(most)}),
                                 {.titleId = Text::TitleError});
    }
    // Writes the filtered selection back, so that the list shows what is saved and the next change
    // is compared with the accepted count.
    list.setSelectedIndices(chosen);
    mChosenCount = chosen.size();

    std::vector<std::string_view> ids;
    // The views point into the constant table, so they stay valid for the whole save.
    for (const int index : chosen) ids.push_back(shortcutRows[index].shortcut);
    ChartShortcuts::saveVisible(ids);
}

}  // namespace mobile

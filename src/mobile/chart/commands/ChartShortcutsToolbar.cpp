/*
 * Connects a bar of icon buttons to the chart's commands. The constructor makes one record per
 * shortcut, and from then on the index ties shortcut, record and button together. After bind, a
 * tap runs a command or switches the auto scale option, while events from the chart, the page and
 * the options lead to refreshSelection, which reads the state afresh. The shortcuts are loaded
 * once per toolbar, so a newly saved choice needs a new toolbar.
 */
#include "mobile/chart/commands/ChartShortcutsToolbar.h"

#include "base/Record.h"
#include "chart/control/ChartControl.h"
#include "chart/host/ChartStateEvent.h"
#include "config/options/OptionChangeEvent.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/commands/ChartMenuCommandProcessor.h"
#include "mobile/chart/screen/ChartContainerEvent.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "ui/controls/IconButtonBar.h"

namespace mobile {

using config::OptionId;
using config::Options;

// The chart alone decides what is selected, so a tap does not toggle its button.
ChartShortcutsToolbar::ChartShortcutsToolbar(ui::IconButtonBar& bar, ChartMenuCommandProcessor& processor)
    : mBar(bar), mProcessor(processor) {
    auto items = std::make_shared<base::ObservableList>();
    for (const auto& shortcut : mShortcuts) {
        items->add(std::make_shared<base::Record>(base::Record{
            {"label", ""}, {"icon", std::string(shortcut.icon)}, {"allowSelection", false}, {"selected", false}}));
    }
    mBar.setDataProvider(std::move(items));
}

void ChartShortcutsToolbar::bind(ChartViewController& chart, base::EventDispatcher& page) {
    const auto refresh = [this](base::Event&) { refreshSelection(); };
    // A second bind thus replaces the listeners of the first instead of adding to them, which
    // would run a command twice per tap.
    mSubscriptions.clear();
    mSubscriptions += mBar.subscribe(ui::IconButtonBar::ITEM_CHANGED,
                                     [this](ui::IconButtonBarEvent& tap) { onTap(mShortcuts.at(tap.index)); });
    mSubscriptions += chart.subscribe(ChartViewController::CHART_CHANGED, refresh);
    mSubscriptions +=
        chart.control().subscribe(chart::ChartStateEvent::STATE_CHANGED, refresh);  // a cancelled tool
    mSubscriptions += page.subscribe(ChartContainerEvent::CHART_MAXIMIZE, refresh);
    mSubscriptions += page.subscribe(ChartContainerEvent::CHART_RESTORE, refresh);
    // Auto scale has no command that the processor could be asked about, so its button follows the
    // option itself.
    mSubscriptions += Options::addOptionChangedListener([this](auto& event) {
        if (event.optionId() == OptionId::ChartAutoScale) refreshSelection();
    });
    // The events report changes only; a tool or mode that is already active has to be read here.
    refreshSelection();
}

// A tap on the selected ruler goes back to the default tool, and a tap on the selected maximize
// button restores the size. Other commands run as they are, selected or not. The test for a
// missing command comes first because the later branches dereference it.
void ChartShortcutsToolbar::onTap(const ChartShortcut& shortcut) {
    const bool selected = isSelected(shortcut);
    if (!shortcut.command)
        Options::setValue(OptionId::ChartAutoScale, !selected);
    else if (selected && toolOf(*shortcut.command))
        mProcessor.execute(ChartMenuCommand::ToolDefault);
    else if (selected && shortcut.command == ChartMenuCommand::ViewMaximize)
        mProcessor.execute(ChartMenuCommand::ViewRestore);
    else
        mProcessor.execute(*shortcut.command);
}

bool ChartShortcutsToolbar::isSelected(const ChartShortcut& shortcut) const {
    return shortcut.command ? mProcessor.isSelected(*shortcut.command)
                            : Options::getBoolean(OptionId::ChartAutoScale);
}

void ChartShortcutsToolbar::refreshSelection() {
    auto& items = *mBar.dataProvider();
    for (std::size_t i = 0; i < std::min(mShortcuts.size(), items.length()); ++i) {
        const bool selected = isSelected(mShortcuts[i]);
        items.at(i)->set("selected", selected);
        // There may be no renderer for an index; the record then still has the new state.
        if (auto* button = mBar.rendererAt(i)) button->setSelected(selected);
    }
}

}  // namespace mobile

// Fills the bar over the chart with the trader's shortcuts, runs their commands, and keeps the buttons of the
// current tool, display mode, size and auto scale selected.
#pragma once

#include <vector>

#include "base/Subscriptions.h"
#include "mobile/chart/commands/ChartShortcuts.h"

namespace base {
class EventDispatcher;
}
namespace ui {
class IconButtonBar;
}

namespace mobile {

class ChartMenuCommandProcessor;
class ChartViewController;

class ChartShortcutsToolbar {
public:
    // Both must outlive it.
    ChartShortcutsToolbar(ui::IconButtonBar& bar, ChartMenuCommandProcessor& processor);

    // Taps have no effect before this call. The processor must be bound to the same chart; `page` raises the
    // ChartContainerEvents.
    void bind(ChartViewController& chart, base::EventDispatcher& page);

private:
    void onTap(const ChartShortcut& shortcut);
    bool isSelected(const ChartShortcut& shortcut) const;
    void refreshSelection();

    ui::IconButtonBar& mBar;
    ChartMenuCommandProcessor& mProcessor;
    const std::vector<ChartShortcut> mShortcuts = ChartShortcuts::loadVisible();
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile

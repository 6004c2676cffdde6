// Ties the items of one context menu to commands.
#pragma once

#include <map>
#include <memory>

#include "base/Subscriptions.h"
#include "chart/commands/ContextMenu.h"
#include "chart/commands/ICommandUIProvider.h"

namespace chart {

class ContextMenuUIProvider final : public ICommandUIProvider {
public:
    // Of several items with one command all report it, but only the last one follows its state.
    void setCommand(const std::shared_ptr<ContextMenuItem>& item, int command, base::Value data = {});

    void enableCommand(int command, bool enabled) override { setFlag(command, &ContextMenuItem::enabled, enabled); }
    void checkCommand(int /*command*/, bool /*checked*/) override {}  // context menus have no check marks
    void showCommand(int command, bool visible) override { setFlag(command, &ContextMenuItem::visible, visible); }
    base::Subscription addCommandListener(CommandListener listener) override;

private:
    void setFlag(int command, bool ContextMenuItem::* flag, bool value);

    std::map<int, std::shared_ptr<ContextMenuItem>> mItems;
    base::EventDispatcher mListeners;
    base::Subscriptions mSelections;
};

}  // namespace chart

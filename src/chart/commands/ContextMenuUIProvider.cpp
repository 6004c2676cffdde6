#include "chart/commands/ContextMenuUIProvider.h"

namespace chart {

void ContextMenuUIProvider::setCommand(const std::shared_ptr<ContextMenuItem>& item, int command,
                                       base::Value data) {
    mItems[command] = item;
    mSelections +=
        item->subscribe(ContextMenuEvent::MENU_ITEM_SELECT, [this, command, data](ContextMenuEvent& event) {
            mListeners.dispatch(CommandEvent(command, data, event.contextMenuOwner));
        });
}

base::Subscription ContextMenuUIProvider::addCommandListener(CommandListener listener) {
    return mListeners.subscribe(CommandEvent::COMMAND_EXECUTE, std::move(listener));
}

void ContextMenuUIProvider::setFlag(int command, bool ContextMenuItem::* flag, bool value) {
    if (const auto found = mItems.find(command); found != mItems.end()) *found->second.*flag = value;
}

}  // namespace chart

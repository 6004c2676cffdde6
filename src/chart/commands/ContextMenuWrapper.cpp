#include "chart/commands/ContextMenuWrapper.h"

#include <algorithm>

namespace chart {

ContextMenuItem& ContextMenuWrapper::addItem(Item item) {
    if (!mMenu) mMenu = std::make_shared<ContextMenu>();
    auto added = std::make_shared<ContextMenuItem>(std::move(item.caption), item.separatorBefore, item.enabled,
                                                   item.visible);
    if (item.handler) {
        added->keep(added->subscribe(ContextMenuEvent::MENU_ITEM_SELECT,
                                     [handler = std::move(item.handler)](ContextMenuEvent&) { handler(); }));
    }
    auto& items = mMenu->customItems;
    items.insert(std::ranges::find(items, getItem(item.beforeId), &std::shared_ptr<ContextMenuItem>::get), added);
    return *(mItems[item.id] = added.get());
}

ContextMenuItem* ContextMenuWrapper::getItem(int id) const {
    const auto found = mItems.find(id);
    return found == mItems.end() ? nullptr : found->second;
}

void ContextMenuWrapper::release() {
    mMenu.reset();
    mItems.clear();
}

}  // namespace chart

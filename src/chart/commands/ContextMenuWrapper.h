// Builds a context menu item by item.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "chart/commands/ContextMenu.h"

namespace chart {

class ContextMenuWrapper {
public:
    struct Item {
        int id = 0;
        std::string caption;
        std::function<void()> handler;
        bool separatorBefore = false, enabled = true, visible = true;
        int beforeId = -1;  // the item goes before this one; last if there is none
    };

    const std::shared_ptr<ContextMenu>& menu() const { return mMenu; }  // null until the first item is added

    ContextMenuItem& addItem(Item item);
    ContextMenuItem* getItem(int id) const;  // the latest item of that id, or null
    void release();                          // the next item starts a new menu

private:
    std::shared_ptr<ContextMenu> mMenu;
    std::map<int, ContextMenuItem*> mItems;
};

}  // namespace chart

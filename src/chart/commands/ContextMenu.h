// The content of a context menu. The host decides how it is opened and shown.
#pragma once

#include <memory>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "base/EventDispatcher.h"

namespace chart {

struct ContextMenuEvent : base::Event {
    static constexpr base::EventType<ContextMenuEvent> MENU_ITEM_SELECT{"menuItemSelect"};

    explicit ContextMenuEvent(base::EventDispatcher* owner) : Event(MENU_ITEM_SELECT), contextMenuOwner(owner) {}

    base::EventDispatcher* const contextMenuOwner;  // the object on which the menu was opened, or null
};

struct ContextMenuItem : base::EventDispatcher {
    explicit ContextMenuItem(std::string caption, bool separatorBefore = false, bool enabled = true,
                             bool visible = true)
        : caption(std::move(caption)), separatorBefore(separatorBefore), enabled(enabled), visible(visible) {}

    // The host calls this when the trader chooses the item.
    void select(base::EventDispatcher* owner = nullptr) { dispatch(ContextMenuEvent(owner)); }

    std::string caption;
    bool separatorBefore, enabled, visible;
};

struct ContextMenu {
    std::vector<std::shared_ptr<ContextMenuItem>> customItems;
    std::set<std::string> builtInItems;  // the host's own entries that are shown
};

}  // namespace chart

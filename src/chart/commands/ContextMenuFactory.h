// Builds context menus whose items are tied to the command registry.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "chart/commands/ContextMenu.h"
#include "chart/commands/ICommandUIProvider.h"

namespace chart {

struct MenuItemData {
    std::string caption;
    std::optional<int> command;  // without one the item is not tied to the registry
    bool separatorBefore = false;
    bool enabled = false;  // an item whose command the registry has enabled is enabled anyway
    bool visible = false;  // for an item with a command the registry decides
    base::Value commandData;
};

struct ContextMenuFactory {
    using Items = std::vector<MenuItemData>;

    static void addMenuItemData(Items& items, std::string caption, int command, bool separatorBefore,
                                bool enabled = true, bool visible = true, base::Value commandData = {});

    // The menu stays registered until `destroyContextMenu`. Unknown names of built-in entries are ignored.
    static std::shared_ptr<ContextMenu> createContextMenu(const Items& items,
                                                          const std::vector<std::string>& builtInItems = {});
    static void destroyContextMenu(const ContextMenu& menu);
    static ICommandUIProvider* getMenuUIProvider(const ContextMenu& menu);  // null for an unknown menu

    // The first match, or -1.
    static int getCustomItemIndexByName(const ContextMenu& menu, std::string_view caption);
    static int getCustomItemIndexByCommand(const Items& items, int command);
};

}  // namespace chart

#include "chart/commands/ContextMenuFactory.h"

#include <algorithm>
#include <map>

#include "base/Context.h"
#include "chart/commands/CommandUIManager.h"
#include "chart/commands/ContextMenuUIProvider.h"

namespace chart {

namespace {

constexpr std::string_view builtInMenuItems[]{"forwardAndBack", "loop",   "play", "print", "prototype",
                                              "quality",        "rewind", "save", "zoom"};

struct RegisteredMenus {
    struct Entry {
        std::shared_ptr<ContextMenu> menu;
        std::shared_ptr<ICommandUIProvider> provider;
    };
    std::map<const ContextMenu*, Entry> entries;
};

auto& registeredMenus() { return base::Context::current().get<RegisteredMenus>().entries; }

template <class List, class Predicate>
int indexOfFirst(const List& list, Predicate matches) {
    const auto found = std::ranges::find_if(list, matches);
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

}  // namespace

void ContextMenuFactory::addMenuItemData(Items& items, std::string caption, int command, bool separatorBefore,
                                         bool enabled, bool visible, base::Value commandData) {
    items.push_back({std::move(caption), command, separatorBefore, enabled, visible, std::move(commandData)});
}

std::shared_ptr<ContextMenu> ContextMenuFactory::createContextMenu(const Items& items,
                                                                   const std::vector<std::string>& builtInItems) {
    auto& commands = CommandUIManager::instance();
    const auto menu = std::make_shared<ContextMenu>();
    const auto provider = std::make_shared<ContextMenuUIProvider>();
    for (const auto& data : items) {
        const auto item =
            std::make_shared<ContextMenuItem>(data.caption, data.separatorBefore, data.enabled, data.visible);
        if (data.command) provider->setCommand(item, *data.command, data.commandData);
        if (data.command > 0) {
            item->visible = commands.isCommandVisible(*data.command);
            item->enabled = data.enabled || commands.isCommandEnabled(*data.command);
        }
        menu->customItems.push_back(item);
    }
    for (const auto& name : builtInItems) {
        if (std::ranges::count(builtInMenuItems, name) > 0) menu->builtInItems.insert(name);
    }
    commands.addUIProvider(provider);
    registeredMenus()[menu.get()] = {menu, provider};
    return menu;
}

void ContextMenuFactory::destroyContextMenu(const ContextMenu& menu) {
    if (const auto entry = registeredMenus().extract(&menu))
        CommandUIManager::instance().removeUIProvider(*entry.mapped().provider);
}

ICommandUIProvider* ContextMenuFactory::getMenuUIProvider(const ContextMenu& menu) {
    const auto found = registeredMenus().find(&menu);
    return found == registeredMenus().end() ? nullptr : found->second.provider.get();
}

int ContextMenuFactory::getCustomItemIndexByName(const ContextMenu& menu, std::string_view caption) {
    return indexOfFirst(menu.customItems, [&](const auto& item) { return item->caption == caption; });
}

int ContextMenuFactory::getCustomItemIndexByCommand(const Items& items, int command) {
    return indexOfFirst(items, [&](const MenuItemData& item) { return item.command == command; });
}

}  // namespace chart

#include "chart/commands/CommandUIManager.h"

#include <gmock/gmock.h>

#include "base/Context.h"
#include "chart/commands/ContextMenuFactory.h"

namespace chart {
namespace {

using testing::ElementsAre;

struct FixedPermission : IPermissionProvider {
    explicit FixedPermission(PermissionCheckResult answer) : answer(answer) {}
    PermissionCheckResult checkPermission(int) override { return answer; }

    PermissionCheckResult answer;
};

struct ChartCommandRegistry : testing::Test {
    base::Context context;
    CommandUIManager& commands = CommandUIManager::instance();
};

TEST_F(ChartCommandRegistry, APermissionProviderDisablesACommandButDoesNotHideIt) {
    const auto menu = ContextMenuFactory::createContextMenu({{.caption = "Buy", .command = 7, .enabled = true}});
    const auto veto = std::make_shared<FixedPermission>(PermissionCheckResult::Hidden);
    commands.addPermissionProvider(veto);
    commands.addPermissionProvider(std::make_shared<FixedPermission>(PermissionCheckResult::Enabled));

    commands.enableCommand(7, true);
    EXPECT_FALSE(commands.isCommandEnabled(7));
    EXPECT_TRUE(commands.isCommandUIAvailable(7));
    EXPECT_FALSE(menu->customItems[0]->enabled);
    EXPECT_TRUE(menu->customItems[0]->visible);

    commands.removePermissionProvider(*veto);
    commands.enableCommand(7, true);
    EXPECT_TRUE(menu->customItems[0]->enabled);
}

TEST_F(ChartCommandRegistry, AMenuStartsFromTheRegistryAndFollowsItUntilItIsDestroyed) {
    commands.showCommand(1, false);
    commands.enableCommand(2, true);
    const auto menu = ContextMenuFactory::createContextMenu(
        {{.caption = "hidden", .command = 1, .visible = true}, {.caption = "enabled", .command = 2}, {"plain"}},
        {"print", "copy"});
    const auto& items = menu->customItems;
    EXPECT_FALSE(items[0]->visible);
    EXPECT_TRUE(items[1]->enabled && items[1]->visible);
    EXPECT_FALSE(items[2]->visible);
    EXPECT_THAT(menu->builtInItems, ElementsAre("print"));
    EXPECT_EQ(ContextMenuFactory::getCustomItemIndexByName(*menu, "plain"), 2);

    commands.showCommand(1, true);
    EXPECT_TRUE(items[0]->visible);
    ContextMenuFactory::destroyContextMenu(*menu);
    commands.showCommand(1, false);
    EXPECT_TRUE(items[0]->visible);
    EXPECT_EQ(ContextMenuFactory::getMenuUIProvider(*menu), nullptr);
}

TEST_F(ChartCommandRegistry, AChosenItemReachesTheHandlersEvenIfOneOfThemDestroysTheMenu) {
    ContextMenuFactory::Items items;
    ContextMenuFactory::addMenuItemData(items, "Sell", 9, false, true, true, "EUR/USD");
    const auto menu = ContextMenuFactory::createContextMenu(items);
    base::EventDispatcher owner;
    std::vector<std::string> executed;
    const auto first =
        commands.addCommandHandler([&](CommandEvent&) { ContextMenuFactory::destroyContextMenu(*menu); });
    const auto second = commands.addCommandHandler([&](CommandEvent& event) {
        EXPECT_EQ(event.contextMenuOwner, &owner);
        executed.push_back(std::to_string(event.command) + " " + event.data.toText());
    });

    menu->customItems[0]->select(&owner);
    menu->customItems[0]->select(&owner);
    EXPECT_THAT(executed, ElementsAre("9 EUR/USD"));
}

}  // namespace
}  // namespace chart

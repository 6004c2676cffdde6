#include "chart/control/CanvasMenu.h"

#include <gmock/gmock.h>

#include "chart/ChartFixture.h"
#include "chart/commands/CommandUIManager.h"
#include "chart/host/ChartCommands.h"
#include "chart/host/ChartsBundle.h"
#include "chart/host/IDialogsManager.h"

namespace chart {
namespace {

using testing::ElementsAre;

struct RecordingDialogs : IDialogsManager {
    using Text = std::string_view;

    void showCreateOrder(Text kind, Text side, Text instrument, double) override {
        record(std::string(kind) + " " + std::string(side), instrument);
    }
    void showSimpleOCO(Text instrument) override { record("simple OCO", instrument); }
    void showComplexOCO(Text instrument) override { record("complex OCO", instrument); }
    void showStopLimitNet(Text, Text instrument, double, double) override { record("net", instrument); }
    void showOptions(const std::vector<std::string>& pages) override { record("options", pages.at(0)); }

    void showStopLimit(bool, bool, Text, double) override {}
    void showEntryRate(Text, double) override {}
    void showEntryStopLimit(bool, Text, double) override {}
    void showClosePosition(const std::vector<std::shared_ptr<model::OpenPosition>>&) override {}
    void showCloseSymbolPositions(Text, Text) override {}
    void showManageExternalObjects(config::ExternalizationManager&, int) override {}

    void record(const std::string& dialog, Text subject) { opened.push_back(dialog + " " + std::string(subject)); }
    std::vector<std::string> opened;
};

struct ChartCanvasMenu : ChartFixture {
    ChartCanvasMenu() {
        application->dialogs = &dialogs;
        control->settings().setBoolean(ChartViewSettings::SHOW_CURSOR, true);  // it gives the entry rate
        control->settings().isContextMenuEnabled = true;
        load();
    }
    static ContextMenuItem& item(const ContextMenu& menu, std::string_view captionId) {
        return *menu.customItems.at(
            ContextMenuFactory::getCustomItemIndexByName(menu, ChartsBundle::text(captionId)));
    }

    RecordingDialogs dialogs;
};

TEST_F(ChartCanvasMenu, OnlyTheLatestMenuIsRegisteredAndThereIsNoneWhenMenusAreSwitchedOff) {
    const auto old = canvas().menu().rebuildContextMenu(), menu = canvas().menu().contextMenuAt({400, 5});
    EXPECT_EQ(ContextMenuFactory::getMenuUIProvider(*old), nullptr);
    EXPECT_NE(ContextMenuFactory::getMenuUIProvider(*menu), nullptr);
    control->settings().isContextMenuEnabled = false;
    EXPECT_EQ(canvas().menu().contextMenuAt({400, 5}), nullptr);
}

TEST_F(ChartCanvasMenu, OrdersAreDisabledWithoutAnAccountAndTheListWithoutElements) {
    const auto menu = canvas().menu().rebuildContextMenu();
    EXPECT_FALSE(menu->customItems[0]->enabled);
    EXPECT_FALSE(item(*menu, "CMLbSimpleOCO").enabled);
    EXPECT_FALSE(item(*menu, "ChartsShowElements").enabled);
    addIndicator("MVA");
    EXPECT_TRUE(item(*canvas().menu().rebuildContextMenu(), "ChartsShowElements").enabled);
}

TEST_F(ChartCanvasMenu, ItsItemsOpenTheHostsDialogsAndIssueTheirCommands) {
    const auto menu = canvas().menu().rebuildContextMenu();
    for (std::size_t i = 0; i < 5; ++i) menu->customItems[i]->select();
    item(*menu, "ChartsOptions").select();
    EXPECT_THAT(dialogs.opened, ElementsAre("Market sell EUR/USD", "Entry sell EUR/USD", "net EUR/USD",
                                            "simple OCO EUR/USD", "complex OCO EUR/USD", "options charts"));

    std::vector<int> commands;
    const auto handler = CommandUIManager::instance().addCommandHandler(
        [&](CommandEvent& event) { commands.push_back(event.command); });
    item(*menu, "ChartsShowVolume").select();
    EXPECT_THAT(commands, ElementsAre(CanvasMenu::CMD_SHOW_VOLUME, ChartCommands::CMD_SHOW_VOLUME));
}

}  // namespace
}  // namespace chart

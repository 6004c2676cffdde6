// Runs the commands of the menu and of the shortcut toolbar on the chart of one details page.
//
// On a phone the menu covers that page, which gets a new view and a new chart controller when it returns. So what
// the trader chooses in the menu stays pending until the menu has closed. The processor belongs to the page:
// nothing that is pending can reach another page or the next user.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "base/Subscription.h"
#include "mobile/chart/commands/ChartMenuCommand.h"
#include "mobile/chart/templates/ChartTemplate.h"
#include "mobile/shell/ApplicationAccess.h"

namespace stage {
class ViewNavigator;
}

namespace mobile {

class ChartViewController;
class IChartPage;

class ChartMenuCommandProcessor : private ApplicationAccess {
public:
    struct ChartSize {
        bool maximized = false, expanded = false;
    };

    // The page must call `pageCovered` before its view is destroyed. The controller is kept until the next `bind`.
    void bind(std::shared_ptr<ChartViewController> chart, IChartPage& page);
    void pageCovered();

    // ---- the chart as it is, or as it was when its page was covered; only after `bind`
    ChartSize chartSize() const;
    chart::ChartState tool() const;  // while the menu is open: the tool that the trader had before
    // Whether the menu or the toolbar should show the command as the current choice.
    bool isSelected(ChartMenuCommand command) const;
    bool isAvailable(ChartMenuCommand command) const;  // false if there is nothing to show or to load

    // From the toolbar: runs it at once. Every command but the choice of a tool ends the active tool.
    void execute(ChartMenuCommand command);

    void menuOpened();  // saves the drawings, and notes the tool that is active again after the menu
    // A multi-step command opens its screen over the menu, and closes both when it is done. Any other command
    // becomes pending, and the caller closes the menu.
    void executeFromMenu(ChartMenuCommand command, stage::ViewNavigator& menu);
    void executePendingCommand();  // when the menu has closed; does nothing while the page is covered

private:
    struct Pending {
        chart::ChartState tool = chart::ChartState::DEFAULT;
        std::optional<ChartMenuCommand> command;
        std::optional<ChartTemplate> loadedTemplate;
    };
    using Navigator = std::shared_ptr<stage::ViewNavigator>;

    void run(const Pending& work);
    void changeChart(ChartMenuCommand command);
    void applyTemplate(const ChartTemplate& loaded);
    void showHighLowHistory();

    // `menu` is the navigator of the menu page, or null for the toolbar.
    void openScreen(ChartMenuCommand command, const Navigator& menu);
    void openToolSelection(ChartMenuCommand command, const Navigator& menu);
    void openSaveTemplate(const Navigator& coveredMenu);
    void openLoadTemplate(const Navigator& coveredMenu);

    std::string symbol() const;
    ChartElementRecords drawings() const;
    ChartTemplate currentTemplate() const;

    std::shared_ptr<ChartViewController> mChart;
    IChartPage* mPage = nullptr;  // null while it is covered
    ChartSize mSizeWhenCovered;
    std::optional<Pending> mPending;
    base::Subscription mScreenResult;  // of the screen that was opened last
};

}  // namespace mobile

// The content of the chart menu: bars, buttons and blocks of rows. Each choice raises a ChartMenuContainerEvent.
#pragma once

#include <span>
#include <string_view>

#include "mobile/chart/commands/ChartMenuCommand.h"
#include "ui/controls/views/TradingDialogLayout.h"

namespace stage {
class Button;
}

namespace mobile {

class ChartMenuCommandProcessor;
class ChartMenuToggleItemRenderer;

struct ChartMenuEntry {
    ChartMenuCommand command;
    std::string_view labelId, icon = {};
};

class ChartMenuContainer final : public ui::TradingDialogContent {
public:
    ChartMenuContainer();

    // Builds the menu for the chart as it is now. The container must be on the display.
    void create(const ChartMenuCommandProcessor& chart);

    void setMaximizable(bool maximizable);  // after `create`
    bool autoScale() const;
    void setAutoScale(bool autoScale);

private:
    using Entries = std::span<const ChartMenuEntry>;

    void addGap(double height);
    void addSection(std::string_view labelId);
    void addBar(Entries entries, const ChartMenuCommandProcessor& chart);
    std::shared_ptr<stage::Button> addButton(const ChartMenuEntry& entry);
    void addBlock(std::string_view labelId, Entries entries, const ChartMenuCommandProcessor& chart);
    void raiseOnClick(stage::Component& control, ChartMenuCommand command);

    const std::shared_ptr<ChartMenuToggleItemRenderer> mAutoScale;
    std::shared_ptr<stage::Button> mMaximize;
};

}  // namespace mobile

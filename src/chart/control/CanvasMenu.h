// The context menu of a canvas, with its order, volume and chart commands.
//
// It is built whenever the host asks for it, so it shows the current language, rights and elements.
#pragma once

#include <memory>

#include "base/drawing/Geometry.h"
#include "chart/commands/ContextMenuFactory.h"
#include "chart/host/TradingCommandEnum.h"

namespace chart {

class ChartCanvas;

class CanvasMenu {
public:
    // Chart commands with the same numbers share their state in the command registry.
    enum Command {
        CMD_FIRST = TradingCommandEnum::FIRST_EXTENSION_COMMAND + 200,
        CMD_CREATE_ENTRY = CMD_FIRST,
        CMD_CREATE_MARKET,
        CMD_SIMPLE_OCO,
        CMD_COMPLEX_OCO,
        CMD_ADD_INDICATOR = CMD_FIRST + 5,
        CMD_SHOW_VOLUME,
        CMD_HIDE_VOLUME,
        CMD_NET_STOPLIMIT,
        CMD_ELEMENTS,
    };

    explicit CanvasMenu(ChartCanvas& canvas) : mCanvas(canvas) {}
    void finalize();  // unregisters the menu

    // Both are null while the chart's settings switch context menus off, and before the first history.
    std::shared_ptr<ContextMenu> contextMenuAt(base::Point onStage);  // that of the element there, or the default
    std::shared_ptr<ContextMenu> rebuildContextMenu();                // the default; it replaces the one before

private:
    bool isAvailable() const;
    ContextMenuFactory::Items describeItems() const;
    void updateCommandStates() const;
    void updateItem(ContextMenuItem& item, int command) const;
    void execute(int command) const;
    void showAreaVolume(bool show) const;

    ChartCanvas& mCanvas;
    std::shared_ptr<ContextMenu> mDefaultContextMenu;
};

}  // namespace chart

// The buttons that the shortcut toolbar can show, and the option "chartShortcuts" that holds the trader's choice.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "mobile/chart/commands/ChartMenuCommand.h"

namespace mobile {

struct ChartShortcut {
    std::string_view id, icon;
    std::optional<ChartMenuCommand> command;  // none for auto scale, which only switches its option
};

struct ChartShortcuts {
    // As they are stored.
    static constexpr std::string_view MaximizeMinimize = "maximizeMinimize", Autoscale = "autoscale";
    static constexpr std::string_view ViewCandlestick = "viewCandlestick", ViewBar = "viewBar",
                                      ViewLine = "viewLine";
    static constexpr std::string_view Crosshair = "crosshair", Ruler = "ruler";
    static constexpr std::string_view Line = "line", VLine = "vline", HLine = "hline";
    static constexpr std::string_view FibRetracement = "fibRetracement", FibExpansion = "fibExpansion";
    static constexpr std::string_view Rectangle = "rectangle", Ellipse = "ellipse", Arrow = "arrow";
    static constexpr std::string_view Indicators = "indicators", Elements = "elements",
                                      HighLowHistory = "highLowHistory";
    static constexpr std::string_view SaveTemplate = "saveTemplate", LoadTemplate = "loadTemplate";

    static std::vector<ChartShortcut> loadVisible();  // in the order of the toolbar; unknown ids are ignored
    static void saveVisible(const std::vector<std::string_view>& ids);
};

}  // namespace mobile

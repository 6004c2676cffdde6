// The icons of the chart menu and of the shortcut toolbar. Whoever shows one chooses its size and colour.
#pragma once

#include <string_view>

namespace mobile {

// The values are views of string literals, so they stay valid for the whole run and can be copied
// into tables such as the one in ChartShortcuts.cpp.
struct ChartIcon {
    // These stand for the display modes. The candles have the plain path without a suffix, so a
    // path cannot be derived from the name of its constant.
    static constexpr std::string_view Candles = "icons/chart", Bars = "icons/chart-bars", Line = "icons/chart-line";
    // The shortcut toolbar uses Maximize in both states: its button shows a maximized chart by
    // being selected, not by changing to Minimize.
    static constexpr std::string_view Maximize = "icons/chart-maximize", Minimize = "icons/chart-minimize",
                                      Stretch = "icons/chart-stretch", NormalSize = "icons/chart-normal-size",
                                      AutoScale = "icons/chart-auto-scale";
    static constexpr std::string_view Move = "icons/chart-move", Crosshair = "icons/chart-crosshair",
                                      Ruler = "icons/chart-ruler";
    // TrendLine belongs to the drawing tool with the shortcut id "line"; Line above is the display
    // mode.
    static constexpr std::string_view TrendLine = "icons/chart-trend-line",
                                      HorzLine = "icons/chart-horizontal-line",
                                      VertLine = "icons/chart-vertical-line";
    static constexpr std::string_view Retracement = "icons/chart-retracement", Expansion = "icons/chart-expansion";
    static constexpr std::string_view Shapes = "icons/chart-shapes", Rectangle = "icons/chart-rectangle",
                                      Ellipse = "icons/chart-ellipse", Arrow = "icons/chart-arrow";
    static constexpr std::string_view Indicators = "icons/chart-indicators", Elements = "icons/chart-drawings",
                                      HighLow = "icons/chart-high-low";
    static constexpr std::string_view SaveTemplate = "icons/chart-save-template",
                                      LoadTemplate = "icons/chart-load-template";
};

}  // namespace mobile

// The ids of the choices in the chart menu.
#pragma once

#include <string_view>

namespace mobile {

struct ChartMenuCommand {
    static constexpr std::string_view ModeCandlestick = "modeCandlestick", ModeBar = "modeBar",
                                      ModeLine = "modeLine";
    static constexpr std::string_view PriceBid = "priceBid", PriceAsk = "priceAsk";
    static constexpr std::string_view ViewMaximize = "viewMaximize", ViewRestore = "viewRestore";
    static constexpr std::string_view ToolDefault = "toolDefault", ToolRuler = "toolRuler";
};

}  // namespace mobile

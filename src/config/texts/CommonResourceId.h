// The column headers that the lists share, and the locale of account reports.
#pragma once

#include <string_view>

namespace config {

struct CommonResourceId {
    static constexpr std::string_view HdrSymbol = "CHdrSymbol";
    static constexpr std::string_view HdrSell = "CHdrSell";
    static constexpr std::string_view HdrBuy = "CHdrBuy";
    static constexpr std::string_view HdrGrossPL = "CHdrGrossPL";
    static constexpr std::string_view HdrNetPL = "CHdrNetPL";
    static constexpr std::string_view HdrRate = "StrRate";

    // In `MobileBundles::Font`
    static constexpr std::string_view ReportLocale = "ReportLocale";
};

}  // namespace config

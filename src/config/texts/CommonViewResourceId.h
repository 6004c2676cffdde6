// The headers and suffixes of amounts.
#pragma once

#include <string_view>

namespace config {

struct CommonViewResourceId {
    static constexpr std::string_view CHdrAmtK = "CHdrAmtK";
    static constexpr std::string_view CHdrAmt = "CHdrAmt";
    static constexpr std::string_view LbThousandSuffix = "LbThousandSuffix";
    static constexpr std::string_view LbMillionSuffix = "LbMillionSuffix";
};

}  // namespace config

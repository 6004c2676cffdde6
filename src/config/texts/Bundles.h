// The bundles that the trading dialogs and their controls read.
#pragma once

#include <string_view>

namespace config {

struct Bundles {
    static constexpr std::string_view Text = "fxrvTextResources";
    static constexpr std::string_view Links = "fxrvLinkResources";  // addresses that replace built-in ones, by link
};

}  // namespace config

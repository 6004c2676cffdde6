// The text bundle under the name by which the chart reaches it.
#pragma once

#include <string_view>

namespace config {

struct FXBundle {
    static constexpr std::string_view Text = "fxrvTextResources";
    static constexpr std::string_view Asset = "fxrvAssetResources";  // no such bundle comes with the client
};

}  // namespace config

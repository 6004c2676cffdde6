// The bundles that hold the application's texts.
#pragma once

#include <string_view>

namespace config {

struct MobileBundles {
    static constexpr std::string_view Text = "fxrvTextResources";
    static constexpr std::string_view Font = "mobileFontResources";  // fonts by style, and the locale of reports
    static constexpr std::string_view Countries = "countryNames";
    static constexpr std::string_view Languages = "languages";
};

}  // namespace config

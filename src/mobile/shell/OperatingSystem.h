// Reads the device's system text, such as "iPhone OS 7.0.4 iPhone5,1" or "Linux 6.1".
#pragma once

#include <string_view>

#include "base/NumberText.h"

namespace mobile {

struct OperatingSystem {
    static bool isIOS(std::string_view text) { return text.find("iPhone") != text.npos; }

    // The major version of iOS; 0 for other systems.
    static int osVersion(std::string_view text) {
        constexpr std::string_view prefix = "iPhone OS ";
        const auto start = text.find(prefix);
        return start == text.npos ? 0 : base::leadingInt(text.substr(start + prefix.size()));
    }
};

}  // namespace mobile

// Compares versions of the application: "1.2.123113" is major, minor, and the day of the build as month, day and
// year.
#pragma once

#include <string_view>

namespace mobile {

struct VersionTools {
    // Whether the production version is newer. Texts of any other form never are.
    static bool isOutdated(std::string_view running, std::string_view production);
};

}  // namespace mobile

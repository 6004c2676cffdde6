// Compares versions of the application: "1.2.123113" is major, minor, and the build date as month, day and year.
#pragma once

#include <string_view>

namespace mobile {

struct VersionTools {
    // Whether the production version is newer. False if either text has another form.
    static bool isOutdated(std::string_view running, std::string_view production);
};

}  // namespace mobile

/*
 * Compares two version texts part by part, where the first difference decides. The form of the
 * date is looked at only when major and minor are equal.
 */
#include "mobile/shell/VersionTools.h"

#include <array>

#include "base/NumberText.h"
#include "base/StringUtils.h"

namespace mobile {

bool VersionTools::isOutdated(std::string_view running, std::string_view production) {
    const auto ours = base::StringUtils::split(running, '.'), theirs = base::StringUtils::split(production, '.');
    if (ours.size() != 3 || theirs.size() != 3) return false;
    for (const int part : {0, 1}) {
        // Compared as numbers, so 1.9 is older than 1.10.
        const int mine = base::lenientInt(ours[part]), other = base::lenientInt(theirs[part]);
        if (mine != other) return mine < other;
    }
    if (ours[2].size() != 6 || theirs[2].size() != 6) return false;
    // 123113 is older than 010114: the year 13 is below 14, although the month 12 is above 01.
    for (const int place : {4, 0, 2}) {  // year, month, day
        const int mine = base::lenientInt(ours[2].substr(place, 2));
        const int other = base::lenientInt(theirs[2].substr(place, 2));
        if (mine != other) return mine < other;
    }
    return false;
}

}  // namespace mobile

// The short names of the days of the week that date formatting uses.
#pragma once

#include <array>
#include <string>
#include <string_view>

namespace base {

class DayNames {
public:
    static const std::string& shortName(int weekday);  // 0 is Sunday
    // Seven names separated by commas, from Sunday on. Any other text restores the English ones.
    static void setShortNames(std::string_view names);

private:
    std::array<std::string, 7> mShortNames{"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
};

}  // namespace base

#include "base/CrashReport.h"

#include "base/Context.h"
#include "base/Convertor.h"
#include "base/TimeZoneManager.h"

namespace base {

void CrashReport::log(std::string_view text, bool stamp) {
    auto& lines = Context::current().get<CrashReport>().mLines;
    if (lines.size() >= MAX_LOG_LENGTH) {
        // "..." replaces all lines that were dropped between the first and the latest
        lines[1] = "...";
        lines.erase(lines.begin() + 2);
    }
    std::string line;
    if (stamp) line = Convertor::toDateTimeString(TimeZoneManager::instance().deviceTime(), "MM/DD JJ:NN:SS") + " ";
    lines.push_back(line.append(text));
}

std::string CrashReport::build() {
    std::string result;
    for (const auto& line : Context::current().get<CrashReport>().mLines) result.append(line).push_back('\n');
    return result;
}

}  // namespace base

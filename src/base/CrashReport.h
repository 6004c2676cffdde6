// The diagnostic log that a crash report carries: the first line and the latest ones, in memory only.
// It is mailed, so nothing secret and nothing about the trader's orders or money goes in.
#pragma once

#include <cstddef>
#include <deque>
#include <string>
#include <string_view>

namespace base {

class CrashReport {
public:
    static constexpr std::size_t MAX_LOG_LENGTH = 300;

    // Adds a line prefixed with the device's time, such as "03/07 09:05:02 Bind session".
    static void log(std::string_view text, bool stamp = true);
    // All kept lines, oldest first, each with a line end.
    static std::string build();

private:
    std::deque<std::string> mLines;
};

}  // namespace base

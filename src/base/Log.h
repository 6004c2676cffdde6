// The debug trace: lines for whoever builds the client. Nobody sends it anywhere, and without a sink it goes
// nowhere. What a report of the trader shall carry goes to CrashReport instead.
#pragma once

#include <functional>
#include <string_view>

namespace base {

class Log {
public:
    using Sink = std::function<void(std::string_view line)>;

    static void debug(std::string_view line);
    static bool enabled();  // ask before building a costly line
    static void setSink(Sink sink);

private:
    Sink mSink;
};

}  // namespace base

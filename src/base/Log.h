// Lines for whoever runs or builds the client: errors, and a debug trace. Without a sink a line is dropped. Lines
// for the report that a trader can send go to CrashReport.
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

    // Something has failed, and the trader may not see it. The line is also added to the crash report.
    static void error(std::string_view line);
    static void setErrorSink(Sink sink);

private:
    Sink mSink, mErrorSink;
};

}  // namespace base

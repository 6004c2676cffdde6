/*
 * Passes lines to sinks kept in the current Context. Errors go to the crash report before their
 * sink, and without a context both kinds are dropped.
 */
#include "base/Log.h"

#include "base/Context.h"
#include "base/CrashReport.h"

namespace base {

void Log::debug(std::string_view line) {
    if (enabled()) Context::current().get<Log>().mSink(line);
}

// The order matters: existence is tested before the context is used.
bool Log::enabled() { return Context::exists() && Context::current().get<Log>().mSink != nullptr; }

void Log::setSink(Sink sink) { Context::current().get<Log>().mSink = std::move(sink); }

void Log::error(std::string_view line) {
    if (!Context::exists()) return;
    CrashReport::log(line);
    if (const auto& sink = Context::current().get<Log>().mErrorSink) sink(line);
}

void Log::setErrorSink(Sink sink) { Context::current().get<Log>().mErrorSink = std::move(sink); }

}  // namespace base

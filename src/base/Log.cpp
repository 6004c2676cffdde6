#include "base/Log.h"

#include "base/Context.h"

namespace base {

void Log::debug(std::string_view line) {
    if (enabled()) Context::current().get<Log>().mSink(line);
}

bool Log::enabled() { return Context::exists() && Context::current().get<Log>().mSink != nullptr; }

void Log::setSink(Sink sink) { Context::current().get<Log>().mSink = std::move(sink); }

}  // namespace base

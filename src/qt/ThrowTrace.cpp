#include "qt/ThrowTrace.h"

#include <dlfcn.h>
#include <execinfo.h>

#include <array>
#include <cstdlib>
#include <memory>
#include <typeinfo>

namespace qt {

namespace {

thread_local std::array<void*, 32> throwFrames;
thread_local int throwFrameCount = 0;

}  // namespace

// Takes the place of the C++ runtime's function that every throw calls, and then calls that one.
[[noreturn]] void recordAndThrow(void* exception, std::type_info* type, void (*destroy)(void*)) asm("__cxa_throw");

void recordAndThrow(void* exception, std::type_info* type, void (*destroy)(void*)) {
    using Throw = void (*)(void*, std::type_info*, void (*)(void*));
    static const auto runtimeThrow = reinterpret_cast<Throw>(dlsym(RTLD_NEXT, "__cxa_throw"));
    throwFrameCount = backtrace(throwFrames.data(), static_cast<int>(throwFrames.size()));
    runtimeThrow(exception, type, destroy);
    std::abort();  // not reached
}

std::string lastThrowTrace() {
    const std::unique_ptr<char*[], decltype(&std::free)> lines(
        backtrace_symbols(throwFrames.data(), throwFrameCount), &std::free);
    std::string trace;
    for (int i = 0; lines && i < throwFrameCount; ++i) trace.append(i == 0 ? "" : "\n").append(lines[i]);
    return trace;
}

}  // namespace qt

#include "TestNames.h"

#include <dlfcn.h>
#include <netdb.h>

#include <chrono>
#include <string_view>
#include <thread>
#include <tuple>

extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
    static const auto usual = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    const std::string_view host = name ? name : "";
    if (host == names::unanswered) {
        std::ignore = names::endOfLookUp.try_acquire_for(std::chrono::seconds(3));
        return EAI_AGAIN;
    }
    if (host == names::behindAGap) {
        if (!names::isGap) return usual("127.0.0.1", service, hints, found);
        std::this_thread::sleep_for(std::chrono::milliseconds(4'200));
        return EAI_AGAIN;
    }
    const char* first = host == names::twoAddresses ? "::1" : host == names::twoOfOneKind ? "127.0.0.2" : nullptr;
    if (!first) return usual(name, service, hints, found);
    addrinfo* second = nullptr;
    if (const int error = usual("127.0.0.1", service, hints, &second)) return error;
    if (usual(first, service, hints, found) != 0) {
        *found = second;
        return 0;
    }
    auto* last = *found;
    while (last->ai_next) last = last->ai_next;
    last->ai_next = second;
    return 0;
}

/*
 * Guards another HTTP client: `send` first puts the address to `allows`, and only a request that
 * passes goes on to `mHttp`, with the fixed timeout. Failures of either kind leave through
 * `loggableError`, which keeps the code and swaps the text.
 */
#include "mobile/deposits/ws/PaymentHttp.h"

#include <algorithm>
#include <string>

#include "base/AsciiCase.h"

namespace mobile {
namespace {

// "http://127.0.0.1:8080", with or without the port and with nothing after it.
bool isLoopbackOrigin(std::string_view origin) {
    constexpr std::string_view loopbacks[] = {"http://127.0.0.1", "http://localhost", "http://[::1]"};
    return std::ranges::any_of(loopbacks, [origin](std::string_view host) {
        if (!origin.starts_with(host)) return false;
        const auto port = origin.substr(host.size());
        // A bare host passes, and so does ":8080"; ":80/x" fails because of the characters after
        // the digits.
        return port.empty() || (port.front() == ':' && port.find_first_not_of("0123456789", 1) == port.npos);
    });
}

base::Error loggableError(int code) {
    if (code == base::httpError::security) return {code, "The connection is not secure"};
    return {code, code == base::httpError::request ? "Failed to load the URL" : "The server did not answer"};
}

}  // namespace

bool PaymentHttp::allows(std::string_view address) const {
    if (base::toLower(address).starts_with("https://")) return true;
    return isLoopbackOrigin(mPracticeBroker) && address.starts_with(mPracticeBroker + "/");
}

base::Subscription PaymentHttp::send(base::HttpRequest request, Answer answer) {
    // The refusal comes from the loop, so the caller holds the subscription before `answer` runs.
    if (!allows(request.url))
        return mLoop.after({}, [answer] { answer(loggableError(base::httpError::security)); });
    request.timeout = KWDWS_TIMEOUT;
    return mHttp.send(std::move(request), [answer](base::Result<base::HttpResponse> result) {
        answer(result ? std::move(result) : loggableError(result.error().code));
    });
}

}  // namespace mobile

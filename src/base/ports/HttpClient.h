// Requests over HTTP and HTTPS. Certificates are always checked, nothing is cached, no redirect leaves HTTPS,
// a POST is never repeated, redirected or delivered late, and each request ends once: with an answer, or an error.
#pragma once

#include <chrono>
#include <cstddef>
#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/Result.h"
#include "base/Subscription.h"

namespace base {

// In the order they are sent, with names as written. The values of a repeated name are joined by ", ".
using HttpHeaders = std::vector<std::pair<std::string, std::string>>;

struct HttpRequest {
    std::string method = "GET";  // or "HEAD", "POST"
    std::string url;
    HttpHeaders headers;
    std::string body;
    bool cookies = true;                        // send and store cookies; they are kept for this run only
    std::chrono::milliseconds timeout{60'000};  // for the whole exchange
    std::size_t maximumBody = 32u << 20;        // a longer answer is an error
    bool isDownload = false;  // a large file: `timeout` limits only how long the server may be silent
    // Asked once, in the moment before the request leaves: from a yes on, the server may have it. Until then it may
    // wait here for a network. A no ends it with an error. Must not call the client.
    std::function<bool()> mayLeave = {};
    // Called as the body arrives, with the bytes so far and their total, which is 0 if it is not known.
    std::function<void(std::size_t loaded, std::size_t total)> onProgress = {};
};

struct HttpResponse {
    int status = 0;  // any status: the caller decides which ones are failures
    HttpHeaders headers;
    std::string body;

    // The value of a header, whatever the case of its letters; empty where there is none.
    std::string_view header(std::string_view name) const;
};

// The codes of errors that a request can end with.
namespace httpError {
inline constexpr int network = 1;   // no answer: no connection, a time-out, an answer that is cut off or too long
inline constexpr int security = 2;  // the certificate or protocol of a secure address is not trusted
inline constexpr int request = 3;   // the request itself is malformed
}  // namespace httpError

class HttpClient {
public:
    using Answer = std::function<void(Result<HttpResponse>)>;

    virtual ~HttpClient() = default;

    // The answer is never delivered inside this call. Ending the subscription cancels the request without a
    // callback.
    [[nodiscard]] virtual Subscription send(HttpRequest request, Answer answer) = 0;
};

}  // namespace base

// The server's end of one HTTP/1.1 connection, without its socket: it parses bytes into requests and turns
// responses into bytes. It accepts headers of 64 KB, because one protocol sends its batches in a header.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "base/ports/HttpClient.h"

namespace broker {

class HttpConnection {
public:
    static constexpr std::size_t maximumHead = 256 * 1024;
    static constexpr std::size_t maximumBody = 4 * 1024 * 1024;

    void receive(std::string_view bytes) { mBytes.append(bytes); }

    // The next whole request, or none until more bytes came. After `failed` the connection is of no more use.
    std::optional<base::HttpRequest> next();
    bool failed() const { return mFailed; }

    static std::string encode(const base::HttpResponse& response, bool head);

private:
    std::string mBytes;
    bool mFailed = false;
};

}  // namespace broker

/*
 * Cuts a growing buffer of received bytes into requests and writes responses as bytes. A caller
 * adds bytes with receive() and then calls next() until it returns none, since one read may hold
 * several requests. Bytes leave the buffer only when a request is complete with its body. Once a
 * head or a length is refused, mFailed stays set and next() returns nothing more.
 */
#include "broker/HttpConnection.h"

#include "base/NumberText.h"

namespace broker {

namespace {

std::string_view trimmedHeader(std::string_view text) {
    while (!text.empty() && (text.front() == ' ' || text.front() == '\t')) text.remove_prefix(1);
    while (!text.empty() && (text.back() == ' ' || text.back() == '\t')) text.remove_suffix(1);
    return text;
}

std::string_view reasonPhrase(int status) {
    switch (status) {
        case 200:
            return "OK";
        case 302:
            return "Found";
        case 400:
            return "Bad Request";
        case 404:
            return "Not Found";
        case 503:
            return "Service Unavailable";
        default:
            return "Answer";
    }
}

// Fills method, address and headers; false when the head is malformed.
bool readHead(std::string_view head, base::HttpRequest& request) {
    const auto line = head.substr(0, head.find("\r\n"));
    // In "GET /a HTTP/1.1" the spaces are at 3 and 6, which leaves "/a" as the address. With a
    // single space both positions are equal, and the line is refused.
    const auto first = line.find(' '), second = line.rfind(' ');
    if (first == line.npos || second <= first || !line.substr(second + 1).starts_with("HTTP/1.")) return false;
    request.method = line.substr(0, first);
    request.url = line.substr(first + 1, second - first - 1);
    // The head comes without its final line end, so min keeps remove_prefix in range on the last
    // line.
    head.remove_prefix(std::min(line.size() + 2, head.size()));
    while (!head.empty()) {
        const auto field = head.substr(0, head.find("\r\n"));
        const auto colon = field.find(':');
        if (colon == field.npos || colon == 0) return false;
        request.headers.emplace_back(field.substr(0, colon), trimmedHeader(field.substr(colon + 1)));
        head.remove_prefix(std::min(field.size() + 2, head.size()));
    }
    return true;
}

}  // namespace

std::optional<base::HttpRequest> HttpConnection::next() {
    const auto end = mBytes.find("\r\n\r\n");
    if (mFailed || end == mBytes.npos) {
        // A head that has not ended after 256 KB is given up, so waiting cannot grow the buffer
        // without end.
        mFailed = mFailed || mBytes.size() > maximumHead;
        return std::nullopt;
    }
    base::HttpRequest request;
    const bool sound = end <= maximumHead && readHead(std::string_view(mBytes).substr(0, end), request);
    const auto length = base::toNumber(base::HttpResponse{0, request.headers, {}}.header("Content-Length"));
    // Written as a negated range so that a NaN length is refused too, before the cast below.
    if (!sound || !(length >= 0 && length <= static_cast<double>(maximumBody))) {
        mFailed = true;
        return std::nullopt;
    }
    const auto whole = end + 4 + static_cast<std::size_t>(length);
    // Nothing is removed yet: the head is parsed again when more bytes have come.
    if (mBytes.size() < whole) return std::nullopt;
    request.body = mBytes.substr(end + 4, static_cast<std::size_t>(length));
    mBytes.erase(0, whole);
    return request;
}

std::string HttpConnection::encode(const base::HttpResponse& response, bool head) {
    std::string bytes = "HTTP/1.1 " + base::toText(response.status) + " ";
    bytes.append(reasonPhrase(response.status)).append("\r\n");
    for (auto& [name, value] : response.headers) bytes.append(name).append(": ").append(value).append("\r\n");
    // A HEAD request learns the length of the body, though the body itself is left out.
    bytes += "Content-Length: " + base::toText(response.body.size()) + "\r\n\r\n";
    if (!head) bytes += response.body;
    return bytes;
}

}  // namespace broker

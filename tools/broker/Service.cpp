/*
 * Takes addresses and headers of requests apart for the services. Addresses may be absolute or
 * start at the path, and both forms are handled. Query text is split first and decoded afterwards,
 * so an encoded "&" or "=" stays part of its value.
 */
#include "broker/Service.h"

#include <algorithm>
#include <charconv>

#include "base/AsciiCase.h"

namespace broker {

namespace {

std::string decodedUrlText(std::string_view text) {
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        unsigned code = 0;
        // Both characters after the sign must be hex digits: "%41" becomes "A", while "%4G" and a
        // "%" at the end stay as they are.
        if (text[i] == '%' && i + 2 < text.size() + 0 &&
            std::from_chars(text.data() + i + 1, text.data() + i + 3, code, 16).ptr == text.data() + i + 3) {
            result += static_cast<char>(code);
            i += 2;
        } else {
            result += text[i] == '+' ? ' ' : text[i];
        }
    }
    return result;
}

}  // namespace

std::string_view pathOf(std::string_view url) {
    if (const auto scheme = url.find("://"); scheme != url.npos) {
        const auto path = url.find('/', scheme + 3);
        // An absolute address without a path means the root.
        url = path == url.npos ? "/" : url.substr(path);
    }
    return url.substr(0, url.find_first_of("?#"));
}

std::string queryValue(std::string_view url, std::string_view key) {
    const auto question = url.find('?');
    if (question == url.npos) return {};
    auto rest = url.substr(question + 1);
    while (!rest.empty()) {
        const auto pair = rest.substr(0, rest.find('&'));
        const auto equals = pair.find('=');
        // The first match wins: "a=1&a=2" gives "1" for "a". A key without "=" gives an empty
        // string, just like a missing key.
        if (decodedUrlText(pair.substr(0, equals)) == key)
            return equals == pair.npos ? std::string() : decodedUrlText(pair.substr(equals + 1));
        // The last pair has no "&" behind it, and removing more than is left would be undefined.
        rest.remove_prefix(std::min(pair.size() + 1, rest.size()));
    }
    return {};
}

std::string addressOf(const base::HttpRequest& request) {
    // Keeps scheme, host and port, without the slash of the path.
    if (const auto scheme = request.url.find("://"); scheme != std::string::npos)
        return request.url.substr(0, request.url.find('/', scheme + 3));
    const auto host = headerOf(request, "Host");
    return "http://" + std::string(host.empty() ? "127.0.0.1" : host);
}

std::string_view headerOf(const base::HttpRequest& request, std::string_view name) {
    const auto found = std::ranges::find_if(request.headers, [name](auto& header) {
        return std::ranges::equal(
            header.first, name, {}, [](char c) { return base::toLower(c); },
            [](char c) { return base::toLower(c); });
    });
    // The view points into the request, so it must not outlive it.
    return found == request.headers.end() ? std::string_view() : std::string_view(found->second);
}

}  // namespace broker

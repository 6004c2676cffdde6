#include "net/rtmp/Address.h"

#include <algorithm>

#include "base/AsciiCase.h"
#include "base/NumberText.h"

namespace net::rtmp {
namespace {

struct Scheme {
    std::string_view name;
    std::string_view wireName;
    std::uint16_t port;
    bool secure;
};

constexpr Scheme schemes[] = {
    {"rtmp", "rtmp", 1935, false},
    {"rtmp2", "rtmp", 1935, false},
    {"rtmps", "rtmps", 443, true},
};

}  // namespace

base::Result<Address> parseAddress(std::string_view url) {
    const base::Error malformed{1, "The address is no RTMP address"};
    const auto schemeEnd = url.find("://");
    if (schemeEnd == std::string_view::npos) return malformed;
    const auto name = base::toLower(url.substr(0, schemeEnd));
    const auto scheme = std::ranges::find(schemes, name, &Scheme::name);
    if (scheme == std::end(schemes)) return malformed;

    auto host = url.substr(schemeEnd + 3);
    // Without a slash, find gives npos; the minimum turns it into the end, so the path is empty.
    const auto pathStart = std::min(host.find('/'), host.size());
    const auto path = host.substr(pathStart);
    host = host.substr(0, pathStart);
    Address address{{"", scheme->port, scheme->secure}, std::string(path.substr(path.empty() ? 0 : 1)), {}};
    // Built before the port and brackets are cut off, so the server sees them as given.
    address.url = std::string(scheme->wireName) + "://" + std::string(host) + std::string(path);

    const auto colon = host.rfind(':');
    // A colon with ']' behind it belongs to an IPv6 address: "[::1]" has no port, "[::1]:1936"
    // has.
    if (colon != std::string_view::npos && host.find(']', colon) == std::string_view::npos) {
        const int port = base::lenientInt(host.substr(colon + 1));
        if (port <= 0 || port > 65535) return malformed;
        address.socket.port = static_cast<std::uint16_t>(port);
        host = host.substr(0, colon);
    }
    if (host.starts_with('[') && host.ends_with(']')) host = host.substr(1, host.size() - 2);
    if (host.empty()) return malformed;
    address.socket.host = host;
    return address;
}

}  // namespace net::rtmp

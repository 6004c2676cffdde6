// An address such as "rtmps://prices.example.com:443/live/trading".
#pragma once

#include <string>
#include <string_view>

#include "base/Result.h"
#include "base/ports/Socket.h"

namespace net::rtmp {

struct Address {
    base::SocketAddress socket;
    std::string application;  // everything after the host: "live/trading"
    std::string url;          // as it is sent to the server
};

// "rtmps" goes through TLS. "rtmp2", by which trading servers name their protocol, is "rtmp" here.
base::Result<Address> parseAddress(std::string_view url);

}  // namespace net::rtmp

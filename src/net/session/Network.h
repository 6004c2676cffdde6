// The ports that connections to trading servers go through.
#pragma once

namespace base {
class HttpClient;
class Loop;
class Sockets;
}  // namespace base

namespace net {

struct Network {
    base::Loop& loop;
    base::HttpClient& http;
    base::Sockets& sockets;
};

}  // namespace net

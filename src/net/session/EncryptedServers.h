// The price and chart servers to which a connection through TLS has worked in this run. Nothing else may be used
// for them from then on: otherwise whoever disturbs the network could make the client send its session's id in the
// clear.
//
// Only a server that has accepted the session counts. Another service may answer at the TLS port.
#pragma once

#include <set>
#include <string>
#include <string_view>

#include "base/Context.h"

namespace net {

class EncryptedServers {
public:
    static EncryptedServers& instance() { return base::Context::current().get<EncryptedServers>(); }

    // Both take an encrypted address.
    void add(std::string_view url) { mServers.insert(serverOf(url)); }
    bool contains(std::string_view url) const { return mServers.contains(serverOf(url)); }

private:
    // Behind one address of HTTPS there may be several servers, each with its path. That of RTMP may be another one
    // in each session.
    static std::string serverOf(std::string_view url) {
        if (url.starts_with("https:")) return std::string(url);
        return std::string(url.substr(0, url.find('/', url.find("//") + 2)));
    }

    std::set<std::string> mServers;
};

}  // namespace net

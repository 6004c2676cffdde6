// Says in words why a login did not succeed.
#pragma once

#include <string>

namespace net {
struct TradingConnectorEvent;
}

namespace mobile {

struct ConnectionError {
    // The broker's planned closures have texts of their own. Else the server's text, else the fallback.
    static std::string getMessage(int code, const std::string& serverText, const std::string& fallback);

    static std::string ofConnection(const net::TradingConnectorEvent& failure, const std::string& connectionLabel,
                                    const std::string& hostsUrl);
    static std::string ofAuthentication(const net::TradingConnectorEvent& failure);
};

}  // namespace mobile

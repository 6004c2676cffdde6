// Builds the message that explains why a login failed.
#pragma once

#include <string>

namespace net {
struct TradingConnectorEvent;
}

namespace mobile {

struct ConnectionError {
    // The broker's planned closures have texts of their own. Otherwise it is the server's text, or the fallback if
    // that is empty.
    static std::string getMessage(int code, const std::string& serverText, const std::string& fallback);

    static std::string ofConnection(const net::TradingConnectorEvent& failure, const std::string& connectionLabel,
                                    const std::string& hostsUrl);
    static bool isRefusal(const net::TradingConnectorEvent& failure);  // else the server did not answer the login
    static std::string ofAuthentication(const net::TradingConnectorEvent& failure);
};

}  // namespace mobile

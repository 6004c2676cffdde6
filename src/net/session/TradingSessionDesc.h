// One trading session (database) of the broker that the trader may log in to, as the hosts descriptor or the
// server itself lists it.
#pragma once

#include <map>
#include <string>
#include <string_view>

namespace net {

enum class HostType { Undefined, Global, Trading, Price, Chart };

struct TradingSessionDesc {
    // The descriptor says with these why nobody can log in now.
    static constexpr int ERROR_WEEKEND = 2001;
    static constexpr int ERROR_MAINTENANCE = 2002;
    static constexpr int ERROR_XMAS = 2003;
    static constexpr int ERROR_NEW_YEAR = 2004;

    std::string id;
    std::string name;  // shown in the choice, and the host's name in the descriptor
    std::string description;
    std::map<std::string, std::string, std::less<>> params;
    std::string subId;
    HostType type = HostType::Undefined;
    std::string priceTerminal;  // names of the hosts that serve this session
    std::string chartTerminal;
    std::string salt;  // of the password's digest, as Base64
    std::string errorMessage;
    int errorCode = 0;

    bool usable() const { return errorCode == 0 && errorMessage.empty(); }
    std::string getParameter(std::string_view key, std::string_view otherwise = {}) const {
        auto found = params.find(key);
        return found == params.end() ? std::string(otherwise) : found->second;
    }
};

}  // namespace net

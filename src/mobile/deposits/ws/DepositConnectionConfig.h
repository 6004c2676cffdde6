// Where the back office of a connection is.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace base {
class Item;
}

namespace mobile {

struct DepositConnectionConfig {
    struct Sources {
        const base::Item* connection = nullptr;  // its own "kwdEndPoint" and "kwdDB" come first
        const base::Item* configured = nullptr;  // its entry in the broker's runtime configuration
        bool alternateHosts = false;             // prefer that entry's ".alt" values
        std::string_view link;                   // from the server: "ADDRESS" or "DATABASE:ADDRESS"
    };
    // None if neither the connection nor the runtime configuration names a service; a link only overrides.
    static std::optional<DepositConnectionConfig> choose(const Sources& sources);

    std::string endPoint;
    std::string WSDL;  // the address of the service description
    std::string database;

    friend bool operator==(const DepositConnectionConfig&, const DepositConnectionConfig&) = default;
};

}  // namespace mobile

// Where a transport session connects to, and the options of that host.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "net/quil/transport/QuilConnectionOption.h"
#include "net/session/ParamUtils.h"

namespace net {
class ConnectionParams;
}

namespace net::quil {

class TransportParams {
public:
    TransportParams() = default;
    explicit TransportParams(const ConnectionParams& connection);

    std::string host;  // its address, as in "https://trading.example.com"

    // An option that is set overrides the default, even if it is empty.
    void setOptional(std::string_view name, std::string value) {
        mOptions.insert_or_assign(std::string(name), std::move(value));
    }
    std::string getOptional(std::string_view name, std::string_view otherwise = {}) const;
    std::string text(QuilConnectionOption option) const { return getOptional(option.name, option.otherwise); }
    std::int32_t number(QuilConnectionOption option) const;  // 0 for what is no number

private:
    Params mOptions;
};

}  // namespace net::quil

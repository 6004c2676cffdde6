// Why a command, a request or a connection failed; the message is what the trader reads.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace base {
class XmlNode;
}

namespace model {

struct TradingError {
    std::int32_t code = 0;
    std::string message;

    // From the "ErrorMessage" child of a response; nullopt if the response reports no error.
    static std::optional<TradingError> fromResponseXML(const base::XmlNode& answer);

    friend bool operator==(const TradingError&, const TradingError&) = default;
};

}  // namespace model

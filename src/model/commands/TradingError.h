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
    // What became of a command that failed.
    enum class Kind {
        refused,  // by the server
        notSent,  // and never will be
        unknown   // it may have been carried out
    };

    std::int32_t code = 0;
    std::string message;
    Kind kind = Kind::refused;

    // From the "ErrorMessage" child of a response; nullopt if the response reports no error.
    static std::optional<TradingError> fromResponseXML(const base::XmlNode& answer);

    friend bool operator==(const TradingError&, const TradingError&) = default;
};

}  // namespace model

// The ids of a server session that the head of every request names.
#pragma once

#include <optional>
#include <string>

namespace net::quil {

class ISessionIds {
public:
    virtual ~ISessionIds() = default;

    virtual std::optional<std::string> sessionId() const = 0;  // none before the login's answer
    virtual std::string tradingSessionId() const = 0;
    virtual std::string tradingSessionSubId() const = 0;
};

}  // namespace net::quil

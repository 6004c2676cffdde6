// Reads the server's answers to requests for the session list, to logins and to attaches.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "base/Result.h"
#include "net/quil/message/Message.h"
#include "net/session/TradingSessionDesc.h"

namespace net::quil {

struct LoginAnswer {
    std::optional<std::string> sessionId;
    std::optional<int> userKind;
    std::optional<int> userId;
    std::optional<std::string> serverVersion;
    std::optional<int> forceDelay;             // in place of the option
    std::map<std::string, std::string> extra;  // answers to commands, by their number
};

// The errors carry the server's text. `answer` may be null.
base::Result<std::vector<TradingSessionDesc>> readSessionListAnswer(const MessageRef& answer);
base::Result<LoginAnswer> readLoginAnswer(const MessageRef& answer);
base::Result<LoginAnswer> readAttachAnswer(const MessageRef& answer);  // may say nothing of the session

}  // namespace net::quil

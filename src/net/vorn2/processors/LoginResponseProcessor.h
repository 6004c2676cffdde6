// Applies the answer to a login: first the rules and rows that it carries, then the session's own data.
#pragma once

#include <functional>
#include <string>
#include <utility>

#include "net/session/ConnectionType.h"
#include "net/vorn2/processors/MessageProcessorRegistry.h"
#include "net/vorn2/processors/TransportMessageProcessorBase.h"

namespace net::vorn2 {

struct LoginAnswer {
    struct PriceChannel {
        std::string url;  // empty for none
        ConnectionType type = ConnectionType::DEFAULT;
    };

    std::string sessionId;
    std::string userKind;  // its code
    std::string userId;
    PriceChannel prices, backupPrices;
};

class LoginResponseProcessor final : public TransportMessageProcessorBase {
public:
    using Handler = std::function<void(LoginAnswer)>;

    LoginResponseProcessor(const MessageProcessorRegistry& registry, Handler initLogin)
        : TransportMessageProcessorBase("LoginResp"), mRegistry(registry), mInitLogin(std::move(initLogin)) {}

    void process(const TransportMessage& message, bool isAnswer) override;

private:
    const MessageProcessorRegistry& mRegistry;
    const Handler mInitLogin;
};

}  // namespace net::vorn2

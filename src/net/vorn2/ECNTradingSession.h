// The vorn2 session for ECN execution: offers expire when their rates stop coming, and the start-up requests the
// ECN orders of each account instead of the orders.
#pragma once

#include <optional>
#include <vector>

#include "net/vorn2/TradingSession.h"

namespace net::vorn2 {

class ECNTradingSession final : public TradingSession {
public:
    static constexpr Milliseconds OFFER_EXPIRATION_TIMEOUT{40'000};

    using TradingSession::TradingSession;

    void connect(const ConnectionParams& trading, const std::optional<ConnectionParams>& chartTerminal,
                 const std::optional<ConnectionParams>& priceTerminal, bool relogin) override;
    void logout() override;

private:
    void fillInitCommands(std::vector<CommandRef>& commands) override;
};

}  // namespace net::vorn2

// The quil protocol family.
#pragma once

#include <memory>

#include "net/session/ITradingPlatform.h"
#include "net/session/Network.h"

namespace net::quil {

class CommandFactory;

class QuilTradingPlatform final : public ITradingPlatform,
                                  public std::enable_shared_from_this<QuilTradingPlatform> {
public:
    explicit QuilTradingPlatform(const Network& network);
    ~QuilTradingPlatform() override;

    // The session keeps this platform alive, and may be released inside its own events.
    std::shared_ptr<ITradingSession> createSession(std::shared_ptr<HostLoader> hosts) override;
    ICommandFactory& commandFactory() override;
    std::string_view id() const override;
    bool canCarry(OrderTerm term) const override {
        return term != OrderTerm::MarketLimitTrailingStep && term != OrderTerm::NetEntryKind;
    }

private:
    const Network mNetwork;
    const std::unique_ptr<CommandFactory> mFactory;
};

}  // namespace net::quil

// One protocol family: it makes the session and the commands that this session understands.
#pragma once

#include <memory>
#include <string_view>

namespace net {

class HostLoader;
class ICommandFactory;
class ITradingSession;

// Terms of an order that some protocol families cannot send.
enum class OrderTerm {
    ExpiryDate,               // of a good-till-date entry order
    EntryTrailingStep,        // of a new entry order itself
    LimitTrailingStep,        // of the limit that comes with a new entry order
    MarketLimitTrailingStep,  // of the limit that comes with a market order
    NetCloseTimeInForce,      // of an order that closes a net position
    NetEntryKind,             // whether an order on a net position is a stop or a limit; else its rate decides
};

class ITradingPlatform {
public:
    virtual ~ITradingPlatform() = default;

    // A new session, not yet connected. The family may keep the reader, to look up further hosts.
    virtual std::shared_ptr<ITradingSession> createSession(std::shared_ptr<HostLoader> hosts) = 0;
    virtual ICommandFactory& commandFactory() = 0;  // serves the session that was made last
    virtual std::string_view id() const = 0;        // "quil", "rtmp" or "rtmp2"

    // The command factory leaves out a term that its family cannot carry, so a dialog must not offer it, or depend
    // on it.
    virtual bool canCarry(OrderTerm) const { return true; }
};

}  // namespace net

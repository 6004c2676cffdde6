// One trader's session with a trading server, from login to logout: its channels, its tables and its commands.
//
// It reports failures as a status, an event (TradingSessionEvent.h) or a failed command, never as an exception. A
// login has these steps: `connect`; `login` when the trading channel is Connected; `selectSession` if it becomes
// SessionSelect. The session can be used when all three channels are Initialized. Protocol families derive from
// TradingSessionBase.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/EventDispatcher.h"
#include "model/enums/UserKind.h"
#include "net/session/AuthenticationParams.h"
#include "net/session/ConnectionParams.h"
#include "net/session/ITradingTransportProvider.h"
#include "net/session/PriceStreamMode.h"
#include "net/session/TradingSessionDesc.h"
#include "net/session/TradingSessionEvent.h"

namespace model {
class FXDataModel;
class TradingCommandBunch;
}  // namespace model

namespace net {

class ITradingSession : public base::EventDispatcher, public ITradingTransportProvider {
public:
    // Terminals are dedicated hosts for charts and prices. `relogin` is true when the lost server session will be
    // taken up again; a family may then leave its price connection open.
    virtual void connect(const ConnectionParams& trading, const std::optional<ConnectionParams>& chartTerminal = {},
                         const std::optional<ConnectionParams>& priceTerminal = {}, bool relogin = false) = 0;
    virtual void updateConnectionParams(const ConnectionParams& trading) = 0;
    // The session keeps the credentials, the same object as its caller, for reconnecting.
    virtual void login(std::shared_ptr<AuthenticationParams> credentials) = 0;
    virtual void logout() = 0;

    virtual std::optional<model::UserKind> userKind() const = 0;  // none before login
    virtual std::string sessionId() const = 0;

    virtual const std::vector<TradingSessionDesc>& availableSessions() const = 0;
    virtual void selectSession(const TradingSessionDesc& session, std::string pin = {}) = 0;
    virtual const std::optional<TradingSessionDesc>& selectedSession() const = 0;

    // As reported: Reconnecting for all three while the reconnector runs.
    virtual TransportStatus tradingChannelStatus() const = 0;
    virtual TransportStatus chartChannelStatus() const = 0;
    virtual TransportStatus priceChannelStatus() const = 0;

    // The outcome arrives through the status of the command or bunch: subscribe to it before.
    virtual void sendCommand(std::shared_ptr<model::ITradingCommand> command) = 0;
    virtual void sendBunch(std::shared_ptr<model::TradingCommandBunch> bunch) = 0;

    // Whether the server may have the command. What has not left the device can still be stopped.
    virtual bool hasLeft(const model::ITradingCommand& command) const = 0;
    // Stops a command, and the bunch that it was sent with, unless it has left. It fails within this call, as not
    // sent.
    virtual void withdraw(const model::ITradingCommand& command) = 0;

    virtual model::FXDataModel& dataModel() = 0;

    virtual std::optional<PriceStreamMode> priceStreamMode() const = 0;
    virtual void setPriceStreamMode(std::optional<PriceStreamMode> mode) = 0;
    virtual int priceRefreshRate() const = 0;  // milliseconds between polls; 0 in a family that doesn't poll
    virtual void setPriceRefreshRate(int milliseconds) = 0;
    virtual int maxReconnectAttempts() const = 0;  // 0 for no limit
    virtual void setMaxReconnectAttempts(int attempts) = 0;
    // Lets a family end its start early when the login's answer carries the start-up tables.
    virtual bool useFastLogin() const = 0;
    virtual void setUseFastLogin(bool use) = 0;

    virtual void forceReconnect() = 0;
};

}  // namespace net

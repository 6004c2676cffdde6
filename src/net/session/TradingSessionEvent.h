// The events of a session: login progress, channel changes, faults, and commands sent and finished.
#pragma once

#include <memory>
#include <string>

#include "base/Event.h"
#include "model/commands/ITradingCommand.h"

namespace net {

struct TradingSessionEvent : base::Event {
    static constexpr int CODE_NETWORK_PROBLEM = 100;
    static constexpr int CODE_SERVER_SHUTDOWN = 20175;  // with the status Expired

    template <class E>
    TradingSessionEvent(base::EventType<E> type, std::string text = {}, int code = 0, bool isServersText = false)
        : Event(type), text(std::move(text)), code(code), isServersText(isServersText) {}

    std::string text;
    int code;
    bool isServersText;       // of a fault: the server says why. Other texts are for the log, not for the trader.
    bool isHarmless = false;  // a server fault after which the session goes on
};

struct TradingCommandEvent : TradingSessionEvent {
    TradingCommandEvent(base::EventType<TradingCommandEvent> type, std::shared_ptr<model::ITradingCommand> command)
        : TradingSessionEvent(type), command(std::move(command)) {}

    std::shared_ptr<model::ITradingCommand> command;
};

// The number of login steps done, and their total.
struct LoginStepsEvent : base::Event {
    LoginStepsEvent(int done, int total);
    int done, total;
};

inline constexpr base::EventType<TradingSessionEvent> loginProgress{
    "LoginProgress"};  // text: id of the step's text
inline constexpr base::EventType<LoginStepsEvent> loginSteps{"progress"};
inline constexpr base::EventType<TradingSessionEvent> statusUpdate{"StatusUpdate"};  // any channel changed
inline constexpr base::EventType<TradingSessionEvent> authenticationFailed{
    "AuthFailed"};  // after the status says so
inline constexpr base::EventType<TradingSessionEvent> messageReceived{"MessageReceived"};
// The session can no longer work, unless the event is harmless.
inline constexpr base::EventType<TradingSessionEvent> serverFault{"ServerFault"};
inline constexpr base::EventType<TradingSessionEvent> reconnectFailed{"ReconnectFailed"};
inline constexpr base::EventType<TradingSessionEvent> reloginFailed{"ReloginFailed"};
// Not for the session's own commands.
inline constexpr base::EventType<TradingCommandEvent> commandSent{"CommandSent"};
inline constexpr base::EventType<TradingCommandEvent> commandFinished{"CommandCompleted"};  // completed or failed

inline LoginStepsEvent::LoginStepsEvent(int done, int total) : Event(loginSteps), done(done), total(total) {}

}  // namespace net

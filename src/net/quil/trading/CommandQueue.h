// Sends commands of one kind and ends each of them exactly once: with the server's answer, with its refusal, or
// with an error that says whether the command may have reached the server. No command is ever sent twice.
//
// Those of the trader leave soon or never: each waits for the one before it for a second at most, and one that
// could not leave after some seconds is given up.
//
// Its session holds it in a shared_ptr, because a command's listener may cause its release, and closes it before
// the session is destroyed.
#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "base/Timer.h"
#include "model/commands/TradingCommandBunch.h"
#include "net/quil/trading/InputObject.h"
#include "net/quil/transport/RequestKind.h"
#include "net/session/CommandsInFlight.h"

namespace model {
class TradingProperties;
}
namespace net::quil {

class ICommandSession;
class IMessageTransport;
class IOutputTradingObject;

class CommandQueue : public std::enable_shared_from_this<CommandQueue> {
public:
    using Command = std::shared_ptr<model::ITradingCommand>;
    using Bunch = std::shared_ptr<model::TradingCommandBunch>;
    using Milliseconds = base::Loop::Milliseconds;

    static constexpr Milliseconds TIMEOUT_CHECK_PERIOD{10000};
    static constexpr Milliseconds TIMEOUT_DEFAULT_PERIOD{30000};
    static constexpr Milliseconds TABLE_PATIENCE{4000};  // how long a refusal waits for the tables
    static constexpr Milliseconds LONGEST_TURN{1000};    // how long a trader's command waits for the one before it

    CommandQueue(base::Loop& loop, ICommandSession& session, const model::TradingProperties& properties,
                 std::shared_ptr<IMessageTransport> transport, RequestKind kind);
    ~CommandQueue();

    // Fails all that is unanswered. What is posted from now on fails at once.
    void close();

    // If false, a command waits for the answer to the one before it.
    bool isAsync() const { return mAsync; }
    void setAsync(bool async) { mAsync = async; }
    bool isEmpty() const { return mWaiting.empty() && mExecuting.empty(); }

    // A private command notifies only its own listeners, not the session's.
    void postCommand(Command command, bool isPrivate);
    void postBunch(Bunch bunch, bool isPrivate);  // in one message if the server supports batches

    // See ITradingSession.
    bool hasLeft(const model::ITradingCommand& command) const;
    void withdraw(const model::ITradingCommand& command);

    // False for anything that is not an answer to one of these commands.
    bool processObject(const InputObjectRef& object);

private:
    using CommandRef = std::shared_ptr<TradingCommand>;
    using Commands = std::vector<CommandRef>;

    struct Waiting {
        Command command;  // or
        Bunch bunch;
        bool isPrivate;
        Milliseconds submittedAt;

        bool contains(const model::ITradingCommand& wanted) const;
    };
    using Executing = CommandsInFlight::Entry;
    struct Outgoing;  // one message

    void post(Waiting item);
    void send(const Waiting& item);
    std::vector<Outgoing> writeMessages(const Commands& commands, const model::TradingCommandBunch* bunch);
    std::vector<Outgoing> writeBatches(const Commands& commands, const model::TradingCommandBunch& bunch);
    Outgoing writeMessage(IOutputTradingObject& output, Commands commands);
    Commands unsentCommands(const Waiting& item) const;
    void releaseWaiting(bool hasWaited);
    void sendFirstWaiting();
    void keepPace();

    bool deliver(const InputObjectRef& answer);
    void failMessage(const std::string& messageId, const model::TradingError& error);
    void fail(const Commands& commands, const model::TradingError& error);
    void refuse(const Executing& entry, const model::TradingError& error);
    void reportRefusals(std::string_view requestId = {});  // without an id all
    void finish(const Executing& entry, const std::function<void()>& end);
    void report(const Executing& entry, const std::function<void()>& end);
    void checkTimeouts();
    void giveUp(const std::string& messageId);

    base::Loop& mLoop;
    ICommandSession* mSession;  // null once the session may have been destroyed
    const model::TradingProperties& mProperties;
    std::shared_ptr<IMessageTransport> mTransport;
    const RequestKind mKind;
    base::Timer mTimer;
    base::Timer mPace;  // while the trader's commands are pending
    bool mAsync = true;
    bool mClosed = false;
    std::deque<Waiting> mWaiting;
    CommandsInFlight mExecuting;
    base::Subscription mTablePatience;
};

}  // namespace net::quil

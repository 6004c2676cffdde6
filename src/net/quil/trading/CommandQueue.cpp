/*
 * Sends commands and bunches and sees to it that each one ends, by an answer, a refusal, a
 * timeout, a withdrawal or the closing of the queue. An item is sent at once or waits in mWaiting;
 * once written it is kept in mExecuting until its answer comes through processObject. In
 * sequential mode an answer releases the next item, and a timer keeps a slow server from blocking
 * the rest. Listeners run inside many of these steps and may post, close or drop the queue, so
 * state is changed before they are called, mClosed is tested again afterwards, and keepAlive holds
 * the queue meanwhile.
 */
#include "net/quil/trading/CommandQueue.h"

#include <algorithm>

#include "model/TradingProperties.h"
#include "net/quil/trading/ICommandSession.h"
#include "net/quil/trading/TradingErrorResponse.h"
#include "net/quil/trading/TradingRequestBunch.h"
#include "net/quil/trading/TradingResponseBunch.h"
#include "net/quil/transport/IMessageTransport.h"
#include "net/session/Failures.h"
#include "net/session/TradingCommand.h"

namespace net::quil {

namespace {

IOutputTradingObject* outputOf(const TradingCommand& command) {
    return dynamic_cast<IOutputTradingObject*>(command.request().get());
}

// A request of another type has no rates to test and counts as encodable.
bool isNotEncodable(const std::shared_ptr<TradingCommand>& command) {
    const auto request = std::dynamic_pointer_cast<TradingRequest>(command->request());
    return request && request->hasNonFiniteRate();
}

}  // namespace

// One message and the commands in it. In a batch several commands share the message's id, while
// each keeps a request id of its own.
struct CommandQueue::Outgoing {
    MessageRef message;
    std::string id;
    Commands commands;
};

CommandQueue::CommandQueue(base::Loop& loop, ICommandSession& session, const model::TradingProperties& properties,
                           std::shared_ptr<IMessageTransport> transport, RequestKind kind)
    : mLoop(loop),
      mSession(&session),
      mProperties(properties),
      mTransport(std::move(transport)),
      mKind(kind),
      mTimer(loop, TIMEOUT_CHECK_PERIOD, [this] { checkTimeouts(); }),
      mPace(loop, std::chrono::milliseconds(100), [this] { keepPace(); }) {
    mTimer.start();
}

CommandQueue::~CommandQueue() {
    // Cleared first, so the commands ended by close still hear of their failure but the session is
    // no longer called.
    mSession = nullptr;
    close();
}

void CommandQueue::close() {
    if (mClosed) return;
    const auto keepAlive = weak_from_this().lock();
    // Set before anything is reported: a nested close returns at once, releaseWaiting sends
    // nothing more, and new refusals are reported without being held.
    mClosed = true;
    mTimer.stop();
    mPace.stop();
    reportRefusals();
    while (!mExecuting.empty()) giveUp(std::string(mExecuting.oldest().messageId));
    for (const auto& item : std::exchange(mWaiting, {})) send(item);  // fails them
    mSession = nullptr;
}

void CommandQueue::postCommand(Command command, bool isPrivate) {
    post({std::move(command), nullptr, isPrivate, mLoop.now()});
}

void CommandQueue::postBunch(Bunch bunch, bool isPrivate) {
    post({nullptr, std::move(bunch), isPrivate, mLoop.now()});
}

void CommandQueue::post(Waiting item) {
    const auto keepAlive = weak_from_this().lock();
    // A closed queue takes this way too, since send then fails the item and its commands still get
    // an end.
    if (mAsync || mClosed || isEmpty())
        send(item);
    else
        mWaiting.push_back(std::move(item));
    if (mKind == RequestKind::command && !mClosed) mPace.start();
}

// A server that answers promptly gets one command after the other, in the trader's order.
void CommandQueue::keepPace() {
    const auto keepAlive = weak_from_this().lock();
    const auto now = mLoop.now();
    // A message still not gone by latestDeparture after its submission is given up, as the trader
    // no longer expects it. One that has left is spared here and falls to checkTimeouts.
    for (const auto& messageId : mExecuting.messagesSubmittedUntil(now - latestDeparture)) {
        if (!mClosed && !mTransport->hasLeft(messageId)) giveUp(messageId);
    }
    while (!mClosed && !mWaiting.empty() && mWaiting.front().submittedAt <= now - LONGEST_TURN) sendFirstWaiting();
    if (isEmpty()) mPace.stop();
}

bool CommandQueue::Waiting::contains(const model::ITradingCommand& wanted) const {
    if (command.get() == &wanted) return true;
    for (std::size_t i = 0; bunch && i < bunch->commandCount(); ++i) {
        if (bunch->getCommand(i).get() == &wanted) return true;
    }
    return false;
}

// True also for a command that is unknown here or has ended: false means that it can still be
// stopped.
bool CommandQueue::hasLeft(const model::ITradingCommand& command) const {
    if (const auto* entry = mExecuting.find(command)) return mTransport->hasLeft(entry->messageId);
    return std::ranges::none_of(mWaiting, [&](const Waiting& item) { return item.contains(command); });
}

void CommandQueue::withdraw(const model::ITradingCommand& command) {
    const auto keepAlive = weak_from_this().lock();
    const auto waiting =
        std::ranges::find_if(mWaiting, [&](const Waiting& item) { return item.contains(command); });
    if (waiting != mWaiting.end()) {
        // Taken out before anyone is told, as a listener may change mWaiting. The whole item goes,
        // so withdrawing one command of a bunch ends the others with it.
        const auto item = std::move(*waiting);
        mWaiting.erase(waiting);
        return fail(unsentCommands(item), withdrawn());
    }
    const auto* entry = mExecuting.find(command);
    // Once the message has left, the server may act on it, so the command stays and waits for its
    // answer.
    if (!entry || mTransport->hasLeft(entry->messageId)) return;
    const auto messages = mExecuting.messagesOf(*entry);
    std::vector<Executing> stopped;  // taken out first: the transport may refuse those that were to leave together
    for (const auto& id : messages) {
        while (auto each = mExecuting.takeOneOfMessage(id)) stopped.push_back(std::move(*each));
    }
    for (const auto& id : messages) mTransport->withdraw(id);
    for (const auto& each : stopped) refuse(each, withdrawn());
}

// Those of the item that have neither been sent nor ended before.
CommandQueue::Commands CommandQueue::unsentCommands(const Waiting& item) const {
    auto commands = mExecuting.unsent(item.command, item.bunch);
    std::erase_if(commands, [](const auto& command) { return !outputOf(*command); });
    return commands;
}

void CommandQueue::send(const Waiting& item) {
    const auto commands = unsentCommands(item);
    if (commands.empty()) return;
    // The orders of a bunch depend on each other.
    if (std::ranges::any_of(commands, isNotEncodable)) return fail(commands, notEncodable());
    // Counted from the submission and not from now, so time spent waiting behind others is
    // included. Requests of other kinds have no such limit.
    const bool isLate = mKind == RequestKind::command && mLoop.now() - item.submittedAt >= latestDeparture;
    if (mClosed || isLate) return fail(commands, notSent());

    const auto outgoing = writeMessages(commands, item.bunch.get());
    MessageList messages;
    for (const auto& each : outgoing) {
        messages.push_back(each.message);
        // Recorded before posting, because an answer that comes inside postMessages must find its
        // entry.
        for (const auto& command : each.commands)
            mExecuting.add({command, item.bunch, outputOf(*command)->requestId(), each.id, item.isPrivate,
                            mLoop.now(), item.submittedAt});
    }
    // A listener may close this queue, and the answers may come inside the posting.
    for (const auto& command : commands) {
        if (!item.isPrivate && !mClosed) mSession->onCommandSent(command);
    }
    // If a listener closed the queue, close has already ended these entries and nothing may be
    // posted any more.
    if (mClosed || mTransport->postMessages(messages, mKind)) return;
    for (const auto& each : outgoing) failMessage(each.id, notSent());
}

std::vector<CommandQueue::Outgoing> CommandQueue::writeMessages(const Commands& commands,
                                                                const model::TradingCommandBunch* bunch) {
    // Without this property, or without a bunch, each command gets its own message.
    if (bunch && mProperties.getPropertyStr("SupportBatchRequest", "false") == "true")
        return writeBatches(commands, *bunch);
    std::vector<Outgoing> messages;
    for (const auto& command : commands) messages.push_back(writeMessage(*outputOf(*command), {command}));
    return messages;
}

// One for each kind of request, as the server wants it.
std::vector<CommandQueue::Outgoing> CommandQueue::writeBatches(const Commands& commands,
                                                               const model::TradingCommandBunch& bunch) {
    struct Batch {
        std::pair<std::int32_t, std::int32_t> kind;
        TradingRequestBunch requests;
        Commands commands;
    };
    std::vector<Outgoing> messages;
    std::vector<Batch> batches;
    for (const auto& command : commands) {
        const auto request = std::dynamic_pointer_cast<TradingRequest>(command->request());
        if (!request) {
            messages.push_back(writeMessage(*outputOf(*command), {command}));
            continue;
        }
        // Two new orders and one deletion with equal contingency types give two messages, one with
        // two requests and one with a single request.
        const std::pair kind(request->commandId(), request->contingencyType());
        auto batch = std::ranges::find(batches, kind, &Batch::kind);
        if (batch == batches.end()) {
            batch = batches.insert(batch, {kind, {}, {}});
            batch->requests.isBunchResponseRequired = bunch.isBunchResponseRequired();
            batch->requests.contingencyType = bunch.contingencyType();
        }
        // The type of the requests themselves takes precedence over that of the bunch; it is the
        // same for the whole batch, being part of its key.
        if (kind.second != model::ContingencyType::Undefined) batch->requests.contingencyType = kind.second;
        batch->requests.addRequest(request);
        batch->commands.push_back(command);
    }
    for (auto& batch : batches) messages.push_back(writeMessage(batch.requests, batch.commands));
    return messages;
}

CommandQueue::Outgoing CommandQueue::writeMessage(IOutputTradingObject& output, Commands commands) {
    auto message = output.toMessage(*mTransport);
    return {std::move(message), output.requestId(), std::move(commands)};
}

// In sequential mode each answer releases one item, and another one if that left nothing pending.
void CommandQueue::releaseWaiting(bool hasWaited) {
    for (bool isFirst = hasWaited; !mClosed && !mWaiting.empty(); isFirst = false) {
        // The first item may go while others are executing; a further one needs mExecuting to be
        // empty, as when the first failed at once. In async mode all of them go.
        if (!mAsync && !isFirst && !mExecuting.empty()) return;
        sendFirstWaiting();
    }
}

void CommandQueue::sendFirstWaiting() {
    const auto item = std::move(mWaiting.front());
    // Removed before sending, since a listener called from send may post or close.
    mWaiting.pop_front();
    send(item);
}

bool CommandQueue::processObject(const InputObjectRef& object) {
    const auto keepAlive = weak_from_this().lock();
    switch (object->type()) {
        case InputObjectType::Response:
        case InputObjectType::ErrorResponse:
        case InputObjectType::InitChartsResponse:
            return deliver(object);
        case InputObjectType::ResponseBunch: {
            bool isClaimed = true;
            for (const auto& answer : static_cast<const TradingResponseBunch&>(*object).responses()) {
                // The call stands before the && so that every answer is processed, even after one
                // that nobody claimed.
                isClaimed = processObject(answer) && isClaimed;
            }
            return isClaimed;
        }
        case InputObjectType::DasMessage:
            break;
    }
    return false;
}

// Returns false for an answer that belongs to no command here, so that the caller can offer it
// elsewhere. The entry is taken out before the command hears of its end, so a second answer with
// the same id finds nothing.
bool CommandQueue::deliver(const InputObjectRef& answer) {
    const auto& id = answer->requestId();
    if (id.empty()) return false;
    const auto* refusal = dynamic_cast<const TradingErrorResponse*>(answer.get());
    const auto entry = mExecuting.take(id);
    if (!entry) {
        // The refusal of a whole message means each of its commands.
        if (!refusal || !mExecuting.hasMessage(id)) return false;
        failMessage(id, refusal->error());
        return true;
    }
    if (refusal)
        refuse(*entry, refusal->error());
    else
        finish(*entry, [&] { entry->command->onCompleted(mSession->createResponse(entry->command, answer)); });
    return true;
}

void CommandQueue::failMessage(const std::string& messageId, const model::TradingError& error) {
    while (const auto entry = mExecuting.takeOneOfMessage(messageId)) refuse(*entry, error);
}

// Ends a command with an error, or holds the error back until the tables have been polled once
// more. The held command no longer counts as executing.
void CommandQueue::refuse(const Executing& entry, const model::TradingError& error) {
    const CommandsInFlight::Refusal refusal{entry, error};
    if (mClosed || !CommandsInFlight::isToBeHeld(refusal))
        return finish(entry, [&] { entry.command->onFailed(refusal.error); });
    mExecuting.hold(refusal);
    // The limit for the case that no poll comes: then the held refusals are reported anyway.
    mTablePatience = mLoop.after(TABLE_PATIENCE, [this] {
        const auto keepAlive = weak_from_this().lock();
        reportRefusals();
    });
    // Holds the queue weakly, as the poll may come after the queue is gone.
    mTransport->afterNextPoll([queue = weak_from_this(), id = entry.requestId] {
        if (const auto keepAlive = queue.lock()) keepAlive->reportRefusals(id);
    });
    // The next item need not wait for the held refusal to be reported.
    releaseWaiting(!mWaiting.empty());
}

void CommandQueue::reportRefusals(std::string_view requestId) {
    while (const auto refusal = mExecuting.takeRefusal(requestId))
        report(refusal->entry, [&] { refusal->entry.command->onFailed(refusal->error); });
    if (!mExecuting.hasRefusals()) mTablePatience.end();
}

void CommandQueue::finish(const Executing& entry, const std::function<void()>& end) {
    // Read before the listeners run: an item that they post meanwhile must not count as one that
    // this answer releases.
    const bool hasWaited = !mWaiting.empty();
    report(entry, end);
    releaseWaiting(hasWaited);
}

// The command ends before the session is told. The session is tested each time because a listener
// may have closed the queue, which clears it.
void CommandQueue::report(const Executing& entry, const std::function<void()>& end) {
    end();
    if (mSession) mSession->processCommandResponse(entry.command);
    if (mSession && !entry.isPrivate) mSession->onCommandFinished(entry.command);
}

// Those that were never sent, nor announced.
void CommandQueue::fail(const Commands& commands, const model::TradingError& error) {
    // The session gets no onCommandFinished here, which would have no matching onCommandSent.
    for (const auto& command : commands) {
        command->onFailed(error);
        if (mSession) mSession->processCommandResponse(command);
    }
}

void CommandQueue::checkTimeouts() {
    const auto keepAlive = weak_from_this().lock();
    // Counted from the sending, so the time in mWaiting does not shorten the wait for an answer.
    for (const auto& messageId : mExecuting.messagesSentUntil(mLoop.now() - TIMEOUT_DEFAULT_PERIOD)) {
        if (!mClosed) giveUp(messageId);
    }
}

void CommandQueue::giveUp(const std::string& messageId) {
    // The error depends on whether the transport could still take the message back. If it could,
    // the server has not seen the command; if not, its fate is unknown.
    failMessage(messageId, mTransport->withdraw(messageId) ? notSent() : noAnswer());
}

}  // namespace net::quil

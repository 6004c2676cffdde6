#include "net/quil/trading/CommandQueue.h"

#include <algorithm>

#include "model/TradingProperties.h"
#include "net/quil/trading/ICommandSession.h"
#include "net/quil/trading/TradingErrorResponse.h"
#include "net/quil/trading/TradingRequestBunch.h"
#include "net/quil/trading/TradingResponseBunch.h"
#include "net/quil/transport/IMessageTransport.h"
#include "net/session/FailureTexts.h"
#include "net/session/TradingCommand.h"

namespace net::quil {

namespace {

IOutputTradingObject* outputOf(const TradingCommand& command) {
    return dynamic_cast<IOutputTradingObject*>(command.request().get());
}

bool isNotEncodable(const std::shared_ptr<TradingCommand>& command) {
    const auto request = std::dynamic_pointer_cast<TradingRequest>(command->request());
    return request && request->hasNonFiniteRate();
}

}  // namespace

CommandQueue::CommandQueue(base::Loop& loop, ICommandSession& session, const model::TradingProperties& properties,
                           std::shared_ptr<IMessageTransport> transport)
    : mLoop(loop),
      mSession(&session),
      mProperties(properties),
      mTransport(std::move(transport)),
      mTimer(loop, TIMEOUT_CHECK_PERIOD, [this] { checkTimeouts(); }) {
    mTimer.start();
}

CommandQueue::~CommandQueue() {
    mSession = nullptr;
    close();
}

void CommandQueue::close() {
    if (mClosed) return;
    const auto keepAlive = weak_from_this().lock();
    mClosed = true;
    mTimer.stop();
    reportRefusals();
    while (!mExecuting.empty()) {
        const auto messageId = mExecuting.oldest().messageId;
        failMessage(messageId, giveUp(messageId));
    }
    for (const auto& item : std::exchange(mWaiting, {})) send(item);  // fails them
    mSession = nullptr;
}

void CommandQueue::postCommand(Command command, bool isPrivate) { post({std::move(command), nullptr, isPrivate}); }

void CommandQueue::postBunch(Bunch bunch, bool isPrivate) { post({nullptr, std::move(bunch), isPrivate}); }

void CommandQueue::post(Waiting item) {
    const auto keepAlive = weak_from_this().lock();
    if (mAsync || mClosed || isEmpty()) return send(item);
    mWaiting.push_back(std::move(item));
}

// Those of the item that have neither been sent nor ended before.
CommandQueue::Commands CommandQueue::unsentCommands(const Waiting& item) const {
    auto commands = mExecuting.unsent(item.command, item.bunch);
    std::erase_if(commands, [](const auto& command) { return !outputOf(*command); });
    return commands;
}

void CommandQueue::send(const Waiting& item) {
    const auto commands = unsentCommands(item);
    if (std::ranges::any_of(commands, isNotEncodable)) {  // the orders of a bunch depend on each other
        for (const auto& command : commands) fail(command, notEncodableText());
        return;
    }
    if (item.bunch && !mClosed && mProperties.getPropertyStr("SupportBatchRequest", "false") == "true") {
        return sendBatches(commands, item);
    }
    for (const auto& command : commands) sendMessage(*outputOf(*command), {command}, item);
}

// One for each kind of request, as the server wants it.
void CommandQueue::sendBatches(const Commands& commands, const Waiting& item) {
    struct Batch {
        std::pair<std::int32_t, std::int32_t> kind;
        TradingRequestBunch requests;
        Commands commands;
    };
    std::vector<Batch> batches;
    for (const auto& command : commands) {
        const auto request = std::dynamic_pointer_cast<TradingRequest>(command->request());
        if (!request) {
            sendMessage(*outputOf(*command), {command}, item);
            continue;
        }
        const std::pair kind(request->commandId(), request->contingencyType());
        auto batch = std::ranges::find(batches, kind, &Batch::kind);
        if (batch == batches.end()) {
            batch = batches.insert(batch, {kind, {}, {}});
            batch->requests.isBunchResponseRequired = item.bunch->isBunchResponseRequired();
            batch->requests.contingencyType = item.bunch->contingencyType();
        }
        if (kind.second != model::ContingencyType::Undefined) batch->requests.contingencyType = kind.second;
        batch->requests.addRequest(request);
        batch->commands.push_back(command);
    }
    for (auto& batch : batches) sendMessage(batch.requests, batch.commands, item);
}

void CommandQueue::sendMessage(IOutputTradingObject& output, const Commands& commands, const Waiting& item) {
    if (mClosed) {
        for (const auto& command : commands) fail(command, notSentText());
        return;
    }
    // Its answer may come inside the posting, and a listener may close this queue before.
    const auto message = output.toMessage(*mTransport);
    const auto messageId = output.requestId();
    for (const auto& command : commands) {
        mExecuting.add(
            {command, item.bunch, outputOf(*command)->requestId(), messageId, item.isPrivate, mLoop.now()});
    }
    for (const auto& command : commands) {
        if (!item.isPrivate && !mClosed) mSession->onCommandSent(command);
    }
    if (!mClosed && !mTransport->postMessage(message)) failMessage(messageId, notSentText());
}

// In sequential mode each answer releases one item, and another one if that left nothing pending.
void CommandQueue::releaseWaiting(bool hasWaited) {
    for (bool isFirst = hasWaited; !mClosed && !mWaiting.empty(); isFirst = false) {
        if (!mAsync && !isFirst && !mExecuting.empty()) return;
        const auto item = std::move(mWaiting.front());
        mWaiting.pop_front();
        send(item);
    }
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
                isClaimed = processObject(answer) && isClaimed;
            }
            return isClaimed;
        }
        case InputObjectType::DasMessage:
            break;
    }
    return false;
}

bool CommandQueue::deliver(const InputObjectRef& answer) {
    const auto& id = answer->requestId();
    if (id.empty()) return false;
    const auto* refusal = dynamic_cast<const TradingErrorResponse*>(answer.get());
    const auto entry = mExecuting.take(id);
    if (!entry) {
        // The refusal of a whole message means each of its commands.
        if (!refusal || !mExecuting.hasMessage(id)) return false;
        failMessage(id, refusal->message());
        return true;
    }
    if (refusal)
        refuse(*entry, refusal->message());
    else
        finish(*entry, [&] { entry->command->onCompleted(mSession->createResponse(entry->command, answer)); });
    return true;
}

void CommandQueue::failMessage(const std::string& messageId, const std::string& text) {
    while (const auto entry = mExecuting.takeOneOfMessage(messageId)) refuse(*entry, text);
}

void CommandQueue::refuse(const Executing& entry, const std::string& text) {
    const CommandsInFlight::Refusal refusal{entry, {0, text}};
    if (mClosed || !CommandsInFlight::isToBeHeld(refusal))
        return finish(entry, [&] { entry.command->onFailed(refusal.error); });
    mExecuting.hold(refusal);
    mTablePatience = mLoop.after(TABLE_PATIENCE, [this] {
        const auto keepAlive = weak_from_this().lock();
        reportRefusals();
    });
    mTransport->afterNextPoll([queue = weak_from_this(), id = entry.requestId] {
        if (const auto keepAlive = queue.lock()) keepAlive->reportRefusals(id);
    });
    releaseWaiting(!mWaiting.empty());
}

void CommandQueue::reportRefusals(std::string_view requestId) {
    while (const auto refusal = mExecuting.takeRefusal(requestId))
        report(refusal->entry, [&] { refusal->entry.command->onFailed(refusal->error); });
    if (!mExecuting.hasRefusals()) mTablePatience.end();
}

void CommandQueue::finish(const Executing& entry, const std::function<void()>& end) {
    const bool hasWaited = !mWaiting.empty();
    report(entry, end);
    releaseWaiting(hasWaited);
}

void CommandQueue::report(const Executing& entry, const std::function<void()>& end) {
    end();
    if (mSession) mSession->processCommandResponse(entry.command);
    if (mSession && !entry.isPrivate) mSession->onCommandFinished(entry.command);
}

// One that was never sent, nor announced.
void CommandQueue::fail(const CommandRef& command, const std::string& text) {
    command->onFailed({0, text});
    if (mSession) mSession->processCommandResponse(command);
}

void CommandQueue::checkTimeouts() {
    const auto keepAlive = weak_from_this().lock();
    for (const auto& messageId : mExecuting.messagesSentUntil(mLoop.now() - TIMEOUT_DEFAULT_PERIOD)) {
        if (!mClosed) failMessage(messageId, giveUp(messageId));
    }
}

std::string CommandQueue::giveUp(const std::string& messageId) {
    return mTransport->withdraw(messageId) ? notSentText() : noAnswerText();
}

}  // namespace net::quil

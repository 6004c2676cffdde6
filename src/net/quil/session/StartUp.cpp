#include "net/quil/session/StartUp.h"

#include <algorithm>
#include <array>

#include "base/NumberText.h"
#include "model/commands/TradingCommandBunch.h"
#include "net/quil/trading/CommandFactory.h"
#include "net/quil/trading/CommandId.h"

namespace net::quil {

namespace {

constexpr std::array startCommands{CommandId::GetSystemRules,      CommandId::GetTraderAccounts,
                                   CommandId::GetLeverageProfiles, CommandId::GetInstruments,
                                   CommandId::GetOffers,           CommandId::GetClosedTrades};

}  // namespace

StartUp::StartUp(Session& session, CommandFactory& factory, const std::map<std::string, std::string>& preloaded)
    : mSession(session), mFactory(factory) {
    for (const auto id : startCommands) {
        if (!preloaded.contains(base::toText(id))) mMissing.push_back(id);
    }
}

bool StartUp::isMissing(std::int32_t commandId) const {
    return std::ranges::find(mMissing, commandId) != mMissing.end();
}

bool StartUp::canBeAsync() const {
    return !isMissing(CommandId::GetSystemRules) && !isMissing(CommandId::GetInstruments);
}

StartUp::Command StartUp::makeCommand(std::int32_t commandId) const {
    switch (commandId) {
        case CommandId::GetSystemRules:
            return mFactory.getSystemRules();
        case CommandId::GetTraderAccounts:
            return mFactory.getTraderAccounts();
        case CommandId::GetLeverageProfiles:
            return mFactory.getLeverageProfiles();
        case CommandId::GetInstruments:
            return mFactory.getInstruments();
        case CommandId::GetOffers:
            return mFactory.getOffers();
        default:
            return mFactory.getClosedTrades();
    }
}

void StartUp::run(bool fastLogin) {
    const auto keepAlive = shared_from_this();
    mFast = fastLogin && std::ranges::all_of(mMissing, [](auto id) { return id == CommandId::GetClosedTrades; });
    mUnfinishedCommands = mMissing.size();
    for (const auto id : mMissing) {
        const auto command = makeCommand(id);
        for (const auto status : {model::CommandStatus::COMPLETED, model::CommandStatus::FAILED}) {
            mSubscriptions += command->addStatusListener(
                status, [this](model::CommandStatusEvent& event) { onCommandFinished(*event.command); });
        }
        mSession.sendPrivate(command);
        if (mOver) return;
    }
    if (mFast || mMissing.empty()) loadTrades();
}

void StartUp::onCommandFinished(const model::ITradingCommand& command) {
    if (mOver || mFast) return;
    if (command.status() == model::CommandStatus::FAILED) {
        end();  // without this part of the tables the session would be half a one
        return mSession.onStartFailed(command.error().value_or(model::TradingError()));
    }
    if (--mUnfinishedCommands == 0) loadTrades();
}

void StartUp::loadTrades() {
    const auto keepAlive = shared_from_this();
    mSession.onRulesLoaded();
    for (const auto& bunch : {mFactory.getOrders(), mFactory.getTradesForAccounts()}) {
        if (mOver) return;
        if (!bunch) continue;
        mSession.sendPrivate(bunch);
        if (bunch->status() != model::CommandStatus::PROCESSING) continue;  // an empty one, or it failed at once
        ++mUnfinishedBunches;
        for (const auto status : {model::CommandStatus::COMPLETED, model::CommandStatus::FAILED}) {
            mSubscriptions += bunch->addStatusListener(status, [this](auto&) { onBunchFinished(); });
        }
    }
    if (!mOver && (mFast || mUnfinishedBunches == 0)) mSession.onStarted();
    if (!mOver) mSession.onAllRequested();
}

void StartUp::onBunchFinished() {
    const auto keepAlive = shared_from_this();
    if (--mUnfinishedBunches == 0 && !mFast && !mOver) mSession.onStarted();
}

}  // namespace net::quil

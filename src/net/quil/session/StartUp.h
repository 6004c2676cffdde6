// Loads what a session needs before it can be used: rules, accounts and instruments, unless the login's answer
// contained them, then orders and open positions.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "base/Subscriptions.h"
#include "model/commands/ITradingCommand.h"

namespace model {
class TradingCommandBunch;
}

namespace net::quil {

class CommandFactory;

class StartUp final : public std::enable_shared_from_this<StartUp> {
public:
    using Command = std::shared_ptr<model::ITradingCommand>;
    using Bunch = std::shared_ptr<model::TradingCommandBunch>;

    // What it needs of its session.
    class Session {
    public:
        virtual ~Session() = default;

        virtual void sendPrivate(const Command& command) = 0;
        virtual void sendPrivate(const Bunch& bunch) = 0;
        virtual void onRulesLoaded() = 0;   // the rules apply from now on; orders and positions follow
        virtual void onAllRequested() = 0;  // a good time to open further channels
        virtual void onStarted() = 0;       // the tables are loaded, or are not waited for
        virtual void onStartFailed(const model::TradingError& error) = 0;
    };

    // `preloaded` has the numbers of the commands whose answers came with the login's.
    StartUp(Session& session, CommandFactory& factory, const std::map<std::string, std::string>& preloaded);

    // True if none of the missing tables depends on another, so that all may be requested at once.
    bool canBeAsync() const;

    // A fast login doesn't wait for closed positions, orders and open positions: their tables fill afterwards.
    void run(bool fastLogin);
    void end() { mOver = true; }  // the session gets no further calls

private:
    bool isMissing(std::int32_t commandId) const;
    Command makeCommand(std::int32_t commandId) const;
    void onCommandFinished(const model::ITradingCommand& command);
    void loadTrades();
    void onBunchFinished();

    Session& mSession;
    CommandFactory& mFactory;
    std::vector<std::int32_t> mMissing;  // in the order in which they are asked for
    std::size_t mUnfinishedCommands = 0;
    int mUnfinishedBunches = 0;
    bool mFast = false;
    bool mOver = false;
    base::Subscriptions mSubscriptions;
};

}  // namespace net::quil

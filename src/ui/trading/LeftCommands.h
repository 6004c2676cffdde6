// Reports the results of commands whose dialog was closed before their answer.
#pragma once

#include <functional>
#include <list>
#include <memory>
#include <string>
#include <vector>

#include "base/Lifetime.h"
#include "base/Subscription.h"
#include "ui/trading/FailureText.h"

namespace net {
class ITradingSession;
}

namespace ui {

class IAlertFactory;

class LeftCommands {
public:
    // Returns false if the dealer does not hold the order of this answered command. Otherwise it calls the function
    // later, and reports himself what was not carried out.
    using Dealer =
        std::function<bool(const model::ITradingCommand& command, std::function<void(bool isFilled)> settled)>;

    LeftCommands(std::shared_ptr<IAlertFactory> alerts, std::shared_ptr<net::ITradingSession> session);
    ~LeftCommands();

    // These also tell the trader that it was sent.
    void add(const std::shared_ptr<model::ITradingCommand>& command, RefusalReason reason = {});
    void add(const std::shared_ptr<model::TradingCommandBunch>& bunch, RefusalReason reason = {},
             FailureNote note = {});
    // For screens whose closing does not mean that the trader wants to stop the command.
    template <class Sent>
    void addForFailure(const std::shared_ptr<Sent>& sent, RefusalReason reason = {}) {
        follow<Sent>(sent, std::move(reason), [](const Sent& failed) { return failureText(failed); }, false);
    }

    void setDealer(Dealer dealer) { mDealer = std::move(dealer); }
    void onLeavingSession();  // what is closed from now on was not closed by the trader

private:
    struct Entry {
        std::shared_ptr<void> command;
        base::Subscription completed, failed;
    };
    template <class Sent>
    void follow(const std::shared_ptr<Sent>& sent, RefusalReason reason,
                std::function<std::string(const Sent&)> describeFailure, bool reportsSuccess = true);
    void onCompleted(const std::vector<const model::ITradingCommand*>& commands);
    void announce();
    void report(std::string text, bool isFailure);
    void showReports();

    const std::shared_ptr<IAlertFactory> mAlerts;
    const std::shared_ptr<net::ITradingSession> mSession;
    Dealer mDealer;
    bool mIsLeaving = false;
    std::list<Entry> mEntries;
    int mOpenNotices = 0;
    std::vector<std::pair<std::string, bool>> mDueReports;  // shown when the trader has read the notice
    base::Lifetime mLifetime;
};

}  // namespace ui

// Reports the results of commands whose dialog was closed before their answer.
#pragma once

#include <functional>
#include <list>
#include <memory>
#include <string>
#include <vector>

#include "base/Lifetime.h"
#include "base/Subscription.h"
#include "model/rows/Row.h"
#include "ui/trading/FailureText.h"

namespace net {
class ITradingSession;
}

namespace ui {

class IAlertFactory;

class LeftCommands {
public:
    // Returns false if the dealer does not hold the order of this answered command. Otherwise it calls the function
    // later. `isTold` if the trader has read what became of the order.
    using Settled = std::function<void(bool isFilled, bool isTold)>;
    using Dealer = std::function<bool(const model::ITradingCommand& command, Settled settled)>;

    LeftCommands(std::shared_ptr<IAlertFactory> alerts, std::shared_ptr<net::ITradingSession> session);
    ~LeftCommands();

    using Rows = std::vector<std::weak_ptr<model::Row>>;  // the orders and positions that a command is about

    // These stop what has not left the device, and tell the trader so. Of the rest they tell him that it was sent,
    // unless the answer comes at once. The reason says what became of the rows, the second one explains a refusal
    // while they exist.
    void add(const std::shared_ptr<model::ITradingCommand>& command, RefusalReason reason = {}, Rows rows = {});
    void add(const std::shared_ptr<model::TradingCommandBunch>& bunch, RefusalReason reason = {},
             FailureNote note = {}, Rows rows = {}, RefusalReason partReason = {});
    // For screens whose closing does not mean that the trader wants to stop the command.
    template <class Sent>
    void addForFailure(const std::shared_ptr<Sent>& sent, RefusalReason reason = {}) {
        follow<Sent>(sent, std::move(reason), [](const Sent& failed) { return failureOf(failed).message; }, false);
    }

    // Whether a report about a command has told, or will tell, what became of a row that is gone. Its page then
    // closes without a message.
    bool tellsEndOf(const model::RowRef& row) const;
    bool hasReportedSuccess(const model::RowRef& row) const { return contains(mChangedRows, row); }

    void setDealer(Dealer dealer) { mDealer = std::move(dealer); }
    // Calls the function if the dealer does not carry out the order of this answered command.
    void whenNotFilled(const model::ITradingCommand& command, std::function<void()> notFilled) const;
    void onLeavingSession();  // what is closed from now on was not closed by the trader

private:
    struct Entry {
        std::shared_ptr<void> command;
        Rows rows;
        base::Subscription completed, failed, notice;
    };
    template <class Sent>
    void follow(const std::shared_ptr<Sent>& sent, RefusalReason reason,
                std::function<std::string(const Sent&)> describeFailure, bool reportsSuccess = true, Rows rows = {},
                RefusalReason partReason = {});
    template <class Sent>
    bool stop(const Sent& sent);  // false if it has left, or is not to be stopped
    void onCompleted(const std::vector<const model::ITradingCommand*>& commands, const RefusalReason& reason,
                     const Rows& rows);
    // Adds what became of the rows, if one is gone, and notes that it is told.
    std::string withEnd(const std::string& text, const RefusalReason& reason, const Rows& rows);
    static bool contains(const Rows& rows, const model::RowRef& row);
    void report(std::string text, bool isFailure = false);

    const std::shared_ptr<IAlertFactory> mAlerts;
    const std::shared_ptr<net::ITradingSession> mSession;
    Dealer mDealer;
    bool mIsLeaving = false;
    std::list<Entry> mEntries;
    Rows mToldRows;     // whose end was reported
    Rows mChangedRows;  // by a command that succeeded
    base::Lifetime mLifetime;
};

}  // namespace ui

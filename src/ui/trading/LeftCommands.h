// Follows the commands whose dialog was closed before their answer, so that the trader still sees why one failed.
#pragma once

#include <list>
#include <memory>

#include "base/Subscription.h"
#include "ui/trading/FailureText.h"

namespace ui {

class IAlertFactory;

class LeftCommands {
public:
    explicit LeftCommands(std::shared_ptr<IAlertFactory> alerts) : mAlerts(std::move(alerts)) {}
    ~LeftCommands();

    void add(const std::shared_ptr<model::ITradingCommand>& command);
    void add(const std::shared_ptr<model::TradingCommandBunch>& bunch, FailureNote note = {});

private:
    struct Entry {
        std::shared_ptr<void> command;
        base::Subscription completed, failed;
    };
    template <class Sent>
    void follow(const std::shared_ptr<Sent>& sent, std::function<std::string(const Sent&)> describeFailure);

    const std::shared_ptr<IAlertFactory> mAlerts;
    std::list<Entry> mEntries;
};

}  // namespace ui

// Follows the commands whose dialog was closed before their answer, so that the trader still sees why one failed.
#pragma once

#include <list>
#include <memory>

#include "base/Subscription.h"

namespace model {
class ITradingCommand;
class TradingCommandBunch;
}  // namespace model

namespace ui {

class IAlertFactory;

class LeftCommands {
public:
    explicit LeftCommands(std::shared_ptr<IAlertFactory> alerts) : mAlerts(std::move(alerts)) {}
    ~LeftCommands();

    void add(const std::shared_ptr<model::ITradingCommand>& command);
    void add(const std::shared_ptr<model::TradingCommandBunch>& bunch);

private:
    struct Entry {
        std::shared_ptr<void> command;
        base::Subscription completed, failed;
    };
    template <class Sent>
    void follow(const std::shared_ptr<Sent>& sent);
    void tell(const model::ITradingCommand& command);
    void tell(const model::TradingCommandBunch& bunch);

    const std::shared_ptr<IAlertFactory> mAlerts;
    std::list<Entry> mEntries;
};

}  // namespace ui

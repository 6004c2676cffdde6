// Tells the trader when tables could not be loaded, and offers to load them again where that can help.
#pragma once

#include <memory>
#include <set>
#include <vector>

#include "base/Lifetime.h"
#include "base/Subscriptions.h"
#include "model/enums/TableType.h"
#include "ui/contracts/BaseController.h"

namespace net {
class ITradingSession;
}

namespace mobile {

class TradingApplication;

class TableStatusMonitor final : public ui::BaseController {
public:
    TableStatusMonitor(TradingApplication& application, std::shared_ptr<net::ITradingSession> session)
        : mApplication(application), mSession(std::move(session)) {}

    void initialize() override;
    void finalize() override;

private:
    void check();
    void ask();
    void retry();

    TradingApplication& mApplication;
    std::shared_ptr<net::ITradingSession> mSession;
    std::vector<model::TableType> mFailed;
    std::set<model::TableType> mAccepted;  // the trader knows that these stay incomplete
    base::Subscriptions mEvents;
    std::weak_ptr<void> mQuestion;  // owned by the open box, which can close without an answer
    base::Lifetime mLifetime;
};

}  // namespace mobile

// Follows the orders that the broker's dealer handles by hand, from the trader's request to the last answer.
//
// A command begins an episode when no other one is in flight. While the dealer holds orders of the episode, a wait
// dialog is shown; requotes are offered one dialog at a time; refusals are reported. The episode ends with
// "complete" when nothing is left to wait for.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"
#include "model/rows/IRowsCollectionListener.h"
#include "net/session/TradingSessionEvent.h"
#include "ui/dialogs/ExecutionCheck.h"

namespace net {
class ITradingSession;
}
namespace stage {
class DisplayObject;
}

namespace ui {

class AcceptOrderDialogControllerBase;
class WaitDealerAnswerDialogController;

class DealerInterventionProcessorBase : public base::EventDispatcher, private model::IRowsCollectionListener {
public:
    explicit DealerInterventionProcessorBase(std::shared_ptr<net::ITradingSession> session);
    ~DealerInterventionProcessorBase() override;
    void finalize();  // stops listening; open dialogs stay

    // Whether the dealer holds the order of this answered command.
    bool didDealerIntervent(const model::ITradingCommand& command) const;
    // The requote that waits for the trader's answer, or null.
    std::shared_ptr<AcceptOrderDialogControllerBase> openOffer() const {
        return mEpisode ? mEpisode->acceptDialog : nullptr;
    }
    int completedOrders() const { return mCompletedOrders; }  // in the episode; reset to 0 after "complete"

protected:
    // Implemented by the application.
    virtual stage::DisplayObject* dialogParent() const { return nullptr; }
    virtual std::shared_ptr<WaitDealerAnswerDialogController> createWaitDialog() { return nullptr; }
    virtual std::shared_ptr<AcceptOrderDialogControllerBase> createAcceptOrderDialog() { return nullptr; }
    virtual void showInformationAlert(std::string) {}

private:
    using Ids = std::vector<std::string>;
    // One requote. The same order may get another one.
    struct Offer {
        std::string orderId;
        double rate = 0;
        std::optional<base::CivilTime> time;
        friend bool operator==(const Offer&, const Offer&) = default;
    };
    using Outcome = ExecutionCheck::Outcome;
    struct Gone {
        std::string id;
        Outcome outcome;
        std::string symbol = {};  // needed when nothing was traded
    };
    struct Episode {
        bool opensTrades = false;
        bool isBunch = false;  // several commands were pending at once
        bool lastWasNet = false;
        Ids checked;                  // awaited orders that were deleted and whose outcome is being checked
        Ids awaited;                  // held by the dealer
        Ids requoted;                 // the trader's answer is due, the oldest first
        std::vector<Offer> answered;  // by the trader; the order's row may be updated later
        Ids accepted;                 // orders whose last offer the trader accepted
        bool isOfferGone = false;     // the order of the open accept dialog was deleted without a trade
        std::vector<Gone> gone;       // orders removed before all commands were answered
        // Kept to the end of the episode, even after it has closed.
        std::shared_ptr<WaitDealerAnswerDialogController> waitDialog;
        std::shared_ptr<AcceptOrderDialogControllerBase> acceptDialog;
    };

    void onCommandSent(net::TradingCommandEvent& event);
    void onCommandFinished(net::TradingCommandEvent& event);
    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef&) override;
    void onRowRemoved(const model::RowRef& row) override;
    void onTablesReady();

    bool isBookKnown() const;
    model::RowRef findOrder(std::string_view id) const;
    void stop(bool withSummary);
    void count(int orders);
    void awaitOrder(const std::string& id);
    void allAnswered();
    void showWaitDialog(const Ids& orders);
    void waitAgain();
    void lookAtOrders();
    void offerAgain(const model::Row& order, const std::string& id);
    void stopWaiting(const std::string& id);
    void onExecutionChecked(const ExecutionCheck::RemovedOrder& order, Outcome outcome);
    void onOrderSettled(const Gone& order);
    void orderIsGone(const Gone& order);
    void showNextOffer();
    void acceptDialogClosed();
    void endWhenDone();
    void summarize();

    const std::shared_ptr<net::ITradingSession> mSession;
    int mProcessingCommands = 0;
    int mOpenedTrades = 0;
    int mCompletedOrders = 0;
    int mSummary = 0;  // positions that several orders have opened
    std::optional<Episode> mEpisode;
    Ids mHeld;  // by the dealer, in this episode or an earlier one
    ExecutionCheck mExecutions;
    base::Subscription mSent, mFinished, mStatus, mOrdersStatus, mWaitClosed, mAcceptClosed, mSummaryTimer;
};

}  // namespace ui

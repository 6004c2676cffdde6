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
#include "ui/dialogs/HeldOrder.h"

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
    int completedOrders() const { return mCompletedOrders; }  // of the episode, while "complete" is dispatched

protected:
    // Implemented by the application.
    virtual stage::DisplayObject* dialogParent() const { return nullptr; }
    virtual std::shared_ptr<WaitDealerAnswerDialogController> createWaitDialog() { return nullptr; }
    virtual std::shared_ptr<AcceptOrderDialogControllerBase> createAcceptOrderDialog() { return nullptr; }
    virtual void showInformationAlert(std::string) {}

private:
    using State = HeldOrder::State;
    using Outcome = ExecutionCheck::Outcome;
    using OrderRef = std::shared_ptr<HeldOrder>;
    struct Episode {
        bool opensTrades = false;
        bool isBunch = false;     // several commands were pending at once
        bool isAnswered = false;  // all of its commands; until then it is not known what to wait for
        bool lastWasNet = false;
        int completed = 0, opened = 0;  // orders and positions that the dealer did not hold
    };

    void onCommandSent(net::TradingCommandEvent& event);
    void onCommandFinished(net::TradingCommandEvent& event);
    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef&) override { update(); }
    void onRowRemoved(const model::RowRef& row) override;
    void onTablesReady();

    bool isBookKnown() const;
    model::RowRef findOrder(std::string_view id) const;
    OrderRef findHeld(std::string_view id) const;
    void hold(const std::string& id);

    void update();
    void readRow(const OrderRef& order);
    void moveTo(HeldOrder& order, State next);
    void onDeleted(const OrderRef& order, const ExecutionCheck::RemovedOrder& row);
    void onExecutionChecked(const ExecutionCheck::RemovedOrder& row, Outcome outcome);
    void settle(const OrderRef& order, Outcome outcome, const ExecutionCheck::RemovedOrder* row = nullptr);
    void tellNothingTraded(const HeldOrder& order, const ExecutionCheck::RemovedOrder& row);

    void showWaitDialog();
    void waitDialogClosed();
    void showNextOffer();
    void acceptDialogClosed();
    void endWhenDone();

    const std::shared_ptr<net::ITradingSession> mSession;
    int mProcessingCommands = 0;
    int mCompletedOrders = 0;
    std::optional<Episode> mEpisode;
    std::vector<OrderRef> mOrders;  // of the episode; the offered ones in the order of their offers
    std::vector<ExecutionCheck::RemovedOrder> mRemovedMeanwhile;  // an answer that is still due may name them
    std::shared_ptr<WaitDealerAnswerDialogController> mWaitDialog;
    std::shared_ptr<AcceptOrderDialogControllerBase> mAcceptDialog;
    ExecutionCheck mExecutions;
    base::Subscription mSent, mFinished, mStatus, mOrdersStatus, mWaitClosed, mAcceptClosed;
};

}  // namespace ui

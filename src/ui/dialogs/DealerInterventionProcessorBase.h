// Follows the orders that this client has sent and that the broker's dealer handles by hand, until it is known what
// became of them.
//
// While the dealer holds orders, a wait dialog is shown; his offers are shown one dialog at a time. `Outcomes`
// learns what became of each order. Orders that the dealer still holds when the session ends are followed by the
// next one.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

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
class IFXDialogController;
class Outcomes;
class WaitDealerAnswerDialogController;

class DealerInterventionProcessorBase : private model::IRowsCollectionListener {
public:
    DealerInterventionProcessorBase(std::shared_ptr<net::ITradingSession> session, Outcomes& outcomes);
    ~DealerInterventionProcessorBase() override;
    void finalize();  // stops listening; open dialogs stay

    std::vector<HeldOrder> heldOrders() const;   // on which the dealer has yet to decide
    void resume(std::vector<HeldOrder> orders);  // those of an earlier session, once the tables are loaded
    // The requote that waits for the trader's answer, or null.
    const std::shared_ptr<AcceptOrderDialogControllerBase>& openOffer() const { return mAcceptDialog; }

protected:
    void update();  // reads the orders' rows, and shows the dialogs that are due

    // Implemented by the application.
    virtual stage::DisplayObject* dialogParent() const { return nullptr; }
    virtual std::shared_ptr<WaitDealerAnswerDialogController> createWaitDialog() { return nullptr; }
    virtual std::shared_ptr<AcceptOrderDialogControllerBase> createAcceptOrderDialog() { return nullptr; }
    virtual void showInformationAlert(std::string) {}

private:
    using State = HeldOrder::State;
    using Outcome = ExecutionCheck::Outcome;
    using OrderRef = std::shared_ptr<HeldOrder>;
    // From a command that is sent while no other one is pending until all orders are settled.
    struct Episode {
        bool opensTrades = false;
        bool isBunch = false;  // several commands were pending at once
        bool wasHeld = false;  // any of its orders
        bool lastWasNet = false;
        int opened = 0;  // positions without the dealer's help
    };

    void onCommandSent(net::TradingCommandEvent& event);
    void onCommandFinished(net::TradingCommandEvent& event);
    void onRowAdded(const model::RowRef&) override { update(); }
    void onRowUpdate(const model::RowRef&) override { update(); }
    void onRowRemoved(const model::RowRef& row) override;
    void onTablesReady();

    bool isBookKnown() const;
    model::RowRef findOrder(std::string_view id) const;
    OrderRef findHeld(std::string_view id) const;

    void follow(const std::string& id, State state);
    void readRow(const OrderRef& order);
    void moveTo(HeldOrder& order, State next);
    void onDeleted(const OrderRef& order, const ExecutionCheck::SeenOrder& row);
    void forgetUnseen();
    void settle(const OrderRef& order, Outcome outcome);

    bool show(IFXDialogController& dialog, base::Subscription& closed,
              void (DealerInterventionProcessorBase::*react)());
    void showWaitDialog();
    void waitDialogClosed();
    void updateLater();
    void showNextOffer();
    void acceptDialogClosed();
    void endWhenDone();

    const std::shared_ptr<net::ITradingSession> mSession;
    Outcomes& mOutcomes;
    int mProcessingCommands = 0;
    std::optional<Episode> mEpisode;
    std::vector<OrderRef> mOrders;  // of the episode; the offered ones in the order of their offers
    std::vector<ExecutionCheck::SeenOrder> mRemovedMeanwhile;  // an answer that is still due may name them
    std::shared_ptr<WaitDealerAnswerDialogController> mWaitDialog;
    std::shared_ptr<AcceptOrderDialogControllerBase> mAcceptDialog;
    ExecutionCheck mExecutions;
    base::Subscription mSent, mFinished, mStatus, mOrdersStatus, mOrdersChange, mWaitClosed, mAcceptClosed,
        mUnseenTimer, mReopening;
};

}  // namespace ui

// The logic of the list in which the trader ticks the symbols to subscribe to. OK sends the changes as one bunch,
// reloads the leverage profiles, and then closes. Apply does the same without closing.
//
// Each item has "name", "row" (the offer), "offerId", "subscribed" (the tick) and "changed" (the tick is not yet
// applied). Items that a filter hides are counted and applied like all others.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "base/ObservableList.h"
#include "base/Subscriptions.h"
#include "ui/dialogs/CommandDialogControllerBase.h"
#include "ui/dialogs/subscriptions/SymbolSubscriptionController.h"

namespace ui {

class IGridController;

class SubscriptionListDialogControllerBase : public CommandDialogControllerBase {
public:
    const std::vector<base::ItemRef>& allItems() const { return mItems; }
    bool showUnsubscribed() const { return mShowUnsubscribed; }
    void setShowUnsubscribed(bool show);
    void setSearchText(std::string_view text);  // "eurusd", "EUR/USD" and "EUR\USD" are the same

protected:
    explicit SubscriptionListDialogControllerBase(std::shared_ptr<IGridController> grid);

    // Optional controls. A subclass sets them before it calls `initialize`.
    std::shared_ptr<IFXLabel> limitLabel;
    std::shared_ptr<IFXEditBox> filterEdit;
    std::shared_ptr<IFXButton> applyButton;

    void initialize() override;
    void createControllers() override;
    void finalize() override;
    void onOK() override;
    void onCommandCompleted(base::Event& event) override;
    void onBunchFailed(model::BunchStatusEvent& event) override;
    virtual void setupFocus();  // on the search box
    virtual void setItemStatus(const base::ItemRef& item, bool subscribed);

    // Both act on the shown items. They stop at the limit and skip symbols in use, without a message.
    void selectAll(bool subscribe);
    void invertSelection();  // unticks all if one can be unticked, else ticks all

private:
    void initializeControls();
    bool isInstrumentVisible(const base::ItemRef& item) const;
    void onGridItemClick(const base::ItemRef& item);
    std::string unsubscribeRefusal(const base::ItemRef& item) const;  // empty where it is allowed
    std::string subscribeRefusal() const;
    void updateApplyEnabled();
    bool sendSubscription();  // false if there is nothing to send
    void onApplyButton();
    void resetChanged(const std::function<bool(const base::ItemRef&)>& isApplied = {});  // all, by default

    const std::shared_ptr<IGridController> mGridController;
    std::vector<base::ItemRef> mItems;
    std::shared_ptr<base::ObservableList> mDataProvider;
    std::string mFilter;
    bool mShowUnsubscribed = true;
    bool mStayOpen = false;                            // the pending commands were sent by Apply
    SymbolSubscriptionController::Requests mRequests;  // of the last bunch
    base::Subscriptions mListeners;
};

}  // namespace ui

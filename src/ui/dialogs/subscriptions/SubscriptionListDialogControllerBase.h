// The logic of the list in which the trader ticks the symbols to subscribe to. OK sends the changes as one bunch,
// reloads the leverage profiles, and then closes.
//
// Each item has "name", "row" (the offer), "offerId" and "subscribed" (the tick). Items that a filter hides count
// like all others.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/ObservableList.h"
#include "ui/dialogs/CommandDialogControllerBase.h"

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

    void initialize() override;
    void createControllers() override;
    void finalize() override;
    void onOK() override;
    void onCommandCompleted(base::Event& event) override;
    virtual void setItemStatus(const base::ItemRef& item, bool subscribed);

private:
    bool isInstrumentVisible(const base::ItemRef& item) const;
    void onGridItemClick(const base::ItemRef& item);
    std::string unsubscribeRefusal(const base::ItemRef& item) const;  // empty where it is allowed
    std::string subscribeRefusal() const;

    const std::shared_ptr<IGridController> mGridController;
    std::vector<base::ItemRef> mItems;
    std::shared_ptr<base::ObservableList> mDataProvider;
    std::string mFilter;
    bool mShowUnsubscribed = true;
    base::Subscription mGridClick;
};

}  // namespace ui

// The controller of the dialog that changes pending entry orders. All get the rate, the amount and the trailing
// step that the trader has entered; what he left alone stays as each order has it. The amount can be changed if
// they all have the same.
//
// The caller names the orders. A subclass creates the field controllers and stores them in the protected members.
#pragma once

#include <string_view>
#include <vector>

#include "ui/dialogs/CommandDialogControllerBase.h"

namespace ui {

class IAmountSelectionController;
class IFXRateEditController;
class IRowSelectionController;
class ITrailingStopController;

class ChangeEntryDialogControllerBase : public CommandDialogControllerBase {
public:
    using CommandDialogControllerBase::CommandDialogControllerBase;
    ~ChangeEntryDialogControllerBase() override;

    // Before the dialog is shown; one order at least.
    void addDefaultOrderRow(model::RowRef order) { mDefaultOrders.push_back(std::move(order)); }
    void addDefaultOrder(std::string_view orderId);  // an unknown one adds nothing
    double defaultRate() const { return mDefaultRate; }
    void setDefaultRate(double rate) { mDefaultRate = rate; }  // 0: the order's own

protected:
    void initialize() override;
    void finalize() override;
    void onInitializeComplete() override;
    void onOK() override;
    std::string unsentInputText() const override;

    virtual std::shared_ptr<IFXController> createOrderRowsFilter();  // null: all orders can be chosen
    virtual void onOrderSelectionChange();
    const std::vector<model::RowRef>& defaultOrders() const { return mDefaultOrders; }

    std::shared_ptr<IRowSelectionController> mOrderSelector;
    std::shared_ptr<IFXRateEditController> mRateController;
    std::shared_ptr<IAmountSelectionController> mAmountController;
    std::shared_ptr<ITrailingStopController> mTrailingStopController;  // may be missing

private:
    bool isAmountEditable() const;
    bool isTrailingEnabled(const model::Row& order) const;

    std::vector<model::RowRef> mDefaultOrders;
    double mDefaultRate = 0;
    base::Subscription mSelection;
};

}  // namespace ui

// Sends a market order from a QuickSellBuyControl. The trader chooses only the amount: execution, market range and
// time in force are those of the last market order dialog, and there is no stop or limit.
//
// The editor closes when its instrument is removed or another account is selected. A pending order is then left, as
// on a page that the trader leaves.
#pragma once

#include "mobile/trading/forms/CommandController.h"
#include "model/rows/IRowsCollectionListener.h"
#include "ui/contracts/BaseController.h"

namespace ui {
class AmountComboController;
}

namespace mobile {

class QuickSellBuyControl;
class StaticAccountSelectionController;
class StaticSymbolSelectionController;
class ViewConfig;

class QuickSellBuyController final : public ui::BaseController,
                                     public CommandController,
                                     private model::IRowsCollectionListener {
public:
    QuickSellBuyController(model::RowRef offer, bool isBuy, ViewConfig& viewConfig,
                           std::shared_ptr<ui::DialogEnvironment> environment);

    void setRenderer(QuickSellBuyControl& control) { mControl = &control; }  // before `initialize`; it owns this

    void initialize() override;
    void finalize() override;
    void update();  // shows the current rate

private:
    double rate() const;
    void createFields();
    void submit();
    void abandon();
    void onCompleted(bool success) override;

    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef& row) override;
    void onRowRemoved(const model::RowRef& row) override;

    const model::RowRef mOffer;
    const bool mIsBuy;
    ViewConfig& mViewConfig;
    QuickSellBuyControl* mControl = nullptr;  // null after `finalize`
    std::shared_ptr<StaticSymbolSelectionController> mSymbol;
    std::shared_ptr<StaticAccountSelectionController> mAccount;
    std::shared_ptr<ui::AmountComboController> mAmount;
    bool mAbandoned = false, mFailed = false;  // the last order has failed, and the trader was told so
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile

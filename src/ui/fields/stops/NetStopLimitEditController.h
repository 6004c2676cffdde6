// The stop or limit of all that an account holds in a symbol. It is always a rate.
#pragma once

#include "model/rows/IRowsCollectionListener.h"
#include "ui/fields/stops/NewOrderStopLimitEditController.h"

namespace model {
class IRowsFilter;
}

namespace ui {

class NetStopLimitEditController final : public NewOrderStopLimitEditController,
                                         private model::IRowsCollectionListener {
public:
    NetStopLimitEditController(model::CloseOrderType type, StopLimitControls controls,
                               std::shared_ptr<IRowSelectionController> offers,
                               std::shared_ptr<IRowSelectionController> accounts, model::FXDataModel& model);
    void initialize() override;
    void finalize() override;

    model::RowRef symbol() const { return selectedOffer(); }
    model::MarketSide orderMarketSide() const { return marketSide(); }  // of the positions; the order closes them
    model::RowRef firstPosition() const;  // null if the account holds none in the symbol
    model::RowRef existingOrder() const;  // the net order that is there now; null if there is none
    std::int32_t trailingStep() const;    // of that order

protected:
    const model::IStopLimitRestrictions& restrictions() const override;
    model::MarketSide marketSide() const override;
    double baseRate() const override { return params().entryRate; }
    double originalRate() const override;
    void onOfferChanged() override;
    void onOfferRowChange() override;

private:
    void onRowAdded(const model::RowRef& order) override { onOrderChange(*order); }
    void onRowUpdate(const model::RowRef& order) override { onOrderChange(*order); }
    void onRowRemoved(const model::RowRef& order) override { onOrderChange(*order); }
    void onOrderChange(const model::Row& order);
    bool isOfThisKind(const model::Row& order) const;
    void startAnew();  // called when the account or symbol changes
    void readMarket();

    const std::shared_ptr<IRowSelectionController> mAccounts;
    const std::shared_ptr<model::IRowsFilter> mPositionsFilter;
    model::RowRef mAccount;
    base::Subscription mAccountChange, mOrdersChange;
};

}  // namespace ui

// Amount controllers for a selected row, from which they take the account and the symbol. They show the row's
// amount as it is now, until the trader enters another one.
#pragma once

#include "ui/fields/amounts/AmountComboController.h"

namespace model {
class RowChangeWatcher;
}

namespace ui {

class LinkedRowSelectionController;

// What both of them share.
class RowAmountController : public AmountComboController {
public:
    void initialize() override;
    void finalize() override;

protected:
    RowAmountController(std::shared_ptr<IFXAmountInput> input, model::FXDataModel& model,
                        std::shared_ptr<SymbolAmountFormatter> formatter, Selector rows);
    std::shared_ptr<model::Row> amountFormatRow() const override;
    virtual void amountChanged(std::int32_t) {}  // in the row, in lots

private:
    using Link = std::shared_ptr<LinkedRowSelectionController>;
    RowAmountController(std::shared_ptr<IFXAmountInput> input, model::FXDataModel& model,
                        std::shared_ptr<SymbolAmountFormatter> formatter, Selector rows, Link account, Link offer);
    void rowChanged();
    void followRow();

    const Selector mRows;
    const Link mAccount, mOffer;
    std::shared_ptr<model::Row> mRow;
    std::int32_t mRowLots = 0;
    std::shared_ptr<model::RowChangeWatcher> mWatcher;
    base::Subscription mChange;
};

// Of an entry order that is to be changed.
class OrderAmountController final : public RowAmountController {
public:
    OrderAmountController(std::shared_ptr<IFXAmountInput> input, model::FXDataModel& model,
                          std::shared_ptr<SymbolAmountFormatter> formatter, Selector orders)
        : RowAmountController(std::move(input), model, std::move(formatter), std::move(orders)) {}
    FXValidationResult validate() override;
};

// Of a position to be closed: its whole amount is also the maximum.
class TradeAmountComboController final : public RowAmountController {
public:
    TradeAmountComboController(std::shared_ptr<IFXAmountInput> input, Selector positions, model::FXDataModel& model,
                               std::shared_ptr<SymbolAmountFormatter> formatter)
        : RowAmountController(std::move(input), model, std::move(formatter), std::move(positions)) {}

protected:
    void amountChanged(std::int32_t lots) override { setMaxLots(lots); }
};

}  // namespace ui

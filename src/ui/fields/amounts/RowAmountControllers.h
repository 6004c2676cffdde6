// Amount controllers for a selected row, from which they take the account and the symbol.
#pragma once

#include "ui/fields/amounts/AmountComboController.h"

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
    virtual void takeAmount(const model::Row& row) = 0;

private:
    using Link = std::shared_ptr<LinkedRowSelectionController>;
    RowAmountController(std::shared_ptr<IFXAmountInput> input, model::FXDataModel& model,
                        std::shared_ptr<SymbolAmountFormatter> formatter, Selector rows, Link account, Link offer);
    void rowChanged();

    const Selector mRows;
    const Link mAccount, mOffer;
    base::Subscription mChange;
};

// Of an entry order that is to be changed: it starts at the order's amount.
class OrderAmountController final : public RowAmountController {
public:
    OrderAmountController(std::shared_ptr<IFXAmountInput> input, model::FXDataModel& model,
                          std::shared_ptr<SymbolAmountFormatter> formatter, Selector orders)
        : RowAmountController(std::move(input), model, std::move(formatter), std::move(orders)) {}

protected:
    void takeAmount(const model::Row& order) override;
};

// Of a position to be closed: it starts at the whole amount, which is also the maximum.
class TradeAmountComboController final : public RowAmountController {
public:
    TradeAmountComboController(std::shared_ptr<IFXAmountInput> input, Selector positions, model::FXDataModel& model,
                               std::shared_ptr<SymbolAmountFormatter> formatter)
        : RowAmountController(std::move(input), model, std::move(formatter), std::move(positions)) {}

protected:
    void takeAmount(const model::Row& position) override;
};

}  // namespace ui

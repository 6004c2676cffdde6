// Shows what one pip is worth, in the account's currency, for the amount in a dialog.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "base/Subscriptions.h"
#include "ui/contracts/BaseController.h"
#include "ui/format/AmountMode.h"

namespace model {
class TradingProperties;
}

namespace ui {

class IAmountSelectionController;
class IFXLabel;
class IRowSelectionController;

class CurrencyPerPointTextControllerBase : public BaseController {
public:
    using Selector = std::shared_ptr<IRowSelectionController>;

    void initialize() override;
    void finalize() override;

    bool columnMode() const { return mColumnMode; }  // the figure alone, without words
    void setColumnMode(bool columnMode) { mColumnMode = columnMode; }
    AmountMode amountMode() const { return mAmountMode; }
    void setAmountMode(AmountMode mode) { mAmountMode = mode; }

protected:
    // Recalculates when one of the selectors changes.
    CurrencyPerPointTextControllerBase(std::shared_ptr<IFXLabel> label, const model::TradingProperties& properties,
                                       std::shared_ptr<IAmountSelectionController> amount,
                                       std::vector<Selector> selectors);

    virtual std::int32_t baseUnitSize() const = 0;  // of one trading unit, in lots
    virtual double pipCost() const = 0;             // of one such unit

private:
    void recalc();

    const std::shared_ptr<IFXLabel> mLabel;
    const model::TradingProperties& mProperties;
    const std::shared_ptr<IAmountSelectionController> mAmount;
    const std::vector<Selector> mSelectors;
    AmountMode mAmountMode = AmountMode::PointVisual;
    bool mColumnMode = false;
    base::Subscriptions mListening;
};

// Of a new order.
class CurrencyPerPointTextController final : public CurrencyPerPointTextControllerBase {
public:
    CurrencyPerPointTextController(std::shared_ptr<IFXLabel> label, const model::TradingProperties& properties,
                                   Selector symbols, Selector accounts,
                                   std::shared_ptr<IAmountSelectionController> amount)
        : CurrencyPerPointTextControllerBase(std::move(label), properties, std::move(amount), {symbols, accounts}),
          mSymbols(symbols),
          mAccounts(accounts) {}

protected:
    std::int32_t baseUnitSize() const override;
    double pipCost() const override;

private:
    const Selector mSymbols, mAccounts;
};

// Of an order that is to be changed.
class CurrencyPerPointOrderTextController final : public CurrencyPerPointTextControllerBase {
public:
    CurrencyPerPointOrderTextController(std::shared_ptr<IFXLabel> label, const model::TradingProperties& properties,
                                        Selector orders, std::shared_ptr<IAmountSelectionController> amount)
        : CurrencyPerPointTextControllerBase(std::move(label), properties, std::move(amount), {orders}),
          mOrders(orders) {}

protected:
    std::int32_t baseUnitSize() const override;
    double pipCost() const override;

private:
    const Selector mOrders;
};

}  // namespace ui

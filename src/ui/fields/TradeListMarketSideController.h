// The side that closes an account's net position in a symbol: a sell if more is bought than sold.
#pragma once

#include <memory>

#include "ui/contracts/BaseController.h"
#include "ui/fields/IMarketSideController.h"

namespace model {
class FXDataModel;
}

namespace ui {

class IRowSelectionController;

class TradeListMarketSideController final : public BaseController, public virtual IMarketSideController {
public:
    using Selector = std::shared_ptr<IRowSelectionController>;

    TradeListMarketSideController(Selector accounts, Selector symbols, const model::FXDataModel& model)
        : mAccounts(std::move(accounts)), mSymbols(std::move(symbols)), mModel(model) {}
    void initialize() override;
    void finalize() override;

    model::MarketSide marketSide() const override { return mSide; }
    void setMarketSide(model::MarketSide) override {}

private:
    void update();

    const Selector mAccounts, mSymbols;
    const model::FXDataModel& mModel;
    model::MarketSide mSide = model::MarketSide::SELL;
    base::Subscription mAccountChange, mSymbolChange;
};

}  // namespace ui

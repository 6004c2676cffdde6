// The current market rate of the selected symbol and side.
#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "ui/contracts/BaseController.h"
#include "ui/fields/rates/IFXRateController.h"

namespace ui {
class IMarketSideController;
class IRowSelectionController;
}  // namespace ui

namespace mobile {

// The offer's field with the rate of the selected side.
std::function<std::vector<std::string_view>()> rateFieldOf(std::shared_ptr<ui::IMarketSideController> side);

class MarketRateController final : public ui::BaseController, public virtual ui::IFXRateController {
public:
    MarketRateController(std::shared_ptr<ui::IRowSelectionController> symbols,
                         std::shared_ptr<ui::IMarketSideController> side)
        : mSymbols(std::move(symbols)), mSide(std::move(side)) {}
    void initialize() override;
    void finalize() override;

    double rate() const override;     // 0 without a symbol
    void setRate(double) override {}  // read-only

private:
    const std::shared_ptr<ui::IRowSelectionController> mSymbols;
    const std::shared_ptr<ui::IMarketSideController> mSide;
    base::Subscription mSymbolChange, mSideChange;
};

}  // namespace mobile

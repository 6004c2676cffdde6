// Lets the trader choose how a market order is executed, and how far from the market it may be.
#pragma once

#include <limits>
#include <memory>
#include <vector>

#include "base/Subscriptions.h"
#include "ui/contracts/BaseController.h"
#include "ui/fields/IOrderTypeController.h"

namespace model {
class TradingProperties;
}

namespace ui {

class IFXComboBox;
class IFXNumberEditBox;
class RateEditController;
class TradingConfig;

class DefaultOrderTypeController final : public BaseController, public virtual IOrderTypeController {
public:
    DefaultOrderTypeController(std::shared_ptr<IFXComboBox> combo, std::shared_ptr<IFXNumberEditBox> atMarketEdit,
                               const TradingConfig& config, const model::TradingProperties& properties);
    ~DefaultOrderTypeController() override;

    void initialize() override;
    void finalize() override;
    FXValidationResult validate() override;
    void enableAccess(bool enabled) override;

    model::ExecutionType orderType() const override;
    void setOrderType(model::ExecutionType type) override { mDefaultType = type; }  // for the next list
    double atMarket() const override;
    void setAtMarket(double pips) override;  // shown whenever a type with a range is chosen

private:
    bool hasRange() const;
    void fill();
    void showRange();

    const std::shared_ptr<IFXComboBox> mCombo;
    const std::shared_ptr<IFXNumberEditBox> mAtMarketEdit;
    const TradingConfig& mConfig;
    const model::TradingProperties& mProperties;
    const std::unique_ptr<RateEditController> mAtMarketCtrl;
    model::ExecutionType mDefaultType = model::ExecutionType::ATBEST;
    double mDefaultAtMarket = std::numeric_limits<double>::quiet_NaN();
    base::Subscriptions mListening;
};

}  // namespace ui

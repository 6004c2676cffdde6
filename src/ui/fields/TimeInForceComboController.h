// Lets the trader choose the time in force of an order, among those that its kind and order type allow.
#pragma once

#include <memory>
#include <vector>

#include "base/Subscriptions.h"
#include "ui/contracts/BaseController.h"
#include "ui/fields/ITimeInForceController.h"

namespace model {
class FXDataModel;
enum class ExecutionType;
}  // namespace model

namespace ui {

class IFXComboBox;
class IFXDateTimePicker;
class IOrderTypeController;
class TradingConfig;

class TimeInForceComboController final : public BaseController, public virtual ITimeInForceController {
public:
    TimeInForceComboController(std::shared_ptr<IFXComboBox> combo, const model::FXDataModel& model,
                               const TradingConfig& config, std::shared_ptr<IOrderTypeController> orderType = {},
                               std::shared_ptr<IFXDateTimePicker> expiration = {});

    void initialize() override;
    void finalize() override;
    void enableAccess(bool enabled) override;

    model::TimeInForceType timeInForce() const override;
    void setTimeInForce(model::TimeInForceType type) override { mStored = type; }  // before `initialize`
    bool isMarketOrder() const override { return mMarketOrder; }
    void setMarketOrder(bool isMarketOrder) override { mMarketOrder = isMarketOrder; }
    std::optional<base::CivilTime> expirationDate() const override;

    // Before `initialize`. Good-till-date is not offered where the protocol cannot send the date.
    void setExpiryDateSupported(bool supported) { mExpiryDateSupported = supported; }

private:
    bool isOrderType(model::ExecutionType type) const;
    bool isOffered(model::TimeInForceType type) const;
    void fill(model::TimeInForceType wanted);
    void enablePicker();

    const std::shared_ptr<IFXComboBox> mCombo;
    const model::FXDataModel& mModel;
    const TradingConfig& mConfig;
    const std::shared_ptr<IOrderTypeController> mOrderType;
    const std::shared_ptr<IFXDateTimePicker> mExpiration;
    bool mMarketOrder = false;
    bool mExpiryDateSupported = true;
    model::TimeInForceType mStored = model::TimeInForceType::GTC;
    base::Subscriptions mListening;
};

}  // namespace ui

// Keeps the two rates of a pair of orders in step while a box is checked: equal on the same side, else as far apart
// as one of them moved. When an order goes back to the side that was left, it gets back the rate of that side.
#pragma once

#include <array>
#include <memory>
#include <optional>
#include <vector>

#include "base/Subscriptions.h"
#include "ui/contracts/BaseController.h"

namespace ui {

class IFXCheckBox;
class IMarketSideController;
class RateEditController;

class SyncRatesController final : public BaseController {
public:
    using Side = std::shared_ptr<IMarketSideController>;
    using Rate = std::shared_ptr<RateEditController>;

    SyncRatesController(Side side1, Side side2, Rate rate1, Rate rate2, std::shared_ptr<IFXCheckBox> check);
    void initialize() override;
    void finalize() override;

private:
    struct Order {
        Side side;
        Rate rate;
        double lastRate = 0;
        double cutOff = 0;           // what the field's bounds took from the rate that it should have followed to
        double rateApart = 0;        // the last one while the sides differed
        bool otherWasDirty = false;  // when the trader began to type into this one
    };
    struct Left {
        double rate;
        bool isDirty;
    };
    bool follow(Order& target, const Order& source);
    void sideChanged(Order& order, const Order& other);
    void remember(Order& order) const;
    bool isSameSide() const;
    void rateChanged(Order& order, Order& other, bool isResetDefault);

    std::array<Order, 2> mOrders;
    const std::shared_ptr<IFXCheckBox> mCheck;
    std::optional<Left> mLeft;  // the rate of the side on which there is no order now
    bool mSyncing = false;
    base::Subscriptions mListening;
};

}  // namespace ui

// Keeps the two rates of a pair of orders in step while a box is checked: equal on the same side, else as far apart
// as one of them moved. When an order goes back to the side that was left, it gets back the rate of that side.
//
// A rate that the trader has set himself stays when a side changes, and no typed number moves it: the box is
// unchecked instead.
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
        double cutOff = 0;     // what the field's bounds took from the rate that it should have followed to
        double rateApart = 0;  // the last one while the sides differed
        int movedEntry = 0;    // the entry of its field that the other order has made
    };
    struct Left {
        Order& from;
        double rate;
        int entry, movedEntry;
    };
    struct Linked {
        double rate, cutOff;
    };
    void listenToField(Order& order, Order& other);
    void undo(Order& order, Order& other);
    static bool isOwn(const Order& order);  // the trader has set its rate himself
    static void markMoved(Order& order);
    bool follow(Order& target, const Order& source);
    void sideChanged(Order& order, const Order& other);
    void giveBack(const Left& left, Order& order);
    void remember(Order& order) const;
    bool isSameSide() const;
    void rateChanged(Order& order, Order& other, bool isResetDefault);

    std::array<Order, 2> mOrders;
    const std::shared_ptr<IFXCheckBox> mCheck;
    std::optional<Left> mLeft;      // the rate of the side on which there is no order now
    std::optional<Linked> mLinked;  // the other rate when the trader began to type, if the box was checked
    bool mSyncing = false;
    base::Subscriptions mListening;
};

}  // namespace ui

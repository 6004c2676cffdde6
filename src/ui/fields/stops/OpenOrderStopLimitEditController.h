// What the stop or limit editors of an open position and of an entry order have in common.
#pragma once

#include "ui/fields/stops/AStopLimitEditController.h"

namespace model {
class RowChangeWatcher;
}

namespace ui {

class IRowSelectionController;

// Holds the selected row's offer and watcher, while the variants supply rates and restrictions.
// Initialize and finalize come in pairs, as the subscription and the watcher call back into this
// object.
class OpenOrderStopLimitEditController : public AStopLimitEditController {
public:
    ~OpenOrderStopLimitEditController() override;
    void initialize() override;
    void finalize() override;

protected:
    OpenOrderStopLimitEditController(model::CloseOrderType type, StopLimitControls controls,
                                     std::shared_ptr<IRowSelectionController> orders, model::FXDataModel& model);

    // Read from the selector at each call, so it can already be the new row while mCurrentOrder is
    // still the old one.
    model::RowRef selectedOrder() const;
    model::RowRef selectedOffer() const override { return mOffer; }
    model::MarketSide marketSide() const override;
    bool canResetEnabledCheck() const override;  // only for another row
    // Runs on each selection and each update of the watched row, also with no row selected. An
    // override calls the base version first, which sets the side.
    virtual void cacheOrderParams();

private:
    // Replaces the watcher and offer by those of the selected row.
    void bindOrder();

    const std::shared_ptr<IRowSelectionController> mOrders;
    // The offer of the selected row, found by its offerId; empty if there is no row or no match.
    model::RowRef mOffer;
    // Calls back when the selected row changes; replaced with each selection.
    std::shared_ptr<model::RowChangeWatcher> mWatcher;
    model::RowRef mCurrentOrder;  // that of the last full calculation
    base::Subscription mOrderChange;
};

// Of an open position.
class TradeStopLimitEditController final : public OpenOrderStopLimitEditController {
public:
    TradeStopLimitEditController(model::CloseOrderType type, StopLimitControls controls,
                                 std::shared_ptr<IRowSelectionController> positions, model::FXDataModel& model)
        : OpenOrderStopLimitEditController(type, std::move(controls), std::move(positions), model) {}

protected:
    const model::IStopLimitRestrictions& restrictions() const override;
    double baseRate() const override;
    double originalRate() const override;
    // A position's stop or limit is not sent as a distance, whatever the box shows.
    bool isSentInPips() const override { return false; }
    void cacheOrderParams() override;
};

// Of an entry order.
class EntryStopLimitEditController final : public OpenOrderStopLimitEditController {
public:
    EntryStopLimitEditController(model::CloseOrderType type, StopLimitControls controls,
                                 std::shared_ptr<IRowSelectionController> orders, model::FXDataModel& model)
        : OpenOrderStopLimitEditController(type, std::move(controls), std::move(orders), model) {}

protected:
    const model::IStopLimitRestrictions& restrictions() const override;
    double baseRate() const override;
    double originalRate() const override { return mOriginalRate; }
    bool isOriginalPegged() const override { return mIsOriginalPegged; }
    bool isPipsOnly() const override;
    void cacheOrderParams() override;

private:
    // A rate, or the offset from the peg if mIsOriginalPegged is set; the two are written together
    // in cacheOrderParams().
    double mOriginalRate = 0;
    bool mIsOriginalPegged = false;
};

}  // namespace ui

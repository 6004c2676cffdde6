// What the stop or limit editors have in common whose symbol and side are chosen in the dialog.
#pragma once

#include "ui/fields/stops/AStopLimitEditController.h"

namespace model {
class RowChangeWatcher;
}

namespace ui {

class IMarketSideController;
class IRowSelectionController;

class NewOrderStopLimitEditController : public AStopLimitEditController {
public:
    ~NewOrderStopLimitEditController() override;
    void initialize() override;
    void finalize() override;

protected:
    NewOrderStopLimitEditController(model::CloseOrderType type, StopLimitControls controls,
                                    std::shared_ptr<IRowSelectionController> offers,
                                    std::shared_ptr<IMarketSideController> side, model::FXDataModel& model);

    model::RowRef selectedOffer() const override;
    model::MarketSide marketSide() const override;
    bool canResetEnabledCheck() const override;  // only for another symbol
    void recalcInPipsEnabled() override {}       // one box for stop and limit has its own controller
    virtual void onOfferChanged();
    virtual void onOfferRowChange();

private:
    void onMarketSideChanged();
    void watchOffer();

    const std::shared_ptr<IRowSelectionController> mOffers;
    const std::shared_ptr<IMarketSideController> mSide;
    std::shared_ptr<model::RowChangeWatcher> mWatcher;
    model::RowRef mCurrentOffer;  // that of the last full calculation
    base::Subscription mOfferChange, mSideChange;
};

}  // namespace ui

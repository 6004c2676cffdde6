// The stop or limit of a new entry order. A proposed one follows the entry rate; one that the trader has entered
// stays, and is marked if it no longer fits.
#pragma once

#include "ui/fields/stops/NewOrderStopLimitEditController.h"

namespace ui {

class IFXRateController;

class NewEntryStopLimitEditController final : public NewOrderStopLimitEditController {
public:
    NewEntryStopLimitEditController(model::CloseOrderType type, StopLimitControls controls,
                                    std::shared_ptr<IFXRateController> entryRate,
                                    std::shared_ptr<IRowSelectionController> offers,
                                    std::shared_ptr<IMarketSideController> side, model::FXDataModel& model);
    void initialize() override;
    void finalize() override;

protected:
    const model::IStopLimitRestrictions& restrictions() const override;
    double baseRate() const override;

private:
    void entryRateChanged(bool byTrader);

    const std::shared_ptr<IFXRateController> mEntryRate;
    base::Subscription mEntryRateChange;
};

}  // namespace ui

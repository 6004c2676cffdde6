// The stop or limit of a new entry order. It depends on the entry rate: when the trader changes that, it is
// switched off and highlighted, so that the trader decides again.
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
    bool canResetEnabledCheck() const override;
    void onOfferChanged() override;
    void onMarketSideChanged() override;

private:
    void entryRateChanged(bool isResetDefault);
    void setInvalid(bool invalid);
    void switchOff();

    const std::shared_ptr<IFXRateController> mEntryRate;
    bool mRateInvalid = false;
    base::Subscription mEntryRateChange, mEnabledChange;
};

}  // namespace ui

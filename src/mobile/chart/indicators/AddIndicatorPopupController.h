// The tablet's popup for a chart without indicators: the add wizard alone.
#pragma once

#include "mobile/chart/indicators/IndicatorPopupControllerBase.h"
#include "mobile/chart/indicators/IndicatorWizardController.h"

namespace mobile {

class AddIndicatorPopupController final : public IndicatorPopupControllerBase {
protected:
    void initialize() override;
    void updateButtons() override;

private:
    void submit();

    std::optional<IndicatorWizardController> mWizard;
};

}  // namespace mobile

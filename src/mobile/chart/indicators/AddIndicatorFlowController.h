// The phone's flow for a chart without indicators: the add wizard alone. It always returns to the chart.
#pragma once

#include "mobile/chart/indicators/IndicatorFlowController.h"
#include "mobile/chart/indicators/IndicatorWizardController.h"

namespace mobile {

class AddIndicatorFlowController final : public IndicatorFlowController {
public:
    AddIndicatorFlowController(IndicatorTarget target, int startViewIndent);

private:
    IndicatorWizardController mWizard;
};

}  // namespace mobile

// The phone's flow for a chart with indicators: their list, from which they are deleted, edited and added.
#pragma once

#include "mobile/chart/indicators/IndicatorFlowController.h"
#include "mobile/chart/indicators/IndicatorListNavigation.h"

namespace mobile {

class EditIndicatorFlowController final : public IndicatorFlowController {
public:
    EditIndicatorFlowController(IndicatorTarget target, int startViewIndent);

private:
    IndicatorListNavigation mPages;
};

}  // namespace mobile

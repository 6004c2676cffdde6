// The tablet's popup for a chart with indicators: their list, from which they are deleted, edited and added.
// Cancel drops the running wizard's changes only.
#pragma once

#include "mobile/chart/indicators/IndicatorListNavigation.h"
#include "mobile/chart/indicators/IndicatorPopupControllerBase.h"

namespace mobile {

class InstanceViewPopupController final : public IndicatorPopupControllerBase {
protected:
    void initialize() override;
    void updateButtons() override;

private:
    void submit();

    std::optional<IndicatorListNavigation> mPages;
};

}  // namespace mobile

// Paints one summary in the tablet's pane.
#pragma once

#include "mobile/tables/RowDetailsController.h"
#include "mobile/tables/rows/SummaryDetailsListSettings.h"
#include "mobile/tables/rows/TabletDetailsItemLayouts.h"

namespace mobile {

class SummaryDetailsController final : public RowDetailsController {
public:
    explicit SummaryDetailsController(bool hedging) : mHedging(hedging) {}

protected:
    std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) override {
        const auto styleName = SummaryDetailsListSettings::layoutStyleName(mHedging);
        return std::make_unique<SummaryDetailsListSettings>(
            view, mHedging, std::make_shared<SummaryDetailsItemLayout>(styleName, mHedging));
    }

private:
    const bool mHedging;
};

}  // namespace mobile

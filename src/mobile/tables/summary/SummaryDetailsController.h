// Paints one summary, on its page, in the tablet's pane or above a dialog.
#pragma once

#include "mobile/tables/RowDetailsController.h"

namespace mobile {

class SummaryDetailsController final : public RowDetailsController {
public:
    explicit SummaryDetailsController(bool hedging, std::shared_ptr<ui::DetailedListHeader> header = nullptr)
        : RowDetailsController(std::move(header)), mHedging(hedging) {}

protected:
    std::unique_ptr<DefaultDetailedListSettings> createViewSettings(stage::Component& view) override;
    std::shared_ptr<RowListHeaderController> createHeaderController(
        std::shared_ptr<ui::DetailedListHeader> header) override;

private:
    const bool mHedging;
};

}  // namespace mobile

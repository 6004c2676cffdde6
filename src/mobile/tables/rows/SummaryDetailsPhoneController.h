// Paints one summary, on its page or above the dialogs that close its positions or set its net stop and limit. In
// the column heads the trader chooses how amounts and profits are shown, as in the list.
#pragma once

#include <memory>

#include "mobile/tables/RowDetailsController.h"

namespace ui {
class DetailedListHeader;
class IListItemLayout;
}  // namespace ui

namespace mobile {

class SummaryHeaderController;

class SummaryDetailsPhoneController final : public RowDetailsController {
public:
    SummaryDetailsPhoneController(std::shared_ptr<ui::DetailedListHeader> header, bool hedging);

    void initialize() override;
    void finalize() override;

protected:
    std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) override;

private:
    const std::shared_ptr<ui::DetailedListHeader> mHeader;
    const bool mHedging;
    const std::shared_ptr<ui::IListItemLayout> mLayout;
    std::shared_ptr<SummaryHeaderController> mHeaderController;
};

}  // namespace mobile

// Paints one entry order, on its page, in the tablet's pane or above a dialog.
#pragma once

#include "mobile/tables/RowDetailsController.h"

namespace mobile {

class OrderDetailsController final : public RowDetailsController {
public:
    using RowDetailsController::RowDetailsController;

protected:
    std::unique_ptr<DefaultDetailedListSettings> createViewSettings(stage::Component& view) override;
    std::shared_ptr<RowListHeaderController> createHeaderController(
        std::shared_ptr<ui::DetailedListHeader> header) override;
};

}  // namespace mobile

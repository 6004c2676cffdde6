// Paints one entry order in the tablet's pane.
#pragma once

#include "mobile/tables/RowDetailsController.h"
#include "mobile/tables/rows/OrderDetailsListSettings.h"
#include "mobile/tables/rows/TabletDetailsItemLayouts.h"

namespace mobile {

class OrderDetailsController final : public RowDetailsController {
protected:
    std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) override {
        return std::make_unique<OrderDetailsListSettings>(view,
                                                          std::make_shared<OrderDetailsItemLayout>("orderLayout"));
    }
};

}  // namespace mobile

// Draws one closed position on its page.
#pragma once

#include "mobile/tables/rows/TradeDetailsPhoneController.h"

namespace mobile {

// Differs from its base class in what the constructor hands up and in the settings that
// createViewSettings() makes for a view; the rest is inherited.
class ClosedTradeDetailsPhoneController final : public TradeDetailsPhoneController {
public:
    ClosedTradeDetailsPhoneController(model::FXDataModel& dataModel,
                                      std::shared_ptr<ui::DetailedListHeader> header);

protected:
    std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) override;
};

}  // namespace mobile

// The texts of a closed position in the tablet's pane.
#pragma once

#include "mobile/tables/rows/TradeDetailsListSettings.h"

namespace mobile {

class ClosedTradeDetailsListSettings final : public TradeDetailsListSettings {
public:
    ClosedTradeDetailsListSettings(const stage::Component& view, std::shared_ptr<ui::IListItemLayout> layout,
                                   std::shared_ptr<TradeListLabelFormatter> formatter);

protected:
    std::string_view getItemStyle(const base::ItemRef& position, int fieldId) const override;
};

}  // namespace mobile

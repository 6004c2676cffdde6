// The texts of a closed position on its page: time and rate of opening and closing, and its profit or loss.
#pragma once

#include "mobile/tables/rows/TradeDetailsListSettings.h"

namespace mobile {

class ClosedTradeDetailsListSettingsPhone final : public TradeDetailsListSettings {
public:
    ClosedTradeDetailsListSettingsPhone(const stage::Component& view, std::shared_ptr<ui::IListItemLayout> layout,
                                        std::shared_ptr<TradeListLabelFormatter> formatter);
};

}  // namespace mobile

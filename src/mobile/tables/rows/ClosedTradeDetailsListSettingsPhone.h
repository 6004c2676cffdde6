// The texts of a closed position on its page: when and at what rate it was opened and closed, and what it brought.
#pragma once

#include "mobile/tables/rows/TradeDetailsListSettings.h"

namespace mobile {

class ClosedTradeDetailsListSettingsPhone final : public TradeDetailsListSettings {
public:
    ClosedTradeDetailsListSettingsPhone(const stage::Component& view, std::shared_ptr<ui::IListItemLayout> layout,
                                        std::shared_ptr<TradeListLabelFormatter> formatter);
};

}  // namespace mobile

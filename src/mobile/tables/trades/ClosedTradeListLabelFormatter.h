// The texts of a closed position's row: when and at what rate it was opened and closed.
#pragma once

#include "mobile/tables/trades/TradeListLabelFormatter.h"

namespace mobile {

class ClosedTradeListLabelFormatter final : public TradeListLabelFormatter {
public:
    using TradeListLabelFormatter::TradeListLabelFormatter;

    std::string format(const base::ItemRef& row, const ui::ListItemDetail& detail) override;
};

}  // namespace mobile

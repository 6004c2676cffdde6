// A position's row on a wide screen: amount, pips and money side by side.
#pragma once

#include "mobile/tables/trades/TradeItemLayoutBase.h"

namespace mobile {

class TradeListItemLayout : public TradeItemLayoutBase {
public:
    explicit TradeListItemLayout(std::string_view styleName);

protected:
    double figuresTop(ui::IDetailedListItemRenderer& row) const override;
};

}  // namespace mobile

// The layout of a position that is shown on its own: as in the list, with two lines of details below.
#pragma once

#include "mobile/tables/rows/DetailsHeaderLineLayout.h"
#include "mobile/tables/trades/TradeListItemPhoneLayout.h"

namespace mobile {

class TradeDetailsItemPhoneLayout : public TradeListItemPhoneLayout {
public:
    explicit TradeDetailsItemPhoneLayout(std::string_view styleName);

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;
    base::Size measureItem(ui::IDetailedListItemRenderer& row) override;

protected:
    // The columns of the upper line; each has its fields.
    TradeDetailsItemPhoneLayout(std::string_view styleName, const std::vector<std::vector<int>>& upper);

private:
    DetailsHeaderLinePhoneLayout mUpper, mLower;
};

}  // namespace mobile

// Where the texts of a position stand that is shown alone: as in the list, with two lines of details beneath.
#pragma once

#include "mobile/details/DetailsHeaderLineLayout.h"
#include "mobile/tables/trades/TradeListItemPhoneLayout.h"

namespace mobile {

class TradeDetailsItemPhoneLayout final : public TradeListItemPhoneLayout {
public:
    explicit TradeDetailsItemPhoneLayout(std::string_view styleName);

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;
    base::Size measureItem(ui::IDetailedListItemRenderer& row) override;

private:
    DetailsHeaderLinePhoneLayout mUpper, mLower;
};

}  // namespace mobile

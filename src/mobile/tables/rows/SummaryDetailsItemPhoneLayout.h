// Places the texts of a summary that is shown alone: the list's first line, then a line for each side. Without
// hedging only one side holds positions, and both lines share one place.
#pragma once

#include <string_view>

#include "mobile/tables/rows/DetailsHeaderLineLayout.h"
#include "mobile/tables/summary/SummaryListItemLayout.h"

namespace mobile {

class SummaryDetailsItemPhoneLayout final : public SummaryListItemLayout {
public:
    SummaryDetailsItemPhoneLayout(std::string_view styleName, bool hedging);

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;
    base::Size measureItem(ui::IDetailedListItemRenderer& row) override;

private:
    DetailsHeaderLinePhoneLayout mSellLine, mBuyLine;
};

}  // namespace mobile

// The layout of a summary row: below the instrument, one line for each side that has positions.
#pragma once

#include "mobile/tables/ListItemLayoutBase.h"

namespace mobile {

class SummaryListItemLayout : public ListItemLayoutBase {
public:
    explicit SummaryListItemLayout(std::string_view styleName);

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;

private:
    explicit SummaryListItemLayout(const LayoutStyle& style);

    const double mDetailsGap, mTradesLeft, mLineGap;
};

}  // namespace mobile

// The layout of a summary row: below the instrument, one line for each side that has positions.
#pragma once

#include "mobile/tables/ListItemLayoutBase.h"

namespace mobile {

class SummaryListItemLayout : public ListItemLayoutBase {
public:
    explicit SummaryListItemLayout(std::string_view styleName);

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;
    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) override;
    void layoutFooterLabels(const ui::StyleableTextLabels& labels, double width) override {
        layoutHeaderLabels(labels, width);
    }

private:
    explicit SummaryListItemLayout(const LayoutStyle& style);

    const double mDetailsGap, mTradesLeft;
    const double mAmountRight, mHeaderLeft, mHeaderRight, mLineGap;
};

}  // namespace mobile

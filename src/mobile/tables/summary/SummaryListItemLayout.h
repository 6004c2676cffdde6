// Where the texts of a summary's row stand: beneath the instrument a line for each side that holds positions.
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

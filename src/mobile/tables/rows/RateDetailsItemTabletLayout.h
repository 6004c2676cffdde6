// The layouts of an instrument in the tablet's details pane.
#pragma once

#include "mobile/tables/rates/RateListItemLayout.h"
#include "mobile/tables/rows/DetailsLinesLayout.h"

namespace mobile {

// For the side panel: the prices, below them high and low, and below these the rollovers.
class RateDetailsItemTabletLandscapeLayout final : public RateListItemLayout {
public:
    explicit RateDetailsItemTabletLandscapeLayout(std::string_view styleName);

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;
    base::Size measureItem(ui::IDetailedListItemRenderer& row) override;  // with the width that its texts need

private:
    DetailsHeaderLineLayout mRange;
    DetailsHeaderLinePhoneLayout mRolls;
};

// In portrait the row as in the list, with one line of details; in landscape the layout above.
class RateDetailsItemTabletLayout final : public DetailsLinesLayout<RateListItemLayout> {
public:
    explicit RateDetailsItemTabletLayout(std::string_view styleName);

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;
    base::Size measureItem(ui::IDetailedListItemRenderer& row) override;

private:
    RateDetailsItemTabletLandscapeLayout mLandscape{"instrumentLandscapeLayout"};
};

}  // namespace mobile

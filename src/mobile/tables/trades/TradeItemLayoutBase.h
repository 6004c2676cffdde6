// The layout of a position's row: its description at the left in two lines, its figures in columns at the right. It
// places only the labels that the row has, so open and closed positions, lists and pages share it.
#pragma once

#include "mobile/tables/ListItemLayoutBase.h"

namespace mobile {

class TradeItemLayoutBase : public ListItemLayoutBase {
public:
    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;

protected:
    explicit TradeItemLayoutBase(const LayoutStyle& style);

    virtual double figuresTop(ui::IDetailedListItemRenderer& row) const = 0;
    virtual bool showsStopAndLimit() const { return true; }

private:
    void layoutLines(ui::IDetailedListItemRenderer& row) const;
    void layoutStopAndLimit(ui::IDetailedListItemRenderer& row) const;

    const double mVerticalTimeGap, mTicketPaddingLeft, mStopLimitRight;
};

}  // namespace mobile

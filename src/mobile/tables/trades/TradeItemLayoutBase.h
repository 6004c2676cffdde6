// The layout of a position's row: its description at the left in two lines, its figures in columns at the right. It
// places only the labels that the row has, so open and closed positions, lists and pages share it.
#pragma once

#include <vector>

#include "mobile/tables/ListItemLayoutBase.h"

namespace mobile {

class TradeItemLayoutBase : public ListItemLayoutBase {
public:
    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;
    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) override;
    void layoutFooterLabels(const ui::StyleableTextLabels& labels, double width) override {
        layoutHeaderLabels(labels, width);
    }

protected:
    struct Column {
        int fieldId;
        double right;  // from the right edge of the row to that of the texts
    };
    TradeItemLayoutBase(const LayoutStyle& style, std::vector<Column> columns);

    virtual double figuresTop(ui::IDetailedListItemRenderer& row) const = 0;
    virtual bool showsStopAndLimit() const { return true; }

private:
    void layoutLines(ui::IDetailedListItemRenderer& row) const;
    void layoutStopAndLimit(ui::IDetailedListItemRenderer& row) const;

    const std::vector<Column> mColumns;
    const double mVerticalTimeGap, mHeaderPaddingLeft, mTicketPaddingLeft, mStopLimitRight;
};

}  // namespace mobile

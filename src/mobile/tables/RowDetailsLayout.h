// The layout of a row that is shown on its own: as in its list, with the lines of its details below. On the phone
// there are separators around the lines, on the tablet they are on the row's coloured band.
#pragma once

#include <memory>
#include <span>
#include <vector>

#include "mobile/tables/DetailsHeaderLineLayout.h"
#include "ui/lists/IListItemLayout.h"

namespace mobile {

struct RowDetail;

class RowDetailsLayout : public ui::IListItemLayout {
public:
    enum class Lines {
        stacked,
        inOnePlace,   // only one of them has texts
        inSidePanel,  // of the tablet in landscape, which has no band, but separators between the lines
    };

    // `details` is the table of this kind of row.
    RowDetailsLayout(std::shared_ptr<ui::IListItemLayout> inList, const LayoutStyle& style,
                     std::span<const RowDetail> details, Lines lines = Lines::stacked);

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;
    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) override {
        mInList->layoutHeaderLabels(labels, width);
    }
    void layoutFooterLabels(const ui::StyleableTextLabels& labels, double width) override {
        mInList->layoutFooterLabels(labels, width);
    }
    base::Size measureItem(ui::IDetailedListItemRenderer& row) override;
    double detailsWidth() const;  // of the longest line, when it was placed last

private:
    void placeSeparators(ui::IDetailedListItemRenderer& row) const;

    const std::shared_ptr<ui::IListItemLayout> mInList;
    const double mLineHeight, mPaddingLeft, mPaddingRight;
    const bool mIsInSidePanel;
    std::vector<DetailsHeaderLineLayout> mLines;
    int mPlaces = 0;  // lines one above the other
};

}  // namespace mobile

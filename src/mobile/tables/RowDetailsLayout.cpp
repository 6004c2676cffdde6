/*
 * Extends the layout that a row has in its list by lines of details below it. The constructor
 * groups the details into lines and columns; `measureItem` then adds room for the lines, and
 * `layoutLabels` fills them and draws or delegates what separates them.
 */
#include "mobile/tables/RowDetailsLayout.h"

#include <algorithm>
#include <map>
#include <utility>

#include "base/DeviceClass.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/RowDetail.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "ui/lists/RowDetailsSeparator.h"

namespace mobile {

RowDetailsLayout::RowDetailsLayout(std::shared_ptr<ui::IListItemLayout> inList, const LayoutStyle& style,
                                   std::span<const RowDetail> details, Lines lines)
    : mInList(std::move(inList)),
      mLineHeight(style.number("detailsHeight")),
      mPaddingLeft(style.number("detailsPaddingLeft")),
      mPaddingRight(style.number("detailsPaddingRight")),
      mIsInSidePanel(lines == Lines::inSidePanel) {
    // The map orders the lines by index, while details within a line keep the order of the table.
    std::map<int, std::vector<RowDetail>> byLine;
    for (const auto& detail : shownDetails(details)) byLine[detail.line().index(!mIsInSidePanel)].push_back(detail);
    for (const auto& [index, shown] : byLine) {
        // In one place, the lines all get index 0 and lie on top of each other, so `mPlaces` is 1.
        auto& line = mLines.emplace_back(style, lines == Lines::inOnePlace ? 0 : index);
        bool isLed = false;
        for (const auto& detail : shown) {
            // A lead detail lets the next one join its column: a lead A, then B and C, give the
            // columns A B and C.
            if (!std::exchange(isLed, detail.isLead)) line.addColumn();
            line.addDetail(detail.id);
        }
        mPlaces = std::max(mPlaces, line.index() + 1);
    }
}

// The row's layout in the list also places some labels of the lines, so these always follow.
void RowDetailsLayout::layoutLabels(ui::IDetailedListItemRenderer& row, bool) {
    mInList->layoutLabels(row, true);
    for (auto& line : mLines) line.layoutLabels(row);
    placeSeparators(row);
}

void RowDetailsLayout::placeSeparators(ui::IDetailedListItemRenderer& row) const {
    const bool phone = base::DeviceClass::current().isPhone();
    if (!phone && !mIsInSidePanel) {
        row.clearSeparators();  // of the side panel
        if (auto* banded = dynamic_cast<TradingListItemRenderer*>(&row)) banded->setNumDetailsLines(mPlaces);
        return;
    }
    constexpr double thickness = 2;
    const auto place = [&](int index, double y) {
        auto& line = row.getSeparator(static_cast<std::size_t>(index));
        line.setPosition({mPaddingLeft, y});
        line.setSize(row.width() - mPaddingLeft - mPaddingRight, thickness);
    };
    // With two places, lines of 20 and a height of 100, a phone gets separators at 60 and 80, and
    // one at the bottom edge. The side panel has just the one at 80.
    for (int i = phone ? mPlaces : mPlaces - 1; i > 0; --i) place(i, row.height() - mLineHeight * i);
    if (phone) place(0, row.height() - thickness);
}

base::Size RowDetailsLayout::measureItem(ui::IDetailedListItemRenderer& row) {
    const auto size = mInList->measureItem(row);
    return {size.width, size.height + mLineHeight * mPlaces};
}

double RowDetailsLayout::detailsWidth() const {
    double width = 0;
    // These widths date from the last `layoutLabels`, and are 0 before it.
    for (const auto& line : mLines) width = std::max(width, line.width());
    return width;
}

}  // namespace mobile

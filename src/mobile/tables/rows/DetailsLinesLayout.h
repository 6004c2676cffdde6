// The layout of a row in the tablet's details pane: the layout of its list, with lines of details below it on the
// row's coloured band.
#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/tables/rows/DetailsHeaderLineLayout.h"

namespace mobile {

struct DetailsLine {
    int index;                              // 0 is the bottom line; lines may share an index
    std::vector<std::vector<int>> columns;  // of field ids
};

template <class ListLayout>
class DetailsLinesLayout : public ListLayout {
public:
    DetailsLinesLayout(std::string_view styleName, const std::vector<DetailsLine>& lines) : ListLayout(styleName) {
        for (const auto& [index, columns] : lines) {
            auto& line = mLines.emplace_back(styleName);
            line.setIndex(index);
            for (const auto& fieldIds : columns) line.addColumn(fieldIds);
            mLineCount = std::max(mLineCount, index + 1);
        }
    }

    // Always in full, because the list's layout also places some labels of the lines.
    void layoutLabels(ui::IDetailedListItemRenderer& row, bool) override {
        ListLayout::layoutLabels(row, true);
        for (auto& line : mLines) line.layoutLabels(row, true);
        if (auto* banded = dynamic_cast<TradingListItemRenderer*>(&row)) banded->setNumDetailsLines(mLineCount);
    }

    base::Size measureItem(ui::IDetailedListItemRenderer& row) override {
        const auto size = ListLayout::measureItem(row);
        return {size.width, size.height + mLines.front().height() * mLineCount};
    }

private:
    std::vector<DetailsHeaderLineLayout> mLines;
    int mLineCount = 0;
};

}  // namespace mobile

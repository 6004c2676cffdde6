// One line of details at the bottom of a row: its columns are spread evenly over the width. Where there is no room
// for all, captions are shortened, never figures.
#pragma once

#include <string_view>
#include <vector>

namespace ui {
class IDetailedListItemRenderer;
}  // namespace ui

namespace mobile {

class LayoutStyle;

class DetailsHeaderLineLayout {
public:
    // 0 is the row's last line; lines can share an index.
    DetailsHeaderLineLayout(const LayoutStyle& style, int index);

    void addColumn() { mColumns.emplace_back(); }
    void addDetail(int fieldId) { mColumns.back().push_back(fieldId); }  // to the last column
    int index() const { return mIndex; }
    double width() const { return mWidth; }  // of the texts, when they were placed last

    void layoutLabels(ui::IDetailedListItemRenderer& row);

private:
    const double mHeight, mPaddingLeft, mPaddingRight;
    const int mIndex;
    std::vector<std::vector<int>> mColumns;  // field ids
    double mWidth = 0;
};

}  // namespace mobile

// One more line of texts at the bottom of a row: its columns are spread evenly over the width. Where there is no
// room for all, captions are shortened, never figures.
//
// The row's own layout owns one or two of them, calls them after it has placed its other labels, and adds their
// height to the row's.
#pragma once

#include <string_view>
#include <vector>

namespace ui {
class IDetailedListItemRenderer;
}  // namespace ui

namespace mobile {

class DetailsHeaderLineLayout {
public:
    explicit DetailsHeaderLineLayout(std::string_view styleName);
    virtual ~DetailsHeaderLineLayout() = default;

    void addColumn(std::vector<int> fieldIds) { mColumns.push_back(std::move(fieldIds)); }
    double height() const { return mHeight; }
    double width() const { return mWidth; }  // of the texts, when they were placed last
    int index() const { return mIndex; }
    void setIndex(int index) { mIndex = index; }  // 0 is the row's last line

    // Sizes the labels; places them where `position` is set.
    virtual void layoutLabels(ui::IDetailedListItemRenderer& row, bool position);

protected:
    double paddingLeft() const { return mPaddingLeft; }
    double paddingRight() const { return mPaddingRight; }

private:
    const double mHeight, mPaddingLeft, mPaddingRight, mTextPaddingLeft, mTextPaddingRight;
    std::vector<std::vector<int>> mColumns;  // field ids
    int mIndex = 0;
    double mWidth = 0;
};

// On the phone, with lines above and below it.
class DetailsHeaderLinePhoneLayout final : public DetailsHeaderLineLayout {
public:
    using DetailsHeaderLineLayout::DetailsHeaderLineLayout;

    bool showTopSeparator() const { return mTop; }
    void setShowTopSeparator(bool show) { mTop = show; }
    bool showBottomSeparator() const { return mBottom; }  // of the last line only
    void setShowBottomSeparator(bool show) { mBottom = show; }

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool position) override;

private:
    bool mTop = true, mBottom = true;
};

}  // namespace mobile

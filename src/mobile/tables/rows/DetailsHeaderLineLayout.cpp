#include "mobile/tables/rows/DetailsHeaderLineLayout.h"

#include "mobile/tables/LayoutStyle.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/RowDetailsSeparator.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {
constexpr double labelGap = -3, separatorThickness = 2;
}

DetailsHeaderLineLayout::DetailsHeaderLineLayout(std::string_view styleName)
    : mHeight(LayoutStyle(styleName).number("detailsHeight")),
      mPaddingLeft(LayoutStyle(styleName).number("detailsPaddingLeft")),
      mPaddingRight(LayoutStyle(styleName).number("detailsPaddingRight")),
      mTextPaddingLeft(LayoutStyle(styleName).number("detailsTextPaddingLeft")),
      mTextPaddingRight(LayoutStyle(styleName).number("detailsTextPaddingRight")) {}

void DetailsHeaderLineLayout::layoutLabels(ui::IDetailedListItemRenderer& row, bool position) {
    auto* first = mColumns.empty() || mColumns[0].empty() ? nullptr : row.getLabel(mColumns[0][0]);
    if (!first) return;

    std::vector<Labels> columns;
    double total = 0;
    for (const auto& fieldIds : mColumns) {
        auto& labels = columns.emplace_back();
        for (const int fieldId : fieldIds) {
            auto* label = row.getLabel(fieldId);
            if (!label) continue;
            total += label->measuredTextSize().width + (labels.empty() ? 0 : labelGap);
            labels.push_back(label);
        }
    }
    const double available = row.width() - mPaddingLeft - mPaddingRight - mTextPaddingLeft - mTextPaddingRight;
    const double spacing = columns.size() > 1 ? (available - total) / static_cast<double>(columns.size() - 1) : 0;
    const double y = row.height() - mHeight * (mIndex + 1) + (mHeight - first->measuredTextSize().height) / 2;

    double x = mPaddingLeft + mTextPaddingLeft;
    for (const auto& labels : columns) {
        for (auto* label : labels) {
            const double width = label->measuredTextSize().width;
            label->setWidth(width);
            if (position) label->setPosition({x, y});
            x += width + labelGap;
        }
        x += spacing - (labels.empty() ? 0 : labelGap);
    }
    mWidth = total;
}

void DetailsHeaderLinePhoneLayout::layoutLabels(ui::IDetailedListItemRenderer& row, bool position) {
    DetailsHeaderLineLayout::layoutLabels(row, position);
    if (!position) return;
    const double width = row.width() - paddingLeft() - paddingRight();
    const auto place = [&](int index, double y) {
        auto& line = row.getSeparator(static_cast<std::size_t>(index));
        line.setPosition({paddingLeft(), y});
        line.setSize(width, separatorThickness);
    };
    if (mTop) place(index() + 1, row.height() - height() * (index() + 1));
    if (mBottom && index() == 0) place(0, row.height() - separatorThickness);
}

}  // namespace mobile

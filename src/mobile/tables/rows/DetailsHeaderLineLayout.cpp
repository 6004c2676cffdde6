/*
 * Spreads columns of labels over one line of a row, counted from the bottom by its index.
 * layoutLabels() collects the labels, restores the full captions, measures them, shortens them if
 * the room is short, and turns what is left into equal gaps between the columns. Without
 * `position` it sets widths but moves nothing. The phone's variant then adds separators.
 */
#include "mobile/tables/rows/DetailsHeaderLineLayout.h"

#include <limits>

#include "mobile/tables/LayoutStyle.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/RowDetailsSeparator.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {

// The gap is negative, so neighbouring labels of a column overlap by 3.
constexpr double labelGap = -3, separatorThickness = 2;

using LineLabels = std::vector<ui::StyleableTextLabel*>;

double textWidthOf(const std::vector<LineLabels>& columns) {
    double total = 0;
    for (const auto& labels : columns) {
        for (auto* label : labels) total += label->measuredTextSize().width + labelGap;
        // There is one gap fewer than labels: widths of 40 and 30 make 67, not 64.
        if (!labels.empty()) total -= labelGap;
    }
    return total;
}

// All but the figure at the end of each column, with their whole text.
LineLabels captionsOf(const std::vector<LineLabels>& columns) {
    LineLabels captions;
    for (const auto& labels : columns)
        if (!labels.empty()) captions.insert(captions.end(), labels.begin(), labels.end() - 1);
    // An earlier pass may have cut the captions. Without this a row that has become wider would
    // keep the short texts.
    for (auto* caption : captions) caption->truncateToFit(std::numeric_limits<double>::infinity());
    return captions;
}

// Shortens captions until that much room is free. The first one is the last to go: it names the side of a position.
void shorten(const LineLabels& captions, double missing) {
    for (auto caption = captions.rbegin(); caption != captions.rend() && missing > 0; ++caption) {
        const double width = (*caption)->measuredTextSize().width;
        (*caption)->truncateToFit(width - missing);
        // A cut text rarely fits exactly, so it is measured again: with 12 missing, a caption of
        // 30 must fit into 18; if it ends up at 16, -2 is missing and the loop stops.
        missing -= width - (*caption)->measuredTextSize().width;
    }
}

}  // namespace

DetailsHeaderLineLayout::DetailsHeaderLineLayout(std::string_view styleName)
    : mHeight(LayoutStyle(styleName).number("detailsHeight")),
      mPaddingLeft(LayoutStyle(styleName).number("detailsPaddingLeft")),
      mPaddingRight(LayoutStyle(styleName).number("detailsPaddingRight")),
      mTextPaddingLeft(LayoutStyle(styleName).number("detailsTextPaddingLeft")),
      mTextPaddingRight(LayoutStyle(styleName).number("detailsTextPaddingRight")) {}

void DetailsHeaderLineLayout::layoutLabels(ui::IDetailedListItemRenderer& row, bool position) {
    auto* first = mColumns.empty() || mColumns[0].empty() ? nullptr : row.getLabel(mColumns[0][0]);
    // The first label lends its height to the whole line; without it nothing is laid out.
    if (!first) return;

    std::vector<LineLabels> columns;
    for (const auto& fieldIds : mColumns) {
        auto& labels = columns.emplace_back();
        for (const int fieldId : fieldIds) {
            if (auto* label = row.getLabel(fieldId)) labels.push_back(label);
        }
    }
    const auto captions = captionsOf(columns);
    mWidth = textWidthOf(columns);
    const double available = row.width() - mPaddingLeft - mPaddingRight - mTextPaddingLeft - mTextPaddingRight;
    const double gaps = static_cast<double>(columns.size()) - 1;
    shorten(captions, mWidth + gaps * stage::byDensity(2, 3, 4) - available);
    // The texts are measured again after shortening. With 300 available, texts of 240 and three
    // columns, each of the two gaps gets 30. If the captions cannot give enough, the gaps fall
    // below the minimum and may turn negative.
    const double spacing = gaps > 0 ? (available - textWidthOf(columns)) / gaps : 0;
    const double y = row.height() - mHeight * (mIndex + 1) + (mHeight - first->measuredTextSize().height) / 2;

    double x = mPaddingLeft + mTextPaddingLeft;
    for (const auto& labels : columns) {
        for (auto* label : labels) {
            const double width = label->measuredTextSize().width;
            label->setWidth(width);
            if (position) label->setPosition({x, y});
            x += width + labelGap;
        }
        // Takes back the gap added after the last label of the column; an empty column added none.
        x += spacing - (labels.empty() ? 0 : labelGap);
    }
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
    // Separator 0 is kept for the bottom edge of the row, so the top of line n uses separator n +
    // 1.
    if (mTop) place(index() + 1, row.height() - height() * (index() + 1));
    if (mBottom && index() == 0) place(0, row.height() - separatorThickness);
}

}  // namespace mobile

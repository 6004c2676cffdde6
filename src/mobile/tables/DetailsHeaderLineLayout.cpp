/*
 * Places the captions and figures of one line from left to right, in columns with equal gaps.
 * Captions first get their whole text back, then the total is measured, and captions give up width
 * if it is too much. The room that remains is shared out as gaps.
 */
#include "mobile/tables/DetailsHeaderLineLayout.h"

#include <limits>

#include "mobile/tables/LayoutStyle.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/ListItemDetail.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {

// Negative, so neighbours in a column overlap: widths of 40 and 30 take 67.
constexpr double labelGap = -3;

using LineLabels = std::vector<ui::StyleableTextLabel*>;

double textWidthOf(const std::vector<LineLabels>& columns) {
    double total = 0;
    for (const auto& labels : columns) {
        for (auto* label : labels) total += label->measuredTextSize().width + labelGap;
        if (!labels.empty()) total -= labelGap;
    }
    return total;
}

// All but the figure at the end of each column, with their whole text.
LineLabels captionsOf(const std::vector<LineLabels>& columns) {
    LineLabels captions;
    for (const auto& labels : columns)
        if (!labels.empty()) captions.insert(captions.end(), labels.begin(), labels.end() - 1);
    // An earlier layout may have shortened them, and the widths must be measured from whole texts.
    for (auto* caption : captions) caption->truncateToFit(std::numeric_limits<double>::infinity());
    return captions;
}

// Shortens captions until that much room is free. The first one is the last to go: it names the side of a position.
void shorten(const LineLabels& captions, double missing) {
    for (auto caption = captions.rbegin(); caption != captions.rend() && missing > 0; ++caption) {
        // With 10 missing, a caption 40 wide is fitted into 30; if it then measures 28, -2 is
        // missing and the loop ends.
        const double width = (*caption)->measuredTextSize().width;
        (*caption)->truncateToFit(width - missing);
        missing -= width - (*caption)->measuredTextSize().width;
    }
}

}  // namespace

DetailsHeaderLineLayout::DetailsHeaderLineLayout(const LayoutStyle& style, int index)
    : mHeight(style.number("detailsHeight")),
      mPaddingLeft(style.number("detailsPaddingLeft") + style.number("detailsTextPaddingLeft")),
      mPaddingRight(style.number("detailsPaddingRight") + style.number("detailsTextPaddingRight")),
      mIndex(index) {}

void DetailsHeaderLineLayout::layoutLabels(ui::IDetailedListItemRenderer& row) {
    std::vector<LineLabels> columns;
    for (const auto& fieldIds : mColumns) {
        auto& labels = columns.emplace_back();
        for (const int fieldId : fieldIds) {
            for (const int id : {ui::captionOf(fieldId), fieldId}) {
                if (auto* label = row.getLabel(id)) labels.push_back(label);
            }
        }
    }
    // The text height below comes from this first label; without it, nothing is placed and
    // `mWidth` keeps its value.
    if (columns.empty() || columns[0].empty()) return;

    const auto captions = captionsOf(columns);
    // Taken before shortening, so `width()` tells what whole texts need.
    mWidth = textWidthOf(columns);
    const double available = row.width() - mPaddingLeft - mPaddingRight;
    const double gaps = static_cast<double>(columns.size()) - 1;
    shorten(captions, mWidth + gaps * stage::byDensity(2, 3, 4) - available);
    // Measured again after shortening: 300 available and 240 of text in three columns give gaps of
    // 30. A single column has no gap to divide by.
    const double spacing = gaps > 0 ? (available - textWidthOf(columns)) / gaps : 0;
    const double textHeight = columns[0][0]->measuredTextSize().height;
    const double y = row.height() - mHeight * (mIndex + 1) + (mHeight - textHeight) / 2;

    double x = mPaddingLeft;
    for (const auto& labels : columns) {
        for (auto* label : labels) {
            const double width = label->measuredTextSize().width;
            label->setWidth(width);
            label->setPosition({x, y});
            x += width + labelGap;
        }
        // Takes back the `labelGap` that the loop added behind the last label.
        x += spacing - (labels.empty() ? 0 : labelGap);
    }
}

}  // namespace mobile

/*
 * Positions labels from their measured text widths, either against a right edge or one after
 * another from a left one. A rate is built from right to left, because the place of each larger
 * part depends on the part to its right.
 */
#include "mobile/tables/LabelPlaces.h"

#include "mobile/tables/LayoutStyle.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/ListItemDetail.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {

// The blank in place of a missing digit, as wide as one: digits keep their columns.
constexpr std::string_view figureSpace = "\u2007";

}  // namespace

void LabelPlaces::right(ui::StyleableTextLabel& label, double right, double y) {
    const double width = label.measuredTextSize().width;
    label.setPosition({right - width, y});
}

void LabelPlaces::inLine(ui::IDetailedListItemRenderer& row, std::initializer_list<int> fieldIds, double x,
                         double y) {
    const auto place = [&](int id) {
        auto* label = row.getLabel(id);
        // A label that the row lacks takes no room, so the next one moves up.
        if (!label) return;
        const double width = label->measuredTextSize().width;
        label->setPosition({x, y});
        // A text that ends with a blank needs no gap behind it.
        x += label->text().ends_with(' ') ? width - ui::StyleableTextLabel::TEXT_WIDTH_PADDING : width;
    };
    for (const int id : fieldIds) {
        place(ui::captionOf(id));
        place(id);
    }
}

LabelPlaces::Rate::Rate(const LayoutStyle& style)
    : mSmallY(style.number("smallRateOffsetY")),
      mLargeY(style.number("largeRateOffsetY")),
      mHalfPipY(style.number("halfPipRateOffsetY")),
      mGap(style.number("rateHorizontalGap")) {}

void LabelPlaces::Rate::place(ui::IDetailedListItemRenderer& row, int smallRateId, double right, double top) const {
    auto *small = row.getLabel(smallRateId), *large = row.getLabel(smallRateId + 1),
         *halfPip = row.getLabel(smallRateId + 2);
    if (!small || !large || !halfPip) return;
    // The blank may be there from an earlier layout, and still counts as no digit.
    const bool hasHalfPip = !halfPip->text().empty() && halfPip->text() != figureSpace;
    halfPip->setVisible(hasHalfPip);
    if (!hasHalfPip) halfPip->setText(std::string(figureSpace));
    // The half pip is placed even when hidden, as the others start from it: with `right` at 300, a
    // width of 8 and a gap of 2, the large part ends at 290.
    LabelPlaces::right(*halfPip, right, top + mHalfPipY);
    LabelPlaces::right(*large, halfPip->x() - mGap, top + mLargeY);
    LabelPlaces::right(*small, large->x() - mGap, top + mSmallY);
}

}  // namespace mobile

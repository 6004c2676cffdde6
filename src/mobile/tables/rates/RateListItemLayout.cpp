/*
 * Places the texts, the two price buttons and the spread badge of an instrument's row, and the
 * four headings above such rows. Distances come from the style once, at construction; the row's
 * width and the measured texts decide the rest. The buy button hangs on the right edge, the sell
 * button on the buy button, and the rates on their buttons, so the order of these steps matters.
 * The phone's variant lets the base class finish first, then moves one heading and adds the low
 * and the high.
 */
#include "mobile/tables/rates/RateListItemLayout.h"

#include <algorithm>

#include <cmath>

#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateListItemRenderer.h"
#include "mobile/tables/rates/SellBuyButton.h"
#include "stage/Bitmap.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {

// An empty text counts as zero wide without being measured, so it pushes nothing that stands after
// it.
double widthOf(ui::StyleableTextLabel& label) { return label.text().empty() ? 0 : label.measuredTextSize().width; }

void place(ui::StyleableTextLabel& label, double x, double y) {
    label.measuredTextSize();  // takes its size
    label.setPosition({x, y});
}

// Side by side in the middle of the button, a blank apart.
void placeUnder(const SellBuyButton& button, const RateListItemRenderer& row, int fieldId, double y) {
    auto *name = row.getLabel(ui::captionOf(fieldId)), *value = row.getLabel(fieldId);
    // The pair is placed together or not at all, since each position depends on the other's width.
    if (!name || !value) return;
    // Where the value starts, counted from the caption: the caption's width less one padding, plus
    // a quarter of the font size as the blank. With a width of 30, a padding of 4 and size 12 that
    // is 29.
    const double valueX =
        std::round(widthOf(*name) - ui::StyleableTextLabel::TEXT_WIDTH_PADDING + name->defaultFormat().size / 4);
    // The pair is valueX plus the value's width wide. On a button 100 wide, with 29 and 32, the
    // rest is 39, and the floor makes the left margin 19 instead of 19.5.
    const double x = button.x() + std::floor((button.size().width - valueX - widthOf(*value)) / 2);
    place(*name, x, y);
    place(*value, x + valueX, y);
}

}  // namespace

// Looks the style up once and hands it to the private constructor, where all the fields read from
// the same object.
RateListItemLayout::RateListItemLayout(std::string_view styleName) : RateListItemLayout(LayoutStyle(styleName)) {}

RateListItemLayout::RateListItemLayout(const LayoutStyle& style)
    : ListItemLayoutBase(style),
      mBuyHeaderPaddingRight(style.number("headerBuyPaddingRight")),
      mHeaderPaddingLeft(style.number("headerPaddingLeft")),
      mSellHeaderPaddingRight(style.number("headerSellPaddingRight")),
      mSpreadHeaderPaddingRight(style.number("headerSpreadPaddingRight")),
      mSpreadHeaderWidth(style.number("headerSpreadWidth")),
      mButtonY(style.number("buttonYOffset")),
      mBuyOffset(style.number("buyXOffset")),
      mSellOffset(style.number("sellXOffset")),
      mRate(style),
      mRatePaddingRight(style.number("ratePaddingRight")),
      mVerticalGap(style.number("verticalGap")),
      mLastUpdatePaddingLeft(style.number("lastUpdatePaddingLeft")),
      mSpreadImageTop(style.number("spreadImagePaddingTop")),
      mSpreadImagePaddingRight(style.number("spreadImagePaddingRight")),
      mSpreadPaddingTop(style.number("spreadPaddingTop")) {}

void RateListItemLayout::layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) {
    // The indices below stand for symbol, spread, sell and buy; with any other number of headings
    // nothing is moved.
    if (labels.size() != 4) return;
    labels[0]->setX(mHeaderPaddingLeft);
    // Centres the heading in its column. At width 400, padding 200, column 40 and text 30 it
    // starts at 205; a text wider than the column sticks out equally on both sides.
    labels[1]->setX(width - mSpreadHeaderPaddingRight + (mSpreadHeaderWidth - widthOf(*labels[1])) / 2);
    labels[2]->setX(width - mSellHeaderPaddingRight);
    labels[3]->setX(width - mBuyHeaderPaddingRight);
    // A longer word than the English one grows to the left.
    const auto endBefore = [this](ui::StyleableTextLabel& label, double limit) {
        // With a limit of 300, a left padding of 10 and a word 50 wide, the last allowed x is 245:
        // a heading at 260 moves there, one at 240 stays. One that starts at or beyond the limit
        // is left alone.
        if (label.x() < limit) label.setX(std::min(label.x(), limit - mHeaderPaddingLeft / 2 - widthOf(label)));
    };
    endBefore(*labels[2], labels[1]->x());
    endBefore(*labels[3], width);
}

void RateListItemLayout::layoutLabels(ui::IDetailedListItemRenderer& renderer, bool) {
    // The cast is unchecked, so this layout may only be given rows of that class.
    auto& row = static_cast<RateListItemRenderer&>(renderer);
    auto &sell = row.sellButton(), &buy = row.buyButton();
    buy.setPosition({row.width() - buy.size().width - mBuyOffset, mButtonY});
    sell.setPosition({buy.x() - mSellOffset - sell.size().width, mButtonY});
    for (const auto& [button, smallRateId] :
         {std::pair(&buy, RateDetails::BuySmallRate), std::pair(&sell, RateDetails::SellSmallRate)})
        mRate.place(row, smallRateId, button->x() + button->size().width - mRatePaddingRight, button->y());
    layoutSpread(row);

    auto* symbol = row.getLabel(RateDetails::Symbol);
    // The line below is measured from the symbol, so without that label it is not placed either.
    if (!symbol) return;
    place(*symbol, row.paddingLeft(), row.paddingTop());
    double x = row.paddingLeft() + mLastUpdatePaddingLeft;
    for (const int id : {RateDetails::LastUpdate, RateDetails::Time}) {
        auto* label = row.getLabel(id);
        if (!label) continue;
        place(*label, x, symbol->y() + symbol->measuredTextSize().height + mVerticalGap);
        // The time follows the words before it; if those are missing or empty, it moves up to
        // their place.
        x += widthOf(*label);
    }
}

void RateListItemLayout::layoutSpread(RateListItemRenderer& row) const {
    auto* label = row.getLabel(RateDetails::Spread);
    auto* badge = row.spreadBackground();
    if (!label || !badge) return;
    const auto size = badge->naturalSize();
    // The badge takes its place first, because the label is centred on the position read back from
    // it.
    badge->setLayoutBounds({row.width() - mSpreadImagePaddingRight, mSpreadImageTop, size.width, size.height});
    const auto text = label->measuredTextSize();
    // Only y is rounded, before the padding is added: a badge at 4, 20 high, with a text 13 high
    // gives 7.5, which becomes 8.
    place(*label, badge->x() + (size.width - text.width) / 2,
          std::floor(badge->y() + (size.height - text.height) / 2 + 0.5) + mSpreadPaddingTop);
}

// ---- the phone

void ExtendedRateListItemLayout::layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) {
    RateListItemLayout::layoutHeaderLabels(labels, width);
    // Here the padding is measured to the end of the word, not to its start, so this replaces the
    // x that the base class chose.
    if (labels.size() == 4) labels[3]->setX(width - mBuyHeaderPaddingRight - widthOf(*labels[3]));
}

void ExtendedRateListItemLayout::layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) {
    RateListItemLayout::layoutLabels(renderer, fullLayout);
    auto& row = static_cast<RateListItemRenderer&>(renderer);
    const auto* time = row.getLabel(RateDetails::LastUpdate);
    if (!time) return;
    placeUnder(row.sellButton(), row, RateDetails::Low, time->y());
    placeUnder(row.buyButton(), row, RateDetails::High, time->y());
}

}  // namespace mobile

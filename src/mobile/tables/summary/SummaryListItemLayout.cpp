#include "mobile/tables/summary/SummaryListItemLayout.h"

#include "mobile/tables/LabelPlaces.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/summary/SummaryDetails.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

SummaryListItemLayout::SummaryListItemLayout(std::string_view styleName)
    : SummaryListItemLayout(LayoutStyle(styleName)) {}

SummaryListItemLayout::SummaryListItemLayout(const LayoutStyle& style)
    : ListItemLayoutBase(style),
      mDetailsGap(style.number("detailsGap")),
      mTradesLeft(style.number("tradesPaddingLeft")),
      mAmountRight(style.number("horizontalAmountGap")),
      mHeaderLeft(style.number("headerPaddingLeft")),
      mHeaderRight(style.number("headerPaddingRight")),
      mLineGap(style.number("verticalTimeGap")) {}

// All of them each time: which sides hold positions changes while the row is shown.
void SummaryListItemLayout::layoutLabels(ui::IDetailedListItemRenderer& row, bool) {
    using namespace SummaryDetails;
    auto *symbol = row.getLabel(Symbol), *bought = row.getLabel(BuyShort);
    if (!symbol) return;
    const double left = row.paddingLeft(), top = row.paddingTop();
    symbol->setPosition({left, top});
    LabelPlaces::right(*row.getLabel(NetAmount), row.width() - mAmountRight, top);
    LabelPlaces::right(*row.getLabel(NetPL), row.width() - row.paddingRight(), top);
    if (auto* count = row.getLabel(TotalTrades))
        count->setPosition({left + mTradesLeft, top + symbol->measuredTextSize().height + mDetailsGap});
    if (!bought) return;

    double y = top + symbol->measuredTextSize().height + mLineGap;
    LabelPlaces::inLine(row, {BuyShort, BuyAverageOpenLabel, BuyAverageOpen, BuyCloseLabel, BuyClose}, left, y);
    if (!bought->text().empty()) y += bought->measuredTextSize().height + mLineGap;
    LabelPlaces::inLine(row, {SellShort, SellAverageOpenLabel, SellAverageOpen, SellCloseLabel, SellClose}, left,
                        y);
}

void SummaryListItemLayout::layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) {
    if (labels.size() < 3) return;
    labels[0]->setX(mHeaderLeft);
    LabelPlaces::right(*labels[1], width - mAmountRight, labels[1]->y());
    LabelPlaces::right(*labels[2], width - mHeaderRight, labels[2]->y());
}

}  // namespace mobile

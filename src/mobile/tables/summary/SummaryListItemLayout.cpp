#include "mobile/tables/summary/SummaryListItemLayout.h"

#include "mobile/tables/LabelPlaces.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/summary/SummaryColumns.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

SummaryListItemLayout::SummaryListItemLayout(std::string_view styleName)
    : SummaryListItemLayout(LayoutStyle(styleName)) {}

SummaryListItemLayout::SummaryListItemLayout(const LayoutStyle& style)
    : ListItemLayoutBase(style, shownColumns(summaryColumns)),
      mDetailsGap(style.number("detailsGap")),
      mTradesLeft(style.number("tradesPaddingLeft")),
      mLineGap(style.number("verticalTimeGap")) {}

// All of them each time: which sides hold positions changes while the row is shown.
void SummaryListItemLayout::layoutLabels(ui::IDetailedListItemRenderer& row, bool) {
    using namespace SummaryDetails;
    auto *symbol = row.getLabel(Symbol), *bought = row.getLabel(BuyShort);
    if (!symbol) return;
    const double left = row.paddingLeft(), top = row.paddingTop();
    symbol->setPosition({left, top});
    layoutFigures(row, top);
    // With the row's own padding, which differs from that of the head by a pixel at density 160.
    LabelPlaces::right(*row.getLabel(NetPL), row.width() - row.paddingRight(), top);
    if (auto* count = row.getLabel(TotalTrades))
        count->setPosition({left + mTradesLeft, top + symbol->measuredTextSize().height + mDetailsGap});
    if (!bought) return;

    double y = top + symbol->measuredTextSize().height + mLineGap;
    LabelPlaces::inLine(row, {BuyShort, BuyAverageOpen, BuyClose}, left, y);
    if (!bought->text().empty()) y += bought->measuredTextSize().height + mLineGap;
    LabelPlaces::inLine(row, {SellShort, SellAverageOpen, SellClose}, left, y);
}

}  // namespace mobile

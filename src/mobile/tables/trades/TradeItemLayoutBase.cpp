#include "mobile/tables/trades/TradeItemLayoutBase.h"

#include <algorithm>

#include "mobile/tables/LabelPlaces.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/trades/TradeColumns.h"
#include "stage/Stage.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {

using Row = ui::IDetailedListItemRenderer;

}  // namespace

TradeItemLayoutBase::TradeItemLayoutBase(const LayoutStyle& style)
    : ListItemLayoutBase(style, shownColumns(tradeColumns)),
      mVerticalTimeGap(style.number("verticalTimeGap")),
      mTicketPaddingLeft(style.number("ticketPaddingLeft")),
      mStopLimitRight(style.number("stopLimitPaddingRight")) {}

void TradeItemLayoutBase::layoutLabels(Row& row, bool) {
    if (!row.getLabel(TradeDetails::Symbol)) return;
    layoutLines(row);
    layoutFigures(row, figuresTop(row));
    layoutStopAndLimit(row);
}

void TradeItemLayoutBase::layoutLines(Row& row) const {
    const double left = row.paddingLeft(), top = row.paddingTop();
    LabelPlaces::inLine(row, {TradeDetails::Side, TradeDetails::Symbol}, left, top);
    const double below = top + row.getLabel(TradeDetails::Symbol)->measuredTextSize().height + mVerticalTimeGap;
    LabelPlaces::inLine(row, {TradeDetails::Ticket}, left + mTicketPaddingLeft, below);
    LabelPlaces::inLine(row, {TradeDetails::Time, TradeDetails::OpenRate, TradeDetails::Close},
                        left + mTicketPaddingLeft, below);

    LabelPlaces::inLine(row, {TradeDetails::OpenInfoShort}, left, below);
    auto *opened = row.getLabel(TradeDetails::OpenInfoShort), *closed = row.getLabel(TradeDetails::CloseInfoShort),
         *arrow = row.getLabel(TradeDetails::Arrow);
    if (closed) LabelPlaces::right(*closed, row.width() - row.paddingRight(), below);
    if (opened && closed && arrow) {
        const double gap = closed->x() - opened->x() - opened->measuredTextSize().width;
        LabelPlaces::right(*arrow, closed->x() - (gap - arrow->measuredTextSize().width) / 2, below);
    }
}

// One above the other at the right of the symbol, where there is room for them.
void TradeItemLayoutBase::layoutStopAndLimit(Row& row) const {
    auto *stop = row.getLabel(TradeDetails::StopRate), *limit = row.getLabel(TradeDetails::LimitRate);
    if (!stop || !limit) return;
    const bool shown = showsStopAndLimit();
    stop->setVisible(shown);
    limit->setVisible(shown);
    if (!shown || (stop->text().empty() && limit->text().empty())) return;
    auto& symbol = *row.getLabel(TradeDetails::Symbol);
    const auto size = symbol.measuredTextSize();
    const double widest = std::max(stop->measuredTextSize().width, limit->measuredTextSize().width);
    const double right = std::max(mStopLimitRight, symbol.x() + size.width + widest);
    const double middle = symbol.y() + size.height / 2;
    constexpr double inset = ui::StyleableTextLabel::TEXT_HEIGHT_PADDING / 2;
    LabelPlaces::right(*stop, right, middle + inset - stop->measuredTextSize().height);
    LabelPlaces::right(*limit, right, middle - inset);
}

}  // namespace mobile

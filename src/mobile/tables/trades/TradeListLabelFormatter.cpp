#include "mobile/tables/trades/TradeListLabelFormatter.h"

#include "config/texts/ViewResourceId.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

using config::ViewResourceId;

TradeListLabelFormatter::TradeListLabelFormatter(ListFormats chosen)
    : DefaultListLabelFormatter(std::move(chosen)),
      mStop(text(ViewResourceId::FldStop)),
      mLimit(text(ViewResourceId::FldLimit)) {}

std::string TradeListLabelFormatter::formatOrderRate(const model::Row& row, std::string_view field,
                                                     const std::string& caption) const {
    return row.getNumber(field) == 0 ? "" : caption + formatRate(row, field);
}

std::string TradeListLabelFormatter::format(const base::ItemRef& item, const ui::ListItemDetail& detail) {
    const auto& row = rowOf(item);
    switch (detail.fieldId) {
        case TradeDetails::Side:
            return getSellBuyText(row.getBoolean("isBuy"));
        case TradeDetails::OpenRate:
            return "@" + formatRate(row, "open");
        case TradeDetails::GrossPL:
            return formatField(row, profitField(mPLMode));
        case TradeDetails::StopRate:
            return formatOrderRate(row, "stop", mStop);
        case TradeDetails::LimitRate:
            return formatOrderRate(row, "limit", mLimit);
        default:
            return DefaultListLabelFormatter::format(item, detail);
    }
}

}  // namespace mobile

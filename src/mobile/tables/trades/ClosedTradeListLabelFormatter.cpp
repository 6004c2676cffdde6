/*
 * Joins the time and rate of opening, or of closing, into one text, as a localized sentence or in
 * a short form. Both forms take the time through the same helper, and ids not handled here go to
 * the formatter for positions in general.
 */
#include "mobile/tables/trades/ClosedTradeListLabelFormatter.h"

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

std::string ClosedTradeListLabelFormatter::format(const base::ItemRef& item, const ui::ListItemDetail& detail) {
    const auto& row = rowOf(item);
    const auto timeOf = [&](std::string_view field) {
        return base::Convertor::toShortDateTimeString(shownDate(row, field));
    };
    // Takes the names of the fields, not their values. The localized text gets the time first and
    // the rate second, so translations depend on this order.
    const auto sentence = [&](std::string_view id, std::string_view time, std::string_view rate) {
        return base::localizedText(id, {timeOf(time), formatRate(row, rate)});
    };
    switch (detail.fieldId) {
        case TradeDetails::OpenInfo:
            return sentence(config::ViewResourceId::FldOpenInfo, "openTime", "open");
        case TradeDetails::CloseInfo:
            return sentence(config::ViewResourceId::FldCloseInfo, "closeTime", "close");
        case TradeDetails::OpenInfoShort:
            return timeOf("openTime") + " @" + formatRate(row, "open");
        case TradeDetails::CloseInfoShort:
            return timeOf("closeTime") + " @" + formatRate(row, "close");
        case TradeDetails::Arrow:
            return "=>";
        default:
            return TradeListLabelFormatter::format(item, detail);
    }
}

}  // namespace mobile

#include "mobile/tables/trades/TradeListLabelFormatter.h"

#include "base/Convertor.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

using config::ViewResourceId;

TradeListLabelFormatter::TradeListLabelFormatter(ListFormats chosen)
    : DefaultListLabelFormatter(std::move(chosen)),
      mPL(text(ViewResourceId::FldPL)),
      mGrossPL(text(ViewResourceId::FldGrossPL)),
      mTicket(text(ViewResourceId::FldTicket)),
      mAccount(text(ViewResourceId::FldAccount)),
      mClose(text(ViewResourceId::FldClose)),
      mRoll(text(ViewResourceId::FldRoll)),
      mStop(text(ViewResourceId::FldStop)),
      mLimit(text(ViewResourceId::FldLimit)),
      mCommission(text(ViewResourceId::LbCommission)) {}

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
            return formatField(row, mPLMode == PLMODE_GROSS ? "grossPL" : "visiblePL");
        case TradeDetails::StopRate:
            return formatOrderRate(row, "stop", mStop);
        case TradeDetails::LimitRate:
            return formatOrderRate(row, "limit", mLimit);
        case TradeDetails::PLLabel:
            return mPL;
        case TradeDetails::GrossPLLabel:
            return mGrossPL;
        case TradeDetails::TicketLabel:
            return mTicket;
        case TradeDetails::AccountLabel:
            return mAccount;
        case TradeDetails::CloseLabel:
            return mClose;
        case TradeDetails::RollLabel:
            return mRoll;
        case TradeDetails::CommLabel:
            return mCommission;
        default:
            return detail.dataField == "roll" ? base::Convertor::formatRoll(row.getNumber("roll"))
                                              : DefaultListLabelFormatter::format(item, detail);
    }
}

bool TradeListLabelFormatter::isStaticFormat(const base::ItemRef&, const ui::ListItemDetail& detail) const {
    switch (detail.fieldId) {
        case TradeDetails::Account:
        case TradeDetails::Symbol:
        case TradeDetails::OpenRate:
        case TradeDetails::Ticket:
        case TradeDetails::Time:
        case TradeDetails::Side:
        case TradeDetails::AccountLabel:
        case TradeDetails::TicketLabel:
        case TradeDetails::PLLabel:
        case TradeDetails::GrossPLLabel:
        case TradeDetails::RollLabel:
        case TradeDetails::CommLabel:
        case TradeDetails::CloseLabel:
            return true;
        default:
            return false;
    }
}

}  // namespace mobile

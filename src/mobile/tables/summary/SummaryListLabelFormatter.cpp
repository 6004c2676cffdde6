#include "mobile/tables/summary/SummaryListLabelFormatter.h"

#include <cmath>

#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/CommonDialogResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/summary/SummaryDetails.h"
#include "ui/format/AmountFormatter.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace mobile {

using config::ViewResourceId;

namespace {

std::string sideAmountCaption(const ui::AmountFormatter& amounts) {
    const bool lots = amounts.amountMode() == ui::AmountMode::Lot;
    return base::localizedText(lots ? ViewResourceId::FldAmountK : config::CommonDialogResourceId::LbCurrencyPoint,
                               {amounts.baseCurrency()});
}

}  // namespace

SummaryListLabelFormatter::SummaryListLabelFormatter(bool hedging, ListFormats chosen)
    : DefaultListLabelFormatter(std::move(chosen)),
      mHedging(hedging),
      mNetPL(text(ViewResourceId::FldSummaryNetPL)),
      mAverageOpen(text(ViewResourceId::FldAverageOpen)),
      mPL(text(ViewResourceId::FldGrossPL)),
      mClose(text(ViewResourceId::FldClose)),
      mNoBuy(text(ViewResourceId::LbNetBuyAmountZero)),
      mNoSell(text(ViewResourceId::LbNetSellAmountZero)),
      mTotalTrades(text(ViewResourceId::FldTotalPositions)) {}

void SummaryListLabelFormatter::cacheValues(const base::ItemRef& row) {
    mHasBuy = row->get("amountKBuy").toNumber() != 0;
    mHasSell = row->get("amountKSell").toNumber() != 0;
}

std::string SummaryListLabelFormatter::format(const base::ItemRef& item, const ui::ListItemDetail& detail) {
    using namespace SummaryDetails;
    const auto& row = rowOf(item);
    switch (detail.fieldId) {
        case Symbol:
            return formatField(row, detail.dataField);
        case NetAmount:
            return formatNetAmount(row, row.getNumber(detail.dataField));
        case NetPL:
            return formatField(row, config::Options::getString(config::OptionId::SummaryPLMode) == PLMODE_NET
                                        ? "netPL"
                                        : "grossPL");
        case NetPLLabel:
            return mNetPL;
        case TotalTrades:
            return mTotalTrades + std::to_string(row.getInt("tradesCount"));
        case Buy:
            return mHasBuy ? getSellBuyText(true) + " " : mHedging ? mNoBuy : " ";
        case Sell:
            return mHasSell ? getSellBuyText(false) + " " : !mHasBuy ? "" : mHedging ? mNoSell : " ";
        case BuyShort:
            return mHasBuy ? getSellBuyText(true) : "";
        case SellShort:
            return mHasSell ? getSellBuyText(false) : "";
        default:
            return formatSide(item, detail, detail.fieldId >= BuyAverageOpenLabel);
    }
}

bool SummaryListLabelFormatter::isStaticFormat(const base::ItemRef&, const ui::ListItemDetail& detail) const {
    using namespace SummaryDetails;
    switch (detail.fieldId) {
        case Symbol:
        case NetPLLabel:
        case SellAverageOpenLabel:
        case SellPLLabel:
        case SellCloseLabel:
        case BuyAverageOpenLabel:
        case BuyPLLabel:
        case BuyCloseLabel:
            return true;
        default:
            return false;
    }
}

std::string SummaryListLabelFormatter::formatSide(const base::ItemRef& item, const ui::ListItemDetail& detail,
                                                  bool buy) {
    using namespace SummaryDetails;
    if (!(buy ? mHasBuy : mHasSell)) return "";
    switch (buy ? detail.fieldId - BuyAverageOpenLabel + SellAverageOpenLabel : detail.fieldId) {
        case SellAverageOpenLabel:
            return mAverageOpen;
        case SellAmountLabel:
            return sideAmountCaption(
                *formats().amounts->forexFormatter());  // the unit can be changed while the row is shown
        case SellPLLabel:
            return mPL;
        case SellCloseLabel:
            return mClose;
        default:
            return DefaultListLabelFormatter::format(item, detail);
    }
}

std::string SummaryListLabelFormatter::formatNetAmount(const model::Row& row, double amountK) const {
    return (amountK < 0 ? "-" : "") + formatAmountK(row, std::abs(amountK));
}

}  // namespace mobile

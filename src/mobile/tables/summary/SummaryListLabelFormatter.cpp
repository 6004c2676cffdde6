/*
 * Words the texts of a summary row and picks their styles. For each row cacheValues() first notes
 * which sides hold an amount, then format() uses these two flags to word the sides and to blank
 * the details of an empty one. The styles come from a static function that reads the row itself
 * and needs no such preparation.
 */
#include "mobile/tables/summary/SummaryListLabelFormatter.h"

#include <algorithm>
#include <cmath>

#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/CommonDialogResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/summary/SummaryDetails.h"
#include "mobile/tables/trades/TradeStyles.h"
#include "ui/format/AmountFormatter.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace mobile {

using config::ViewResourceId;

namespace {

// Finds only the first entry with this id. SellAmount and BuyAmount have two, one for the phone
// and one for the tablet, but both name the same line, so testing either place is enough. An id
// that is not in the table, such as Symbol, gives false and is not blanked.
bool isInLine(int fieldId, int line) {
    const auto* detail = std::ranges::find(SummaryDetails::table, fieldId, &RowDetail::id);
    return detail != std::end(SummaryDetails::table) &&
           (detail->phone.index(true) == line || detail->tablet.index(true) == line);
}

}  // namespace

SummaryListLabelFormatter::SummaryListLabelFormatter(bool hedging, ListFormats chosen)
    : DefaultListLabelFormatter(std::move(chosen)),
      mHedging(hedging),
      mNoBuy(text(ViewResourceId::LbNetBuyAmountZero)),
      mNoSell(text(ViewResourceId::LbNetSellAmountZero)),
      mTotalTrades(text(ViewResourceId::FldTotalPositions)) {}

std::string_view SummaryListLabelFormatter::profitField() {
    return config::Options::getString(config::OptionId::SummaryPLMode) == PLMODE_NET ? "netPL" : "grossPL";
}

// This has to run before the texts of a row are formatted; otherwise the flags of the row before,
// or the initial false, decide which side is blank.
void SummaryListLabelFormatter::cacheValues(const base::ItemRef& row) {
    mHasBuy = row->get("amountKBuy").toNumber() != 0;
    mHasSell = row->get("amountKSell").toNumber() != 0;
}

std::string SummaryListLabelFormatter::format(const base::ItemRef& item, const ui::ListItemDetail& detail) {
    using namespace SummaryDetails;
    const auto& row = rowOf(item);
    switch (detail.fieldId) {
        case NetAmount:
            return formatNetAmount(row, row.getNumber(detail.dataField));
        case NetPL:
            return formatField(row, profitField());
        case TotalTrades:
            return mTotalTrades + std::to_string(row.getInt("tradesCount"));
        case Buy:
            return mHasBuy ? getSellBuyText(true) + " " : mHedging ? mNoBuy : " ";
        // With neither side held this is empty, so a hedging row says so once, through mNoBuy.
        // With 5 bought and 0 sold it is mNoSell when hedging and a single space otherwise.
        case Sell:
            return mHasSell ? getSellBuyText(false) + " " : !mHasBuy ? "" : mHedging ? mNoSell : " ";
        case BuyShort:
            return mHasBuy ? getSellBuyText(true) : "";
        case SellShort:
            return mHasSell ? getSellBuyText(false) : "";
        default:
            // With amountKBuy at 0, BuyAverageOpen lies in buyLine and comes out empty, whatever
            // avgBuy holds.
            const bool isOfEmptySide = (!mHasBuy && isInLine(detail.fieldId, buyLine)) ||
                                       (!mHasSell && isInLine(detail.fieldId, sellLine));
            return isOfEmptySide ? "" : DefaultListLabelFormatter::format(item, detail);
    }
}

// That of an amount is its unit, which can be changed while the row is shown.
std::string SummaryListLabelFormatter::formatCaption(const ui::ListItemDetail& detail,
                                                     const std::string& text) const {
    // Stays null for other captions, which then keep the default text, as does an amount counted
    // in lots.
    const auto* amounts = detail.captionId == "FldAmountK" ? formats().amounts->forexFormatter().get() : nullptr;
    if (text.empty() || !amounts || amounts->amountMode() == ui::AmountMode::Lot)
        return DefaultListLabelFormatter::formatCaption(detail, text);
    return base::localizedText(config::CommonDialogResourceId::LbCurrencyPoint, {amounts->baseCurrency()});
}

// The sign is set here and the amount passed on without it: -25 becomes "-" before the text for
// 25, and 0 gets no sign.
std::string SummaryListLabelFormatter::formatNetAmount(const model::Row& row, double amountK) const {
    return (amountK < 0 ? "-" : "") + formatAmountK(row, std::abs(amountK));
}

std::string_view SummaryListLabelFormatter::getItemStyle(const base::ItemRef& row, int fieldId,
                                                         ui::TableUpDownController* moves) {
    using namespace SummaryDetails;
    switch (fieldId) {
        case Symbol:
            return "symbolName";
        case NetAmount:
            return row->get("amountK").toNumber() >= 0 ? "labelAmountBuy" : "labelAmountSell";
        case NetPL:
            return row->get("netPL").toNumber() >= 0 ? "labelGrossPLPos" : "labelGrossPLNeg";
        case BuyShort:
        case BuyAverageOpen:
            return "detailsListValuePos";
        case SellShort:
        case SellAverageOpen:
            return "detailsListValueNeg";
        // A bought position closes by selling, so its close rate follows closeSell, the field that
        // the details table gives it too.
        case BuyClose:
            return TradeStyles::getUpDownValueStyle(row, "closeSell", moves);
        case SellClose:
            return TradeStyles::getUpDownValueStyle(row, "closeBuy", moves);
        default:
            return "symbolTime";
    }
}

}  // namespace mobile

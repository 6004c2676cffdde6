#include "mobile/tables/rows/SummaryDetailsListSettings.h"

#include <algorithm>
#include <string>
#include <vector>

#include "base/DeviceClass.h"
#include "mobile/tables/summary/SummaryDetails.h"
#include "mobile/tables/summary/SummaryListLabelFormatter.h"

namespace mobile {
namespace {

struct SummaryText {
    SummaryDetails::Id id;
    std::string_view field, style;
    std::string_view negativeStyle = {};  // for values below 0, where that matters
    bool tabletOnly = false;
};

constexpr SummaryText summaryTexts[] = {
    {SummaryDetails::Symbol, "currency", "symbolName"},
    {SummaryDetails::TotalTrades, "tradesCount", "symbolTime"},
    {SummaryDetails::NetAmount, "amountK", "labelAmountBuy", "labelAmountSell"},
    {SummaryDetails::NetPL, "netPL", "labelGrossPLPos", "labelGrossPLNeg"},
    {SummaryDetails::Buy, "_buy", "labelBuyDetails"},
    {SummaryDetails::BuyAverageOpenLabel, "avgBuy", "detailsRowName"},
    {SummaryDetails::BuyAverageOpen, "avgBuy", "labelBuyDetails"},
    {SummaryDetails::BuyCloseLabel, "closeSell", "detailsRowName", {}, true},
    {SummaryDetails::BuyClose, "closeSell", "detailsRowValue", {}, true},
    {SummaryDetails::BuyAmountLabel, "amountKBuy", "detailsRowName"},
    {SummaryDetails::BuyAmount, "amountKBuy", "detailsRowValue"},
    {SummaryDetails::BuyPLLabel, "plBuy", "detailsRowName"},
    {SummaryDetails::BuyPL, "plBuy", "detailsRowValuePos", "detailsRowValueNeg"},
    {SummaryDetails::Sell, "_sell", "labelSellDetails"},
    {SummaryDetails::SellAverageOpenLabel, "avgSell", "detailsRowName"},
    {SummaryDetails::SellAverageOpen, "avgSell", "labelSellDetails"},
    {SummaryDetails::SellCloseLabel, "closeBuy", "detailsRowName", {}, true},
    {SummaryDetails::SellClose, "closeBuy", "detailsRowValue", {}, true},
    {SummaryDetails::SellAmountLabel, "amountKSell", "detailsRowName"},
    {SummaryDetails::SellAmount, "amountKSell", "detailsRowValue"},
    {SummaryDetails::SellPLLabel, "plSell", "detailsRowName"},
    {SummaryDetails::SellPL, "plSell", "detailsRowValuePos", "detailsRowValueNeg"},
};

std::string_view summaryTextStyle(const base::ItemRef& summary, int fieldId) {
    const auto& text = *std::ranges::find(summaryTexts, static_cast<SummaryDetails::Id>(fieldId), &SummaryText::id);
    return !text.negativeStyle.empty() && summary->get(text.field).toNumber() < 0 ? text.negativeStyle : text.style;
}

}  // namespace

SummaryDetailsListSettings::SummaryDetailsListSettings(const stage::Component& view, bool hedging,
                                                       std::shared_ptr<ui::IListItemLayout> layout)
    : DefaultDetailedListSettings(view) {
    std::vector<ui::ListItemDetail> details;
    for (const auto& text : summaryTexts) {
        if (!text.tabletOnly || !base::DeviceClass::current().isPhone())
            details.push_back({text.id, std::string(text.field)});
    }
    setDetails(std::move(details));
    setItemLayout(std::move(layout));
    setLabelFormatter(std::make_shared<SummaryListLabelFormatter>(hedging));
    setItemStyleFunction(summaryTextStyle);
}

}  // namespace mobile

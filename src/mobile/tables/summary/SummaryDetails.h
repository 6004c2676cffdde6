// The texts of a row that sums up the positions of one instrument: their labels, and the details of a summary that
// is shown on its own. A new detail is an entry in the table.
#pragma once

#include "mobile/tables/RowDetail.h"

namespace mobile {

namespace SummaryDetails {

enum Id {
    Symbol = 0,
    NetAmount = 1,
    NetPL = 2,  // net or gross, as the trader chose
    SellAverageOpen = 5,
    SellAmount = 7,
    SellPL = 9,
    SellClose = 11,
    BuyAverageOpen = 13,
    BuyAmount = 15,
    BuyPL = 17,
    BuyClose = 19,
    Buy = 20,  // the words for the sides
    Sell = 21,
    TotalTrades = 22,
    BuyShort = 23,  // the same in lists
    SellShort = 24
};

// Each side has its line. Without hedging only one of them has positions, and both lines are in one place.
inline constexpr int sellLine = 1, buyLine = 0;

// The tablet has the amount behind the rates.
inline constexpr RowDetail table[] = {
    {.field = "amountKSell",
     .id = Sell,
     .colour = DetailColour::sell,
     .isLead = true,
     .phone = sellLine,
     .tablet = sellLine},
    {.field = "amountKSell", .id = SellAmount, .captionId = "FldAmountK", .phone = sellLine, .tablet = notShown},
    {.field = "avgSell",
     .id = SellAverageOpen,
     .captionId = "FldAverageOpen",
     .colour = DetailColour::sell,
     .phone = sellLine,
     .tablet = sellLine},
    {.field = "closeBuy", .id = SellClose, .captionId = "FldClose", .phone = notShown, .tablet = sellLine},
    {.field = "amountKSell", .id = SellAmount, .captionId = "FldAmountK", .phone = notShown, .tablet = sellLine},
    {.field = "plSell",
     .id = SellPL,
     .captionId = "FldGrossPL",
     .colour = DetailColour::sign,
     .phone = sellLine,
     .tablet = sellLine},

    {.field = "amountKBuy",
     .id = Buy,
     .colour = DetailColour::buy,
     .isLead = true,
     .phone = buyLine,
     .tablet = buyLine},
    {.field = "amountKBuy", .id = BuyAmount, .captionId = "FldAmountK", .phone = buyLine, .tablet = notShown},
    {.field = "avgBuy",
     .id = BuyAverageOpen,
     .captionId = "FldAverageOpen",
     .colour = DetailColour::buy,
     .phone = buyLine,
     .tablet = buyLine},
    {.field = "closeSell", .id = BuyClose, .captionId = "FldClose", .phone = notShown, .tablet = buyLine},
    {.field = "amountKBuy", .id = BuyAmount, .captionId = "FldAmountK", .phone = notShown, .tablet = buyLine},
    {.field = "plBuy",
     .id = BuyPL,
     .captionId = "FldGrossPL",
     .colour = DetailColour::sign,
     .phone = buyLine,
     .tablet = buyLine},
};
static_assert(isSound(table));

}  // namespace SummaryDetails

constexpr std::string_view summaryLayoutStyle(bool hedging) {
    return hedging ? "summaryLayout" : "summaryBasicLayout";
}

}  // namespace mobile

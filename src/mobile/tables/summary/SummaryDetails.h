// The labels of a row that sums up the positions of one instrument.
#pragma once

namespace mobile {

namespace SummaryDetails {
enum Id {
    Symbol = 0,
    NetAmount = 1,
    NetPL = 2,  // net or gross, as the trader chose
    NetPLLabel = 3,
    SellAverageOpenLabel = 4,  // eight labels of the sell side
    SellAverageOpen = 5,
    SellAmountLabel = 6,
    SellAmount = 7,
    SellPLLabel = 8,
    SellPL = 9,
    SellCloseLabel = 10,
    SellClose = 11,
    BuyAverageOpenLabel = 12,  // the labels of the buy side, in the same order
    BuyAverageOpen = 13,
    BuyAmountLabel = 14,
    BuyAmount = 15,
    BuyPLLabel = 16,
    BuyPL = 17,
    BuyCloseLabel = 18,
    BuyClose = 19,
    Buy = 20,
    Sell = 21,
    TotalTrades = 22,
    BuyShort = 23,
    SellShort = 24
};
}

}  // namespace mobile

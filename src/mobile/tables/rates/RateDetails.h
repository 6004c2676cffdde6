// The labels of an instrument's row, in lists, on pages and above dialogs.
#pragma once

namespace mobile {

namespace RateDetails {
enum Id {
    Symbol = 0,
    LastUpdate = 1,  // the words before the time
    SellSmallRate = 2,
    SellLargeRate = 3,
    SellHalfPipRate = 4,
    BuySmallRate = 5,
    BuyLargeRate = 6,
    BuyHalfPipRate = 7,
    Time = 8,
    LowLabel = 9,
    Low = 10,
    HighLabel = 11,
    High = 12,
    RollSellLabel = 13,
    RollSell = 14,
    RollBuyLabel = 15,
    RollBuy = 16,
    SpreadLabel = 17,
    Spread = 18,
    LowLabelShort = 19,
    HighLabelShort = 20,
    MMRLabel = 21,
    MMR = 22,
    PipCostLabel = 23,
    PipCost = 24
};
}

}  // namespace mobile

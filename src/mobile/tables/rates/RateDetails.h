// The texts of an instrument: their labels in lists, on pages and above dialogs, and the details of an instrument
// that is shown on its own. A new detail is an entry in the table.
#pragma once

#include "mobile/tables/RowDetail.h"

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
    Low = 10,
    High = 12,
    RollSell = 14,
    RollBuy = 16,
    Spread = 18,
    MMR = 22,
    PipCost = 24
};

inline constexpr RowDetail table[] = {
    // The phone has high and low in the price cells.
    {.field = "high",
     .id = High,
     .captionId = "LbHigh",
     .colour = DetailColour::own,
     .phone = notShown,
     .tablet = {0, 1}},
    {.field = "low",
     .id = Low,
     .captionId = "LbLow",
     .colour = DetailColour::own,
     .phone = notShown,
     .tablet = {0, 1}},
    {.field = "rollS",
     .id = RollSell,
     .captionId = "LbRollS",
     .colour = DetailColour::sign,
     .phone = 0,
     .tablet = 0},
    {.field = "rollB",
     .id = RollBuy,
     .captionId = "LbRollB",
     .colour = DetailColour::sign,
     .phone = 0,
     .tablet = 0},
    {.field = "pipCost", .id = PipCost, .captionId = "LbPipCost", .phone = 0, .tablet = notShown},
    {.field = "mmr", .id = MMR, .captionId = "LbMMR", .phone = 0, .tablet = notShown},
};
static_assert(isSound(table));

}  // namespace RateDetails

}  // namespace mobile

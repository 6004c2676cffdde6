// The texts of a position: their labels in lists, on pages and above dialogs, and the details of an open and of a
// closed position that is shown on its own. A new detail is an entry in their tables.
#pragma once

#include "mobile/tables/RowDetail.h"

namespace mobile {

namespace TradeDetails {

enum Id {
    Symbol = 0,
    Side = 1,
    Time = 2,
    OpenRate = 3,
    Amount = 4,
    PL = 5,       // in pips
    GrossPL = 6,  // in money or pips, as the trader chose
    Ticket = 7,
    Account = 9,
    Close = 11,  // the rate at which it would close now
    Roll = 13,
    StopRate = 16,
    LimitRate = 17,
    OpenInfo = 18,  // these are of closed positions: time and rate
    CloseInfo = 19,
    OpenInfoShort = 21,
    CloseInfoShort = 22,
    Arrow = 23
};

// These are of both kinds.
inline constexpr RowDetail account{
    .field = "accountName", .id = Account, .captionId = "FldAccount", .phone = 1, .tablet = 0};
inline constexpr RowDetail rollover{
    .field = "roll", .id = Roll, .captionId = "FldRoll", .colour = DetailColour::sign, .phone = 0, .tablet = 0};
inline constexpr RowDetail commission{.field = "com", .captionId = "LbCommission", .phone = 0, .tablet = 0};

inline constexpr RowDetail openTable[] = {
    account,
    {.field = "tradeId", .id = Ticket, .captionId = "FldTicket", .phone = 1, .tablet = 0},
    rollover,
    commission,
};
static_assert(isSound(openTable));

inline constexpr RowDetail closedTable[] = {
    {.field = "open", .id = OpenInfo, .phone = notShown, .tablet = 1},
    {.field = "close", .id = CloseInfo, .phone = notShown, .tablet = 1},
    // The tablet has it in the row, below the symbol.
    {.field = "tradeId", .id = Ticket, .captionId = "FldTicket", .phone = 1, .tablet = notShown},
    account,
    rollover,
    commission,
};
static_assert(isSound(closedTable));

}  // namespace TradeDetails

}  // namespace mobile

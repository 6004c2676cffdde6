// The texts of an order: their labels in lists, on pages and above dialogs, and the details of an order that is
// shown on its own. A new detail is an entry in the table.
#pragma once

#include "mobile/tables/RowDetail.h"

namespace mobile {

namespace OrderDetails {

enum Id {
    Symbol = 0,
    Side = 1,
    Time = 2,  // with the time in force
    RateSmall = 3,
    RateLarge = 4,
    RateHalfPip = 5,
    Amount = 6,
    OrderId = 7,
    Account = 9,
    Status = 10,  // with the order type
    Rate = 13,    // in one text
    GroupType = 14,
    ExpireDate = 16
};

inline constexpr RowDetail table[] = {
    {.field = "accountName", .id = Account, .captionId = "FldAccount", .phone = 0, .tablet = 0},
    {.field = "expireDate", .id = ExpireDate, .captionId = "LbExpireDateField", .phone = 0, .tablet = 0},
    {.field = "type", .captionId = "FldType", .phone = 0, .tablet = 0},
};
static_assert(isSound(table));

}  // namespace OrderDetails

}  // namespace mobile

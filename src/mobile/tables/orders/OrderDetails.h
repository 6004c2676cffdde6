// The labels of an order's row, in lists, on pages and above dialogs.
#pragma once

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
    AccountLabel = 8,
    Account = 9,
    Status = 10,  // with the order type
    TypeLabel = 11,
    Type = 12,
    Rate = 13,  // in one text
    GroupType = 14,
    ExpireDateLabel = 15,
    ExpireDate = 16
};
}

}  // namespace mobile

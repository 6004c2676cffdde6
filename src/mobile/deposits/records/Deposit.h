// The amount to pay in, and the trading account that receives it.
#pragma once

#include <string>

#include "base/Instant.h"

namespace mobile {

struct Deposit {
    double amount = 0;
    std::string currency;  // ISO code
    std::string accountId;
    std::string accountName;  // the back office knows the account by this
    base::Instant sentAt;     // a device may sleep before the answer comes
};

struct ACHDeposit : Deposit {
    std::string checkNumber;
};

}  // namespace mobile

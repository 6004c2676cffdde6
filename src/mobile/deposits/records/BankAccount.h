// The account that a bank transfer is drawn on. Its numbers are texts, because leading zeros count.
#pragma once

#include <string>
#include <string_view>

namespace mobile {

struct BankAccount {
    static constexpr std::string_view ACCOUNT_CHECKING = "Checking", ACCOUNT_SAVINGS = "Savings";

    std::string accountType{ACCOUNT_CHECKING};
    std::string routingNumber;
    std::string accountNumber;
};

}  // namespace mobile

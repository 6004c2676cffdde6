// What the back office allows this trader: currencies with their limits, cards and countries, each in its order.
#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "mobile/deposits/records/BillingAddress.h"
#include "mobile/deposits/records/DepositAccountType.h"

namespace mobile {

struct DepositCurrencyConfig {
    bool isLimited() const { return minAmount != 0 && maxAmount != 0; }  // one zero switches both limits off

    std::string currency;
    double minAmount = 0, maxAmount = 0;
};

struct DepositConfig {
    const DepositCurrencyConfig* getCurrency(std::string_view code) const {  // null if it is not listed
        const auto found = std::ranges::find(enabledCurrencies, code, &DepositCurrencyConfig::currency);
        return found == enabledCurrencies.end() ? nullptr : &*found;
    }

    std::string accountType{DepositAccountType::Individual};
    std::string baseCurrency;  // in which the account trades
    std::vector<DepositCurrencyConfig> enabledCurrencies;
    std::vector<std::string> enabledCards;  // CreditCardType
    std::vector<LocalizedCountry> enabledCountries;
};

}  // namespace mobile

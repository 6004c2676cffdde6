// A payment card. Its number and code are secrets: they must never be logged or stored.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "base/CivilTime.h"

namespace mobile {

// The names under which the back office lists the cards that it accepts.
struct CreditCardType {
    static constexpr std::string_view Visa = "Visa", MasterCard = "Mastercard", Discover = "Discover";
};

struct CreditCard {
    // An even count of at least 12 digits that pass the Luhn check. Spaces are ignored.
    static bool validateNumber(std::string_view text);

    std::string holderName;
    std::string number;  // without spaces
    std::string cvc;
    std::optional<base::CivilTime> expireDate;  // only month and year count
};

}  // namespace mobile

/*
 * Decides by account type whether a payer's details suffice for a deposit.
 */
#include "mobile/deposits/records/BillingAddress.h"

#include <algorithm>

#include "mobile/deposits/records/DepositAccountType.h"

namespace mobile {

bool BillingAddress::isComplete(std::string_view accountType) const {
    const auto required = {&email, &lastName, &address, &city, &state, &postalCode};
    // An IRA or a business passes without a first name; a Joint account with an empty one fails.
    return country && std::ranges::none_of(required, &std::string::empty) &&
           !(DepositAccountType::hasFirstName(accountType) && firstName.empty());
}

}  // namespace mobile

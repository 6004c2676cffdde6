/*
 * Checks a card number by its digits alone, read from the right.
 */
#include "mobile/deposits/records/CreditCard.h"

namespace mobile {

bool CreditCard::validateNumber(std::string_view text) {
    constexpr int shortestNumber = 12;
    int count = 0, sum = 0;
    for (auto character = text.rbegin(); character != text.rend(); ++character) {
        if (*character == ' ') continue;
        if (*character < '0' || *character > '9') return false;
        const int weighted = (*character - '0') * (count++ % 2 == 0 ? 1 : 2);
        // A doubled 8 gives 16 and adds 1 + 6 = 7; an undoubled 9 adds 0 + 9.
        sum += weighted / 10 + weighted % 10;
    }
    return count >= shortestNumber && count % 2 == 0 && sum % 10 == 0;
}

}  // namespace mobile

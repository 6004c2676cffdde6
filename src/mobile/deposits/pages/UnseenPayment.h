// The latest payment of this login, until the trader has read its outcome.
//
// It is written to the device before the payment is sent, so it survives the page, the session and the program. It
// is told only in a session of the login that paid. Card and account numbers are never part of it.
#pragma once

#include "mobile/deposits/records/Deposit.h"
#include "mobile/deposits/records/DepositOutcome.h"

namespace mobile {

struct UnseenPayment {
    static void store(const Deposit& deposit, DepositOutcome outcome);  // needs a session, as the next one does
    static void forget();                                               // the trader has read the outcome
    static bool exists();                                               // false without a session
    static void tell();  // in a message box, if there is one; closing the box forgets it
};

}  // namespace mobile

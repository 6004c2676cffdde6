// One card deposit, from the back office's first answer to the receipt. The pages of the wizard share it.
#pragma once

#include <string>

#include "mobile/deposits/records/BillingAddress.h"
#include "mobile/deposits/records/CreditCard.h"
#include "mobile/deposits/records/Deposit.h"
#include "mobile/deposits/records/DepositOutcome.h"

namespace mobile {

enum class DepositTransactionStatus {
    None,
    Authorized,  // the back office has created the deposit; nothing is charged yet
    Accepted,    // the gateway's token was sent to the back office; the card may have been charged
    Completed,
    InReview,
    Failed  // it is certain that nothing was charged
};

struct DepositTransaction {
    // The back office's answer to the creation of the deposit.
    struct Order {
        std::string nodeID, transactionID;
        std::string verifiPostURL;  // where the card is posted
        std::string orderNumber;    // shown on the receipt
        std::string kountSessionId;
    };

    DepositOutcome outcome() const {
        using enum DepositTransactionStatus;
        if (status == Accepted) return DepositOutcome::unknown;
        if (status == Failed) return DepositOutcome::cardRefused;
        if (status == Completed) return DepositOutcome::completed;
        return status == InReview ? DepositOutcome::inReview : DepositOutcome::interrupted;
    }

    Deposit deposit;
    CreditCard creditCard;  // empty again once it has been posted
    BillingAddress billingAddress;
    DepositTransactionStatus status = DepositTransactionStatus::None;
    Order order;
};

}  // namespace mobile

// One deposit by bank transfer. The pages of the wizard share it.
#pragma once

#include <string>

#include "mobile/deposits/records/BankAccount.h"
#include "mobile/deposits/records/BillingAddress.h"
#include "mobile/deposits/records/Deposit.h"

namespace mobile {

struct ACHDepositTransaction {
    // The back office's answer; all empty until a complete one has arrived.
    struct Response {
        bool isApproved() const { return resultCode.starts_with('A'); }
        bool isDeclined() const { return resultCode.starts_with('U'); }
        bool isError() const { return resultCode.starts_with('E') || resultCode.starts_with('F'); }

        std::string nodeID, resultType, resultCode, resultText, traceNumber;
    };

    ACHDeposit deposit;
    BankAccount bankAccount;
    BillingAddress billingAddress;
    Response response;
    bool isUnanswered = false;  // it was sent and may have been carried out, but no answer has been read
};

}  // namespace mobile

// One deposit by bank transfer. The pages of the wizard share it.
#pragma once

#include <string>

#include "mobile/deposits/records/BankAccount.h"
#include "mobile/deposits/records/BillingAddress.h"
#include "mobile/deposits/records/Deposit.h"
#include "mobile/deposits/records/DepositOutcome.h"

namespace mobile {

struct ACHDepositTransaction {
    // The back office's answer; all empty until a complete one has arrived.
    struct Response {
        std::string nodeID, resultType, resultCode, resultText, traceNumber;
    };

    DepositOutcome outcome() const {
        const char code = isUnanswered || response.resultCode.empty() ? ' ' : response.resultCode.front();
        if (code == 'A') return DepositOutcome::transferAccepted;
        if (code == 'U') return DepositOutcome::transferDeclined;
        return code == 'E' || code == 'F' ? DepositOutcome::transferFailed : DepositOutcome::unknown;
    }

    ACHDeposit deposit;
    BankAccount bankAccount;
    BillingAddress billingAddress;
    Response response;
    bool isUnanswered = false;  // it was sent and may have been carried out, but no answer has been read
};

}  // namespace mobile

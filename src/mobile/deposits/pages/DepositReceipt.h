// The content of the last page of either wizard.
#pragma once

#include <string_view>

#include "mobile/deposits/records/BillingAddress.h"
#include "mobile/deposits/records/Deposit.h"

namespace ui {
class IFXDialog;
}

namespace mobile {

struct DepositReceipt {
    struct Outcome {
        std::string_view statusId, descriptionId;
        bool isApproved;  // only then are amount, number and date shown
    };

    void showOn(ui::IFXDialog& page) const;  // its date is the present

    Outcome outcome;
    const Deposit& deposit;
    const BillingAddress& address;
    std::string_view accountType;
    std::string_view number;  // of the order or the transfer
};

}  // namespace mobile

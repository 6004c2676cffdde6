// The content of the last page of either wizard.
#pragma once

#include <string>
#include <string_view>

#include "base/CivilTime.h"
#include "mobile/deposits/records/BillingAddress.h"
#include "mobile/deposits/records/Deposit.h"
#include "mobile/deposits/records/DepositOutcome.h"

namespace ui {
class DateViewFormatter;
class IFXDialog;
}  // namespace ui

namespace mobile {

struct DepositReceipt {
    struct Texts {
        std::string_view statusId, descriptionId;
        bool isApproved;  // only then are amount, number and date shown
    };

    static const Texts& textsOf(DepositOutcome outcome);
    static std::string amountText(double amount, std::string_view currency);
    static std::string dateText(base::CivilTime utc, const ui::DateViewFormatter& dates);

    void showOn(ui::IFXDialog& page, const ui::DateViewFormatter& dates) const;

    DepositOutcome outcome;
    const Deposit& deposit;
    const BillingAddress& address;
    std::string_view accountType;
    std::string_view number;  // of the order or the transfer
};

}  // namespace mobile

#include "mobile/deposits/pages/DepositReceipt.h"

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "base/TimeZoneManager.h"
#include "mobile/deposits/forms/BillingAddressControl.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/pickers/DateText.h"
#include "ui/format/CurrencyAmountFormatter.h"
#include "ui/format/DateViewFormatter.h"

namespace mobile {
namespace {

// "Wed Mar 18, 2026 @ 14:32:08", on the clock that the trader has chosen.
std::string receiptDate() {
    const auto& application = TradingApplication::instance();
    const auto utc =
        base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(application.ports().loop.wallClock());
    const auto now = application.viewConfig().dateConverter->getDateView(utc);
    return base::Convertor::toDateTimeString(now, "EEE ") + ui::DateText::monthName(now.fields().month) +
           base::Convertor::toDateTimeString(now, " DD, YYYY @ JJ:NN:SS");
}

}  // namespace

void DepositReceipt::showOn(ui::IFXDialog& page) const {
    const auto label = [&](std::string_view id) {
        return std::dynamic_pointer_cast<ui::FXLabel>(page.getControl(id));
    };
    label("labelStatus")->setText(base::localizedText(outcome.statusId));
    label("labelStatus")->setStyleName(outcome.isApproved ? "statusApproved" : "statusFailed");
    label("labelStatusDescription")->setText(base::localizedText(outcome.descriptionId));
    label("labelDepositAmount")
        ->setText(deposit.currency + " " + ui::CurrencyAmountFormatter::format(deposit.amount, deposit.currency));
    label("labelDepositOrderNumber")->setText(std::string(number));
    label("labelDepositDate")->setText(receiptDate());
    label("labelDepositAccount")->setText(deposit.accountName);
    label("labelEmail")->setText(address.email);
    label("labelBillingAddress")->setText(BillingAddressControl::formatAddress(address, accountType));
    for (const auto* group : {"amountGroup", "depositGroup"}) page.showGroup(group, outcome.isApproved);
}

}  // namespace mobile

/*
 * Fills the labels of a receipt page from the outcome, the deposit and the billing address.
 * textsOf() turns the outcome into a status, a description and an approved flag; that flag then
 * also picks the status style and decides whether the amount and deposit groups are shown. At the
 * end showOn() tells the stage that the page, or the popup around it, appeared by itself, so the
 * view must already be on a stage.
 */
#include "mobile/deposits/pages/DepositReceipt.h"

#include <algorithm>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "base/TimeZoneManager.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/deposits/forms/BillingAddressControl.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/pickers/DateText.h"
#include "ui/format/CurrencyAmountFormatter.h"
#include "ui/format/DateViewFormatter.h"

namespace mobile {

const DepositReceipt::Texts& DepositReceipt::textsOf(DepositOutcome outcome) {
    using Text = config::ViewResourceId;
    // The table is static because textsOf() returns a reference into it.
    static constexpr struct {
        DepositOutcome outcome;
        Texts texts;
    } rows[] = {
        {DepositOutcome::unknown, {"LbDepositStatusUnknown", "LbDepositStatusUnknownInfo", false}},
        {DepositOutcome::interrupted,
         {Text::LbDepositFailed, config::MessagesResourceId::MsgDepositNotCompleted, false}},
        {DepositOutcome::completed, {Text::LbDepositCompleted, Text::LbDepositCompletedInfo, true}},
        {DepositOutcome::inReview, {Text::LbDepositInReview, Text::LbDepositInReviewInfo, true}},
        {DepositOutcome::cardRefused, {Text::LbDepositFailed, Text::LbDepositFailedInfo, false}},
        {DepositOutcome::transferAccepted,
         {Text::LbACHTransactionApproved, Text::LbACHTransactionApprovedDesc, true}},
        {DepositOutcome::transferDeclined, {Text::LbDepositFailed, Text::LbACHTransactionDeclinedDesc, false}},
        {DepositOutcome::transferFailed, {Text::LbDepositFailed, Text::LbACHTransactionFailed, false}},
    };
    const auto* found = std::ranges::find(rows, outcome, [](auto& row) { return row.outcome; });
    // An outcome without a row gets the first one, so the unknown status has to stay at the top.
    return found == std::end(rows) ? rows[0].texts : found->texts;
}

std::string DepositReceipt::amountText(double amount, std::string_view currency) {
    return std::string(currency) + " " + ui::CurrencyAmountFormatter::format(amount, currency);
}

// "Wed Mar 18, 2026 @ 14:32:08"
std::string DepositReceipt::dateText(base::CivilTime utc, const ui::DateViewFormatter& dates) {
    const auto shown = dates.getDateView(utc);
    // The month's name comes from DateText, between two patterns: "Wed ", then "Mar", then " 18,
    // 2026 @ 14:32:08".
    return base::Convertor::toDateTimeString(shown, "EEE ") + ui::DateText::monthName(shown.fields().month) +
           base::Convertor::toDateTimeString(shown, " DD, YYYY @ JJ:NN:SS");
}

void DepositReceipt::showOn(ui::IFXDialog& page, const ui::DateViewFormatter& dates) const {
    // The cast gives null for a control that is not an FXLabel, and the result is used untested,
    // so the page must have every label named below.
    const auto label = [&](std::string_view id) {
        return std::dynamic_pointer_cast<ui::FXLabel>(page.getControl(id));
    };
    const auto& texts = textsOf(outcome);
    label("labelStatus")->setText(base::localizedText(texts.statusId));
    // The flag is also set for a deposit in review, which therefore gets the approved style and
    // both groups.
    label("labelStatus")->setStyleName(texts.isApproved ? "statusApproved" : "statusFailed");
    label("labelStatusDescription")->setText(base::localizedText(texts.descriptionId));
    label("labelDepositAmount")->setText(amountText(deposit.amount, deposit.currency));
    label("labelDepositOrderNumber")->setText(std::string(number));
    // sentAt holds local time while dateText() expects UTC, hence the conversion first.
    label("labelDepositDate")
        ->setText(dateText(base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(deposit.sentAt), dates));
    label("labelDepositAccount")->setText(deposit.accountName);
    label("labelEmail")->setText(address.email);
    label("labelBillingAddress")->setText(BillingAddressControl::formatAddress(address, accountType));
    for (const auto* group : {"amountGroup", "depositGroup"}) page.showGroup(group, texts.isApproved);
    // Its button counts as the proof that the trader has read it. On the tablet the button is outside the page.
    const auto view = page.view();
    // popupOf() gives null for a view outside a popup, and then the view itself is reported.
    auto* popup = view->stage()->popups().popupOf(*view);
    view->stage()->taps().appearedByItself(popup ? *popup : *view->asComponent());
}

}  // namespace mobile

/*
 * Answers deposit commands sent by POST, and other requests with a description of the service. A
 * command must name the right entity and a session that leads to a user. A card deposit takes two
 * commands: the first checks the payment, remembers it and opens a form at the gateway, and the
 * second redeems the gateway's token and books the money. A bank transfer is checked and booked in
 * one. Commands that cannot be run get a fault, while a refused or declined card payment gets an
 * answer with an error in it.
 */
#include "broker/deposits/DepositOffice.h"

#include <algorithm>
#include <cmath>

#include "base/NumberText.h"
#include "broker/Users.h"

namespace broker::deposits {
namespace {

constexpr double smallestDeposit = 50, largestDeposit = 50'000;

// Of the personal data, only the e-mail address depends on the user. The limits are the ones that
// paymentOf enforces, so both must go on using the same constants.
base::HttpResponse describeTrader(const User& user) {
    return recordsAnswer({{"PERSON",
                           {{"FIRST_NAME", "Pat"},
                            {"LAST_NAME", "Example"},
                            {"EMAIL", user.login + "@example.com"},
                            {"PHONE", "2025550142"},
                            {"ADDRESS", "12 Sample Lane"},
                            {"CITY", "Exampleton"},
                            {"STATE", "ON"},
                            {"ZIP", "A1A 1A1"},
                            {"COUNTRY", "Canada"},
                            {"ACCOUNT_TYPE", "Individual"},
                            {"TRADE_CCY", "USD"}}},
                          {"CURRENCY",
                           {{"CCY", "USD"},
                            {"MIN_AMOUNT", base::toText(smallestDeposit)},
                            {"MAX_AMOUNT", base::toText(largestDeposit)}}},
                          {"CARD_TYPE", {{"TYPE", "Visa"}}},
                          {"CARD_TYPE", {{"TYPE", "Mastercard"}}},
                          {"COUNTRY", {{"ID", "CA"}, {"NAME", "Canada"}}},
                          {"COUNTRY", {{"ID", "DE"}, {"NAME", "Germany"}}},
                          {"COUNTRY", {{"ID", "UK"}, {"NAME", "United Kingdom"}}},
                          {"COUNTRY", {{"ID", "US"}, {"NAME", "United States"}}}});
}

}  // namespace

void DepositOffice::answer(const base::HttpRequest& request, Reply reply) {
    if (request.method != "POST") return reply(serviceDescription(addressOf(request) + std::string(path)));
    const auto command = Command::read(request.body);
    if (!command) return reply(faultAnswer("The command cannot be read."));
    if ((*command)["ENTITY"] != entity) return reply(faultAnswer("Entity not found!"));
    const auto* user = mUserOf((*command)["aSession"]);
    if (!user) return reply(faultAnswer("The session is unknown."));

    if (command->name == "AMBInfo") return reply(describeTrader(*user));
    if (command->name == "CreateGADeposit") return reply(createCardDeposit(*command, *user, addressOf(request)));
    if (command->name == "ProcessGADeposit") return processCardDeposit(*command, std::move(reply));
    if (command->name == "CreateACHDeposit") return transfer(*command, *user, std::move(reply));
    reply(faultAnswer("There is no such command."));
}

std::optional<DepositOffice::Payment> DepositOffice::paymentOf(const Command& command, const User& user) const {
    const auto account = std::ranges::find(mBook.accounts(), command["ACCOUNT_NO"], &Account::name);
    const double amount = base::lenientNumber(command["AMOUNT"]);
    // Both limits are themselves allowed: 50 passes and 49.99 does not. An account of another user
    // is treated like one that does not exist.
    if (account == mBook.accounts().end() || account->login != user.login || command["CCY"] != "USD" ||
        amount < smallestDeposit || amount > largestDeposit)
        return std::nullopt;
    // Amounts are booked in hundredths and must be rounded, not cut off: 64.10 times 100 comes out
    // just below 6410 in floating point and would become 6409.
    return Payment{account->id, std::llround(amount * 100)};
}

base::HttpResponse DepositOffice::createCardDeposit(const Command& command, const User& user,
                                                    const std::string& address) {
    const auto payment = paymentOf(command, user);
    if (!payment || payment->amount == refusedAmount) return returnAnswer({{"ERROR", "The deposit is refused."}});
    const auto id = mBook.nextId();
    // The payment and the form share one id, which the client sends back as NODE_ID;
    // processCardDeposit relies on finding both under it.
    mCardOrders[id] = *payment;
    mGateway.openForm(id, command["REDIRECT_URL"]);
    return returnAnswer({{"NODE_ID", id},
                         {"TRANSACTION_ID", "T" + id},
                         {"FORM_URL", address + std::string(CardGateway::path) + id},
                         {"ORDER_ID", id},
                         {"KOUNT_SESSION_ID", "K" + id}});
}

void DepositOffice::processCardDeposit(const Command& command, Reply reply) {
    const auto id = command["NODE_ID"];
    const auto outcome = mGateway.redeem(id, command["TOKEN_ID"]);
    if (!outcome) return reply(faultAnswer("The token is unknown or has been used."));
    // Taking the payment out relies on its having been stored along with the form. From here on
    // the order is used up, whatever the outcome, and the client must begin a new deposit.
    const auto payment = mCardOrders.extract(id).mapped();
    if (outcome == Outcome::inReview) return reply(returnAnswer({}));
    if (outcome != Outcome::accepted && outcome != Outcome::neverAnswered)
        return reply(returnAnswer({{"ERROR", "The card is declined."}}));
    mBook.deposit(payment.accountId, payment.amount);
    // The money is booked although the client hears nothing. If it sends the same token again, it
    // gets a fault and no second booking.
    if (outcome == Outcome::neverAnswered) return mSilence.ignore(std::move(reply));
    reply(returnAnswer({{"LOCAL_TRANSACTION_ID", "L" + id}}));
}

void DepositOffice::transfer(const Command& command, const User& user, Reply reply) {
    const auto payment = paymentOf(command, user);
    // A refused payment or a routing number that is not 9 characters long counts as invalid. A
    // booked outcome therefore implies that there is a payment to read.
    const auto outcome = payment && command["BANK_ROUTING"].size() == 9
                             ? outcomeOf(testBankAccounts, command["BANK_ACCOUNT"])
                             : Outcome::invalid;
    const bool isBooked = outcome == Outcome::accepted || outcome == Outcome::neverAnswered;
    if (isBooked) mBook.deposit(payment->accountId, payment->amount);
    if (outcome == Outcome::neverAnswered) return mSilence.ignore(std::move(reply));

    const auto id = mBook.nextId();
    // The type is the first letter of the code: a declined transfer gives U02 and U, and the other
    // outcomes that are not booked give F01 and F.
    const std::string code = isBooked ? "A01" : outcome == Outcome::declined ? "U02" : "F01";
    reply(returnAnswer({{"NODE_ID", id},
                        {"RESULT_TYPE", code.substr(0, 1)},
                        {"RESULT_CODE", code},
                        {"RESULT_TEXT", isBooked ? "Approved" : "Not approved"},
                        {"AUTH_CODE", isBooked ? id : ""}}));
}

}  // namespace broker::deposits

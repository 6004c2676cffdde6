/*
 * Sends commands over one SOAP client and turns their answers into transaction states and events.
 * Each command is built with the session's parameters first, then goes through `send`, which hands
 * a parsed answer to a reader or an error to the cleanup and `fail`. The state is set before
 * sending to what must hold if no answer comes, and is changed again before the event is
 * dispatched, so that a listener can rely on it. For a card, `createDeposit` must succeed before
 * `processDeposit`, which needs the node of the created order.
 */
#include "mobile/deposits/ws/KWDWebService.h"

#include <algorithm>
#include <utility>

#include "base/CrashReport.h"
#include "base/NumberText.h"
#include "mobile/deposits/ws/WSXMLSerializer.h"

namespace mobile {
namespace {

// Shared by card deposits and bank transfers, so a change of a name or of the order here affects
// both commands.
void addPayer(DSCommand& command, const Deposit& deposit, const BillingAddress& address) {
    command.addParam("AMOUNT", base::toText(deposit.amount));
    command.addParam("CCY", deposit.currency);
    command.addParam("ACCOUNT_NO", deposit.accountName);
    // The first name can be empty for a business or an IRA; the command then carries a dot in its
    // place.
    command.addParam("FIRST_NAME", address.firstName.empty() ? "." : address.firstName);
    command.addParam("LAST_NAME", address.lastName);
    command.addParam("EMAIL", address.email);
    command.addParam("PHONE", address.phoneNumber);
    command.addParam("ADDRESS_1", address.address);
    command.addParam("ADDRESS_2", address.address2);
    command.addParam("CITY", address.city);
    command.addParam("STATE", address.state);
    command.addParam("ZIP", address.postalCode);
    // Sends the back office's own name of the country, not the key in the bundle.
    if (address.country) command.addParam("COUNTRY", address.country->defaultName);
}

// A fault string may quote the command with its token or bank account, so it is never passed on.
base::Error classifyCallError(const base::Error& error) {
    if (error.code != SoapOperation::serverFault) return {KWDWebService::ERROR_UKNOWN, error.text};
    // Returns the matched words, not the fault around them. The code matters too: ERROR_ENTITY
    // tells `createACHDeposit` that nothing was done.
    for (const auto* words : {"Invalid Entity!", "Entity not found!"}) {
        if (error.text.find(words) != std::string::npos) return {KWDWebService::ERROR_ENTITY, words};
    }
    return {KWDWebService::ERROR_UKNOWN, "The service answered with a fault"};
}

}  // namespace

// The SOAP client is built from the members, because the parameters have been moved from by then.
// This relies on `mHttp` and `mSettings` being declared before `mSoap`.
KWDWebService::KWDWebService(PaymentHttp http, Settings settings)
    : mHttp(std::move(http)), mSettings(std::move(settings)), mSoap(mHttp, mSettings.service.endPoint) {}

// ---- commands

void KWDWebService::initialize() {
    // Set before loading and not reset by a failure, so another try needs a new service.
    if (std::exchange(mStarted, true)) return;
    mSoap.load(mSettings.service.WSDL, "getObject", 2, [this](base::Result<void> loaded) {
        if (!loaded) return fail(loaded.error().text, ERROR_UKNOWN);
        send(makeCommand("AMBInfo", DSCommand::TYPE_QUERY), [this](auto& answer) { readTrader(answer); });
    });
}

void KWDWebService::createDeposit(std::shared_ptr<DepositTransaction> transaction, const DepositConfig& config) {
    // Must come before the transaction is touched: a second request during a call would otherwise
    // reset the state that the first one is about to settle.
    if (refusesCommand()) return;
    auto command = makeCommand("CreateGADeposit", DSCommand::TYPE_FUNCTION);
    command.addParam("TYPE", "110");
    addPayer(command, transaction->deposit, transaction->billingAddress);
    command.addParam("REDIRECT_URL", mSettings.redirectUrl);
    command.addParam("REF_CODE", "CreditPay");
    command.addParam("BANK_CODE", "ABC");
    command.addParam("TRADE_CCY", config.baseCurrency);
    command.addParam("ACCOUNT_TYPE", config.accountType);

    transaction->order = {};  // a card must never be posted to the form of an earlier deposit
    transaction->status = DepositTransactionStatus::None;
    // The callbacks share ownership of the transaction, so it outlives the page that passed it. A
    // failed call may be marked Failed even without an answer, because creating a deposit charges
    // nothing.
    send(
        command, [this, transaction](auto& answer) { readCreated(answer.returned(), *transaction); },
        [transaction](int) { transaction->status = DepositTransactionStatus::Failed; });
}

void KWDWebService::processDeposit(std::shared_ptr<DepositTransaction> transaction, std::string_view tokenId) {
    if (refusesCommand()) return;
    auto command = makeCommand("ProcessGADeposit", DSCommand::TYPE_FUNCTION);
    command.addParam("NODE_ID", transaction->order.nodeID);
    command.addParam("TOKEN_ID", tokenId);
    command.addParam("LOCALE", mSettings.locale);

    // Set before sending, so that a call cancelled while it waits also leaves the outcome unknown.
    transaction->status = DepositTransactionStatus::Accepted;  // and stays so if the call fails
    // No cleanup is passed here, unlike in `createDeposit`: an error does not prove that the card
    // was not charged.
    send(command, [this, transaction](auto& answer) { readProcessed(answer.returned(), *transaction); });
}

void KWDWebService::createACHDeposit(std::shared_ptr<ACHDepositTransaction> transaction) {
    if (refusesCommand()) return;
    auto command = makeCommand("CreateACHDeposit", DSCommand::TYPE_FUNCTION);
    addPayer(command, transaction->deposit, transaction->billingAddress);
    command.addParam("BANK_ACCOUNT_TYPE", transaction->bankAccount.accountType);
    command.addParam("BANK_ROUTING", transaction->bankAccount.routingNumber);
    command.addParam("BANK_ACCOUNT", transaction->bankAccount.accountNumber);
    command.addParam("CHECK_NO", transaction->deposit.checkNumber);

    transaction->response = {};
    // Until an answer is read the transfer may have been carried out. Of the errors, ERROR_ENTITY
    // alone clears this; a lost connection or an unreadable answer leaves it set.
    transaction->isUnanswered = true;
    send(
        command, [this, transaction](auto& answer) { readTransfer(answer.returned(), *transaction); },
        [transaction](int errorCode) { transaction->isUnanswered = errorCode != ERROR_ENTITY; });
}

// ---- calls

DSCommand KWDWebService::makeCommand(std::string_view name, std::string_view type) const {
    return {std::string(name),
            std::string(type),
            {{"aSession", mSettings.sessionId},
             {"DB", mSettings.service.database},
             {"LOCAL_DB", mSettings.connection},
             {"ENTITY", mSettings.entity},
             {"aRequestId", "0"}}};
}

bool KWDWebService::refusesCommand() const {
    // The caller returns without an event, so whoever gave the command learns of the refusal only
    // from this log.
    if (mSoap.isBusy()) base::CrashReport::log("Failed to send a KWD WS command: an another command is inprocess");
    return mSoap.isBusy();
}

void KWDWebService::send(const DSCommand& command, Reader read, Cleanup failed) {
    const auto document = WSXMLSerializer::serializeCommand(command, mSettings.dataNamespace);
    mSoap.call({document, ""}, [this, read, failed](base::Result<std::string> result) {
        // An answer that arrives but is not well-formed ends like a failed call, with
        // ERROR_UKNOWN.
        if (const auto answer = result ? KWDAnswer::parse(*result) : std::nullopt) return read(*answer);
        const auto error =
            result ? base::Error{ERROR_UKNOWN, "The answer is not XML"} : classifyCallError(result.error());
        // A listener of FAILED may read the outcome at once. After a failed creation it must find
        // cardRefused, not the interrupted that the status None would give.
        if (failed) failed(error.code);
        fail(error.text, error.code);
    });
}

void KWDWebService::fail(std::string message, int errorCode) {
    KWDWebServiceEvent event(KWDWebServiceEvent::FAILED);
    event.message = std::move(message);
    event.errorCode = errorCode;
    dispatch(event);
}

// ---- answers

void KWDWebService::readTrader(const KWDAnswer& answer) {
    KWDWebServiceEvent event(KWDWebServiceEvent::INITIALIZED);
    event.transaction = std::make_shared<DepositTransaction>();
    event.transaction->billingAddress = answer.billingAddress();
    event.config = std::make_shared<DepositConfig>(answer.config(mSettings.countries));
    // Set before the event, so that a listener that asks `isInitialized` gets true.
    mInitialized = true;
    dispatch(event);
}

void KWDWebService::readCreated(KWDAnswer::Values values, DepositTransaction& transaction) {
    // Assumed until every check has passed: both early returns leave the status Failed and the
    // order empty, so there is no form to post a card to.
    transaction.status = DepositTransactionStatus::Failed;
    if (values.contains("ERROR") || values["FORM_URL"].empty()) return fail("It was refused", ERROR_REFUSED);
    if (!mHttp.allows(values["FORM_URL"])) return fail("The gateway's address is not secure", ERROR_UKNOWN);
    transaction.status = DepositTransactionStatus::Authorized;
    // Filled by position, so this must follow the order of the fields in Order. The values are a
    // copy because [] adds an empty text for a missing name.
    transaction.order = {values["NODE_ID"], values["TRANSACTION_ID"], values["FORM_URL"], values["ORDER_ID"],
                         values["KOUNT_SESSION_ID"]};
    dispatch(KWDWebServiceEvent(KWDWebServiceEvent::DEPOSIT_CREATED));
}

void KWDWebService::readProcessed(const KWDAnswer::Values& values, DepositTransaction& transaction) {
    using enum DepositTransactionStatus;
    const bool isRejected = values.contains("ERROR");
    // ERROR decides first, even beside a LOCAL_TRANSACTION_ID. Without either the deposit is
    // InReview, which raises the same event as Completed, so a listener must look at the status.
    transaction.status = isRejected ? Failed : values.contains("LOCAL_TRANSACTION_ID") ? Completed : InReview;
    dispatch(KWDWebServiceEvent(isRejected ? KWDWebServiceEvent::REJECTED : KWDWebServiceEvent::DEPOSIT_PROCESSED));
}

void KWDWebService::readTransfer(KWDAnswer::Values values, ACHDepositTransaction& transaction) {
    const auto names = {"NODE_ID", "RESULT_TYPE", "RESULT_CODE", "RESULT_TEXT", "AUTH_CODE"};
    // All five or nothing: an "A" in RESULT_CODE without an AUTH_CODE leaves the response empty,
    // and the outcome is unknown rather than accepted.
    if (std::ranges::all_of(names, [&](auto name) { return values.contains(name); })) {
        transaction.response = {values["NODE_ID"], values["RESULT_TYPE"], values["RESULT_CODE"],
                                values["RESULT_TEXT"], values["AUTH_CODE"]};
    }
    // An answer has been read, even if it was incomplete. The event also follows a declined
    // transfer; `outcome` tells them apart.
    transaction.isUnanswered = false;
    dispatch(KWDWebServiceEvent(KWDWebServiceEvent::ACH_DEPOSIT_CREATED));
}

}  // namespace mobile

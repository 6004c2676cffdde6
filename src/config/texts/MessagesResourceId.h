// The texts of message boxes, questions and trade notifications.
#pragma once

#include <string_view>

namespace config {

// Fixes the ids of message boxes, questions and trade notifications at compile time, so that a
// misspelled constant stops the build, while a misspelled literal would surface only at lookup.
// Each value here equals the name of its constant, and no value occurs twice. The struct has no
// state and no methods: it supplies the key, and the calling code finds the text and fills the
// places {0}, {1} and so on. The compiler checks neither that a text exists nor that the arguments
// fit its places, so a changed text and its callers have to be changed together.
struct MessagesResourceId {
    // Login and connection
    static constexpr std::string_view MsgLoadingHosts = "MsgLoadingHosts";
    // {0} the connection, {1} the address of the hosts list
    static constexpr std::string_view MsgConnectionNotFound = "MsgConnectionNotFound";
    // {0} the connection
    static constexpr std::string_view MsgNoUsableHost = "MsgNoUsableHost";
    // {0} the address; not given by every caller
    static constexpr std::string_view MsgNetworkProblem = "MsgNetworkProblem";
    // The number of the attempt is part of the id and not an argument. The caller counts the
    // failures itself and picks the constant: after the second wrong PIN, for example,
    // MsgPINSecondAttemptFailed. A fourth step would need a new id and a new text.
    static constexpr std::string_view MsgPINFirstAttemptFailed = "MsgPINFirstAttemptFailed";
    static constexpr std::string_view MsgPINSecondAttemptFailed = "MsgPINSecondAttemptFailed";
    static constexpr std::string_view MsgPINThirdAttemptFailed = "MsgPINThirdAttemptFailed";
    static constexpr std::string_view MsgLoginIncomplete = "MsgLoginIncomplete";
    static constexpr std::string_view MsgCustomerMode = "MsgCustomerMode";
    static constexpr std::string_view MsgRefreshIntervalRVWarning = "MsgRefreshIntervalRVWarning";
    static constexpr std::string_view MsgConfirmClearUserName = "MsgConfirmClearUserName";

    // The application
    static constexpr std::string_view MsgConfirmLogout = "MsgConfirmLogout";
    // Logout, quitting and MsgConfirmSkyvaneExit have separate ids, so rewording one question
    // leaves the other two as they are.
    static constexpr std::string_view MsgConfirmQuit = "MsgConfirmQuit";
    static constexpr std::string_view MsgConfirmSkyvaneExit = "MsgConfirmSkyvaneExit";
    static constexpr std::string_view MsgUpdateVesk = "MsgUpdateVesk";  // {0} the newest version
    static constexpr std::string_view MsgLeavingVesk = "MsgLeavingVesk";
    static constexpr std::string_view MsgConfirmOptOut = "MsgConfirmOptOut";                // {0} the service
    // The text contains markup, so it belongs in a view that renders HTML; a plain label would
    // show the tags as characters. The letters ELUA are part of the id and must stay the same here
    // and in the bundle.
    static constexpr std::string_view MsgELUADisclaimerAppend = "MsgELUADisclaimerAppend";  // HTML
    static constexpr std::string_view MsgRestoreDefaults = "MsgRestoreDefaults";
    static constexpr std::string_view MsgConfirmPushNotification = "MsgConfirmPushNotification";
    static constexpr std::string_view MsgSubscriptionFailed = "MsgSubscriptionFailed";
    static constexpr std::string_view MsgConfirmElementProperties = "MsgConfirmElementProperties";
    static constexpr std::string_view MsgLoginToTrade = "MsgLoginToTrade";

    // Calendar reminders
    static constexpr std::string_view MsgReminderEventPassed = "MsgReminderEventPassed";
    static constexpr std::string_view MsgReminderPastNow = "MsgReminderPastNow";

    // Deposits
    // {0} the smallest amount, {1} the largest
    static constexpr std::string_view MsgDepositOutsideMinMax = "MsgDepositOutsideMinMax";
    static constexpr std::string_view MsgDepositInvalidCardNumber = "MsgDepositInvalidCardNumber";
    static constexpr std::string_view MsgDepositFailedInitializeWS = "MsgDepositFailedInitializeWS";
    static constexpr std::string_view MsgDepositInvalidEntity = "MsgDepositInvalidEntity";
    static constexpr std::string_view MsgDepositNotCompleted = "MsgDepositNotCompleted";
    static constexpr std::string_view MsgDepositConnectionLost = "MsgDepositConnectionLost";
    static constexpr std::string_view MsgDepositStatusUnknown = "MsgDepositStatusUnknown";
    static constexpr std::string_view MsgDepositVerifiExpired = "MsgDepositVerifiExpired";
    static constexpr std::string_view MsgDepositNotReal = "MsgDepositNotReal";
    // Not a variant to swap freely with MsgUpdateVesk: that text expects the newest version in
    // {0}, while no place is noted for this one.
    static constexpr std::string_view MsgUpdateVeskDeposits = "MsgUpdateVeskDeposits";

    // Notifications
    // {0} ticket, {1} rate behind an "@", {2} symbol, {3} side, {4} amount, {5} account
    static constexpr std::string_view TradeNotificationText = "TradeNotificationText";
    // Because the six places match those of TradeNotificationText, one argument list serves both,
    // and only the id depends on whether the position was opened or closed.
    static constexpr std::string_view CloseTradeNotificationText = "CloseTradeNotificationText";  // as above
    // {0} status, {1} id, {2} rate, {3} symbol, {4} side, {5} amount, {6} account
    static constexpr std::string_view EntryOrderNotificationText = "EntryOrderNotificationText";
    // The id is {0} here but {1} in EntryOrderNotificationText, where the status comes first.
    // Passing that text's argument list would print the status where the id belongs.
    static constexpr std::string_view DeleteOrderNotificationText = "DeleteOrderNotificationText";  // {0} id
};

}  // namespace config

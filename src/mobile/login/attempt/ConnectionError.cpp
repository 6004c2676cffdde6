/*
 * Turns the error code and server text of a failed login into the message for the user.
 * ofConnection covers failures of the connection and ofAuthentication those of the login itself;
 * both use loginFailed for rejected credentials. Codes that ofConnection has no text for go on to
 * getMessage, which knows the planned closures.
 */
#include "mobile/login/attempt/ConnectionError.h"

#include "base/LocalizedText.h"
#include "base/StringUtils.h"
#include "config/texts/CommonMessageResourceId.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "net/login/TradingConnectorEvent.h"
#include "net/session/TradingSessionDesc.h"
#include "net/session/TradingSessionEvent.h"

namespace mobile {

using config::CommonMessageResourceId;
using config::MessagesResourceId;

namespace {

// The text id in loginFailed, used when the server gives no reason, carries the same number.
constexpr int wrongCredentials = 20101;
constexpr int noAnswer = 20104;

// A server's text can be blank or begin with a blank.
std::string loginFailed(std::string_view serverText) {
    // A text of blanks counts as no reason and gets the standard one, while " Locked" is shown as
    // "Locked".
    const auto reason = base::StringUtils::trim(serverText);
    return base::localizedText(config::ViewResourceId::MsgLoginFailed,
                               {reason.empty() ? base::localizedText("IDERRORA_20101") : std::string(reason)});
}

}  // namespace

std::string ConnectionError::getMessage(int code, const std::string& serverText, const std::string& fallback) {
    switch (code) {
        case net::TradingSessionDesc::ERROR_WEEKEND:
            return base::localizedText(CommonMessageResourceId::MsgHostErrWeekend);
        case net::TradingSessionDesc::ERROR_MAINTENANCE:
            return base::localizedText(CommonMessageResourceId::MsgHostErrMaintenance);
        case net::TradingSessionDesc::ERROR_XMAS:
            return base::localizedText(CommonMessageResourceId::MsgHostErrXMas);
        case net::TradingSessionDesc::ERROR_NEW_YEAR:
            return base::localizedText(CommonMessageResourceId::MsgHostErrNewYear);
        default:
            // Only an empty text leads to the fallback here; a text of blanks would be returned as
            // it is, so callers must sort that out first.
            return serverText.empty() ? fallback : serverText;
    }
}

// The label and the address only fill in the texts; the choice of text depends on the error code
// and, for some codes, on whether the server sent a text.
std::string ConnectionError::ofConnection(const net::TradingConnectorEvent& failure,
                                          const std::string& connectionLabel, const std::string& hostsUrl) {
    switch (failure.errorCode) {
        case net::TradingConnectorEvent::ERROR_CONNECTION_NOT_FOUND:
            return base::localizedText(MessagesResourceId::MsgConnectionNotFound, {connectionLabel, hostsUrl});
        case net::TradingConnectorEvent::ERROR_NO_USABLE_HOST:
            return base::localizedText(MessagesResourceId::MsgNoUsableHost, {connectionLabel});
        case wrongCredentials:
            return loginFailed(failure.info);
        case net::TradingConnectorEvent::ERROR_WRONG_USER_TYPE:
            return "Wrong user type";
        case net::TradingConnectorEvent::ERROR_SESSION_ENDED:
            return base::localizedText("MsgSessionEndedByServer");
        case net::TradingSessionEvent::CODE_SERVER_SHUTDOWN:
            return base::localizedText("MsgSessionEndedByShutdown");
        case net::TradingConnectorEvent::ERROR_DISTRUSTED:
            return base::localizedText("MsgFalseCertificate");
        case net::TradingConnectorEvent::ERROR_NETWORK:
            return base::localizedText(MessagesResourceId::MsgNetworkProblem, {hostsUrl});
        default:
            // A blank server text is passed on as an empty one, because getMessage tests only for
            // emptiness and would otherwise show a blank message. With "  " as info, an unlisted
            // code thus gives the network message with the address, and a weekend closure still
            // gives its own text.
            return getMessage(failure.errorCode, base::StringUtils::trim(failure.info).empty() ? "" : failure.info,
                              base::localizedText(MessagesResourceId::MsgNetworkProblem, {hostsUrl}));
    }
}

// Works by exclusion: any code other than these three counts as a refusal, including codes that
// are new to this client.
bool ConnectionError::isRefusal(const net::TradingConnectorEvent& failure) {
    return failure.errorCode != net::TradingSessionEvent::CODE_NETWORK_PROBLEM && failure.errorCode != noAnswer &&
           failure.errorCode != net::TradingConnectorEvent::ERROR_DISTRUSTED;
}

std::string ConnectionError::ofAuthentication(const net::TradingConnectorEvent& failure) {
    // Must come before the test of isRefusal, which is false for this code as well and would turn
    // a certificate problem into a network message.
    if (failure.errorCode == net::TradingConnectorEvent::ERROR_DISTRUSTED)
        return base::localizedText("MsgFalseCertificate");
    if (!isRefusal(failure)) return base::localizedText(MessagesResourceId::MsgNetworkProblem);
    return loginFailed(failure.info);
}

}  // namespace mobile

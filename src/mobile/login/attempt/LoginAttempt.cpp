/*
 * Runs one login from the first network probe to a single final report. The test addresses are
 * tried in turn, then a connector is created, and its events lead through the choice of a session,
 * the PIN and the result. mObserver also marks the attempt as running: success and failure both
 * take it away before they report, so the observer hears of at most one end. The attempt must be
 * owned by a shared_ptr, because its handlers call shared_from_this.
 */
#include "mobile/login/attempt/LoginAttempt.h"

#include <algorithm>

#include "base/CrashReport.h"
#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "base/ports/HttpClient.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/login/attempt/AlternateUrlList.h"
#include "mobile/login/attempt/ChooseSessionDialogController.h"
#include "mobile/login/attempt/ConnectionError.h"
#include "mobile/login/attempt/EnterPINDialogController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "net/login/TradingConnector.h"
#include "net/session/Code.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/IFXDialog.h"

namespace mobile {

using base::CrashReport;
using config::MessagesResourceId;

namespace {

constexpr const char *applicationCode = "MobileVeskG", *applicationVersion = "1.0.0";
// Applies to each address, so two silent ones can take 30 seconds.
constexpr std::chrono::seconds testTimeout{15};

}  // namespace

LoginAttempt::LoginAttempt(Order order, ILoginObserver& observer)
    : mOrder(std::move(order)),
      mObserver(&observer),
      mCredentials(std::make_shared<net::AuthenticationParams>(mOrder.login, mOrder.password)) {}

// The order matters: closePopup drops its subscription before it cancels, as the handler's
// shared_from_this would throw during destruction. The events go next, so that the logout can't
// call back into this object. After a success mConnector is empty, and the session handed over
// stays logged in.
LoginAttempt::~LoginAttempt() {
    closePopup();
    mEvents.clear();
    if (mConnector && mConnector->session()) mConnector->session()->logout();
}

void LoginAttempt::start() { test(0); }

// Tries the addresses from the given index on until one answers. With two addresses, test(0)
// without an answer leads to test(1), and only if that fails too does the login fail. The error of
// the last address decides the text, while the no-answer text names the first. There must be at
// least one address, since at() throws otherwise.
void LoginAttempt::test(std::size_t address) {
    mTest = ports().http.send({.method = "HEAD", .url = mOrder.testUrls.at(address), .timeout = testTimeout},
                              [this, address](auto answer) {
                                  // Any answer will do, a refusal too.
                                  if (answer)
                                      connect();
                                  else if (address + 1 < mOrder.testUrls.size())
                                      test(address + 1);
                                  else if (answer.error().code == base::httpError::security)
                                      fail({base::localizedText("MsgFalseCertificate")});
                                  else
                                      fail({base::localizedText(mOrder.noAnswerTextId, {mOrder.testUrls.front()})});
                              });
}

void LoginAttempt::connect() {
    CrashReport::log("Login...");
    mConnector = std::make_unique<net::TradingConnector>(net::Network{ports().loop, ports().http, ports().sockets},
                                                         applicationCode, applicationVersion);
    const auto listen = [this](auto type, auto react) {
        mEvents += mConnector->subscribe(type, [this, react](net::TradingConnectorEvent& event) {
            // A handler may end the attempt, and the observer may then release its last reference;
            // this one keeps the object alive until the handler returns.
            const auto keepAlive = shared_from_this();
            react(event);
        });
    };
    // All handlers are in place before connect is called, so no event can be missed.
    listen(net::connector::hostsLoaded, [this](auto&) { onSessionCreated(); });
    listen(net::connector::hostsAlternate, [this](auto&) { mFallbackToAlternate = true; });
    listen(net::connector::selectSession, [this](auto&) { onSessionSelect(); });
    listen(net::connector::authenticationFailed, [this](auto& event) { onAuthFailed(event); });
    listen(net::connector::connectionFailed, [this](auto& event) { onConnectionFailed(event); });
    listen(net::connector::connectionSucceeded, [this](auto&) { onConnectionSucceeded(); });

    mUsingAlternate =
        !mOrder.alternateUrl.empty() && shouldUseAlternateUrl(mCredentials->login(), mOrder.connectionName);
    auto first = mOrder.hostsUrl, second = mOrder.alternateUrl;
    // The address that worked last time goes first, and the usual one becomes the second choice.
    if (mUsingAlternate) std::swap(first, second);
    mConnector->connect(first, mOrder.connectionName, mCredentials, second);
    Analytics::instance().logEvent(TrackedEvent::Login, {{TrackedParameter::Connection, mOrder.connectionName}});
}

void LoginAttempt::onSessionCreated() {
    CrashReport::log("Session is created");
    const auto& session = mConnector->session();
    session->setUseFastLogin(true);
    mEvents += session->subscribe(net::loginProgress, [this](net::TradingSessionEvent& event) {
        CrashReport::log("Login progress: " + event.text);
        // Progress can still arrive after a failure has been reported, when the observer is gone.
        if (mObserver) mObserver->onLoginProgress(event.text);
    });
    mEvents += session->subscribe(net::loginSteps, [this](net::LoginStepsEvent& event) {
        if (mObserver) mObserver->onLoginProgressChange(event.done, event.total);
    });
}

// ---- session and PIN

void LoginAttempt::onSessionSelect() {
    CrashReport::log("Select session");
    const auto offered = mConnector->sessionList();
    // The trader is asked only if there is a real choice: a single session is taken at once, and
    // so is the one whose name equals the database of the order.
    if (offered.size() == 1) return selectSession(offered.front());
    const auto wanted = std::ranges::find(offered, mOrder.database, &net::TradingSessionDesc::name);
    if (!mOrder.database.empty() && wanted != offered.end()) return selectSession(*wanted);

    const auto choice = viewFactory().selectSession();
    choice->sessions = offered;
    // The callback can hold a plain pointer because showPopup keeps the controller alive until the
    // callback has returned.
    showPopup(choice, [this, choice = choice.get()] {
        if (choice->selectedSession)
            selectSession(*choice->selectedSession);
        else
            fail({});
    });
}

void LoginAttempt::selectSession(const net::TradingSessionDesc& session) {
    // Kept for the PIN dialog, which closes later and may be shown again after a wrong PIN.
    mSelectedSession = session;
    if (session.getParameter("PinCode", "N") == "Y")
        showEnterPINDialog();
    else
        mConnector->selectSession(session);
}

void LoginAttempt::showEnterPINDialog() {
    const auto popup = viewFactory().enterPIN();
    showPopup(popup, [this, popup = popup.get()] { onEnterPINClosed(popup->PIN); });
}

void LoginAttempt::onEnterPINClosed(const std::optional<std::string>& pin) {
    CrashReport::log("PIN entered");
    if (pin) return mConnector->selectSession(*mSelectedSession, *pin);
    mOrder.database.clear();  // else it would be chosen again, and the PIN asked for without end
    // With a single session, onSessionSelect would take it again and ask for the PIN again, so
    // cancelling ends the login instead.
    if (mConnector->sessionList().size() > 1)
        onSessionSelect();
    else
        fail({});
}

void LoginAttempt::closePopup() {
    // Ended before the cancel, so that closing the popup from here doesn't run its callback as if
    // the trader had closed it.
    mPopupClosed.end();
    if (const auto popup = std::exchange(mPopup, nullptr)) popup->cancel();
}

// Shows one popup at a time; an earlier one is cancelled without its callback. The callback runs
// once, when the dialog is finalized.
void LoginAttempt::showPopup(std::shared_ptr<ui::DialogControllerBase> popup, std::function<void()> closed) {
    closePopup();
    mPopup = std::move(popup);
    mPopupClosed =
        mPopup->dialog()->subscribe(ui::FXDialogEvent::FINALIZE, [this, closed = std::move(closed)](auto&) {
            const auto keepAlive = shared_from_this();
            // Ending the subscription below may destroy this handler along with its captures, so
            // the callback is copied first. The controller is moved out of mPopup but kept alive,
            // because the callback reads its result and may itself show the next popup, which must
            // not cancel the one that is just closing.
            const auto call = closed;
            const auto kept = std::exchange(mPopup, nullptr);
            mPopupClosed.end();
            call();
        });
    viewFactory().showDialog(mPopup);
}

// ---- the end

void LoginAttempt::onAuthFailed(const net::TradingConnectorEvent& event) {
    // The three PIN failures show an alert first. After the first and second the PIN is asked for
    // again, after the third the login ends. Any other code ends it at once with a message and the
    // note whether the server refused.
    CrashReport::log("Authentication failed");
    struct PINFailure {
        int code;
        std::string_view message;
    };
    static constexpr PINFailure failures[] = {
        {net::Code::LOGIN_PIN_FAILED_FIRST, MessagesResourceId::MsgPINFirstAttemptFailed},
        {net::Code::LOGIN_PIN_FAILED_SECOND, MessagesResourceId::MsgPINSecondAttemptFailed},
        {net::Code::LOGIN_PIN_FAILED_THIRD, MessagesResourceId::MsgPINThirdAttemptFailed}};
    const auto failure = std::ranges::find(failures, event.errorCode, &PINFailure::code);
    if (failure == std::end(failures))
        return fail({ConnectionError::ofAuthentication(event), ConnectionError::isRefusal(event)});
    const bool last = event.errorCode == net::Code::LOGIN_PIN_FAILED_THIRD;
    MobileAlertFactory().error(base::localizedText(failure->message), base::guarded(this, [this, last](auto) {
                                   // The login may have ended while the alert was open.
                                   if (!mObserver) return;
                                   CrashReport::log(last ? "PIN failed, cancel login" : "Show PIN dialog again");
                                   if (last)
                                       fail({});
                                   else
                                       showEnterPINDialog();
                               }));
}

void LoginAttempt::onConnectionFailed(const net::TradingConnectorEvent& event) {
    CrashReport::log("Connection failed");
    fail({ConnectionError::ofConnection(event, mOrder.connectionLabel, mConnector->hostsUrl())});
}

void LoginAttempt::fail(const ILoginObserver::Failure& failure) {
    // The observer is taken away before the call, so a second failure, even one raised during the
    // call, reports nothing. An empty failure stands for a cancelled dialog or an alert already
    // shown.
    if (auto* observer = std::exchange(mObserver, nullptr)) observer->onLoginFailed(failure);
}

void LoginAttempt::onConnectionSucceeded() {
    // After a fallback the address tried second is the one that worked. If the usual one was
    // first, the pair is remembered; if the alternate was first, it is forgotten. Without a
    // fallback the list is right as it stands.
    if (mFallbackToAlternate) useAlternateUrl(mCredentials->login(), mOrder.connectionName, !mUsingAlternate);
    // Taken out of the member so that the destructor finds no session to log out.
    const auto connector = std::move(mConnector);
    mEvents.clear();
    // alternateHosts is true if exactly one of the two flags is set: alternate first and no
    // fallback, or usual first and a fallback. With both set, the login began with the alternate
    // address and ended on the usual one.
    const LoggedInSession login{
        .session = connector->session(),
        .platform = connector->platform(),
        .connectionName = connector->connectionName(),
        .connectionParams = std::make_shared<const net::ConnectionParams>(*connector->connectionParams()),
        .authenticationParams = connector->authenticationParams(),
        .alternateHosts = mUsingAlternate != mFallbackToAlternate};
    if (auto* observer = std::exchange(mObserver, nullptr)) observer->onLoginSucceeded(login);
}

}  // namespace mobile

/*
 * Takes a launch URL through parsing and a busy check to apply(), which runs the action or holds
 * it. There are three slots for held actions: until startup(), until an open requote is finalized,
 * and until completeLogout(). Without a session a login or symbol request goes to
 * executeLoginAction(); with one, confirmLoginAction() first compares the user and connection and
 * may ask. While a slot is full, a question is open or a launched login is running, isBusy() turns
 * new URLs away.
 */
#include "mobile/login/InvokeProcessor.h"

#include <algorithm>
#include <utility>

#include "base/CrashReport.h"
#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/login/connections/LoginConnections.h"
#include "mobile/login/page/LoginDialogController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/trading/dealer/DealerInterventionProcessor.h"
#include "net/session/AuthenticationParams.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/dialogs/AcceptOrderDialogControllerBase.h"

namespace mobile {

namespace {

// Also null without a current processor, so that apply() treats that like having no offer open.
std::shared_ptr<ui::AcceptOrderDialogControllerBase> openOffer() {
    const auto* dealer = DealerInterventionProcessor::current();
    return dealer ? dealer->openOffer() : nullptr;
}

}  // namespace

void InvokeProcessor::invoke(std::string_view url) {
    auto action = InvokeAction::parse(url);
    if (!action || isBusy()) return;
    constexpr std::string_view known[] = {InvokeAction::OPEN, InvokeAction::LOGIN, InvokeAction::SELECT_SYMBOL,
                                          InvokeAction::NOTIFY};
    // A malformed URL can have its password in the action's name.
    base::CrashReport::log("Invoke action " +
                           (std::ranges::count(known, action->action) > 0 ? action->action : "(unknown)"));
    if (action->param("platform") == InvokeAction::SKY_VANE) mApplication.setOpenedFromSkyvane(true);
    apply(std::move(*action));
}

bool InvokeProcessor::isBusy() const {
    // lock() gives null once the login dialog is gone, so a closed login blocks no further URLs.
    const auto login = mLaunchedLogin.lock();
    return mAtStartup || mAfterLogout || mAfterOffer || !mAwaitingAnswer.expired() ||
           (login && login->isLoggingIn());
}

void InvokeProcessor::apply(InvokeAction action) {
    const bool notifies = action.action == InvokeAction::NOTIFY;
    // OPEN ends here like an unknown name; invoke() has by then noted the platform.
    if (!notifies && action.action != InvokeAction::LOGIN && action.action != InvokeAction::SELECT_SYMBOL) return;
    // The order counts. NOTIFY waits for initialize() but not for the agreement, and it is
    // dispatched ahead of the requote test, so it goes through while an offer is open.
    if (!mStarted || (!notifies && !mApplication.isEULAAccepted()))
        mAtStartup = std::move(action);
    else if (notifies)
        mApplication.dispatch(InvokeActionEvent(InvokeActionEvent::NOTIFY, action));
    else if (const auto offer = openOffer())
        applyAfter(*offer, std::move(action));
    else if (mApplication.session())
        confirmLoginAction(std::move(action));
    else
        executeLoginAction(std::move(action));
}

// Everything else would close the requote, and the dealer would count that as a refusal.
void InvokeProcessor::applyAfter(ui::DialogControllerBase& offer, InvokeAction action) {
    mAfterOffer = std::move(action);
    mOfferClosed = offer.dialog()->subscribe(ui::FXDialogEvent::FINALIZE, [this](base::Event&) {
        // The delay of 0 ms lets the loop call apply() after the FINALIZE event instead of in the
        // middle of it. The slot is emptied first, because apply() may fill it again if another
        // offer is open by then.
        mOfferClosed = mApplication.ports().loop.after(std::chrono::milliseconds(0), [this] {
            if (auto held = std::exchange(mAfterOffer, std::nullopt)) apply(std::move(*held));
        });
    });
}

// A login is held again while the agreement is not accepted.
void InvokeProcessor::startup() {
    if (auto action = std::exchange(mAtStartup, std::nullopt)) apply(std::move(*action));
}

void InvokeProcessor::completeLogout() {
    // The trader has already said Yes, so this skips apply() and its question.
    if (auto action = std::exchange(mAfterLogout, std::nullopt)) executeLoginAction(std::move(*action));
}

void InvokeProcessor::executeLoginAction(InvokeAction action) {
    auto& screens = mApplication.viewFactory();
    const auto login = screens.login();
    const auto named = action.param("connection");
    login->defaultLogin = action.param("user");
    // Without a named connection the default stays empty and the automatic login is allowed. A
    // name that findId() does not know also leaves it empty, but turns the automatic login off.
    login->defaultConnection = named ? LoginConnections::instance().findId(*named) : std::nullopt;
    // The password of a connection that is not in the list must not be offered to another one.
    login->autoLogin = !named || login->defaultConnection;
    if (login->autoLogin) login->defaultPassword = action.param("password");
    mLaunchedLogin = login;
    // The action is moved away here, so its parameters have to be read before.
    setRunningAction(std::move(action));

    mApplication.activateMainView();  // no page or popup from before the login may remain under or over the session
    screens.showDialog(login, nullptr, screens.pushPageTransition());
}

void InvokeProcessor::confirmLoginAction(InvokeAction action) {
    const auto& connections = LoginConnections::instance();
    // If the URL names the usual connection and the user of the last login, there is nobody to
    // change to. selectSymbol() then returns at once for a plain login.
    if (connections.findId(action.param("connection").value_or("")) == connections.usualId() &&
        action.param("user") == mApplication.lastLogin().authenticationParams->login())
        return selectSymbol(std::move(action));

    // The alert's callback owns this copy and mAwaitingAnswer just watches it.
    const auto asked = std::make_shared<InvokeAction>(std::move(action));
    mAwaitingAnswer = asked;
    const auto answer = [this, asked](ui::AlertResult::Flags pressed) {
        mAwaitingAnswer.reset();
        // The session may have ended while the question stood open, and selectSymbol()
        // dereferences it.
        if (!mApplication.session()) return;
        if (pressed != ui::AlertResult::YES) return selectSymbol(*asked);
        // Filled before logout(), so that handlesLogout() is already true while that runs.
        mAfterLogout = *asked;
        mApplication.logout();
    };
    MobileAlertFactory::show(base::localizedText(config::ViewResourceId::MsgConfirmChangeUser),
                             {.buttons = ui::AlertResult::YES | ui::AlertResult::NO,
                              .titleId = config::ViewResourceId::TitleConfirmation,
                              .opensByItself = true,
                              .closed = answer});
}

void InvokeProcessor::selectSymbol(InvokeAction action) {
    // While the session reconnects there are no prices to show, and the popup that says so must stay.
    const auto& session = *mApplication.session();
    if (action.action != InvokeAction::SELECT_SYMBOL ||
        session.tradingChannelStatus() == net::TransportStatus::Reconnecting ||
        session.priceChannelStatus() == net::TransportStatus::Reconnecting)
        return;
    setRunningAction(action);
    mApplication.activateMainView();
    mApplication.dispatch(InvokeActionEvent(InvokeActionEvent::INVOKE, action));
}

void InvokeProcessor::setRunningAction(InvokeAction action) {
    // Erased before the action is stored, so that viewConfig() holds no password. An action other
    // than SELECT_SYMBOL clears what an earlier one left there.
    action.params.erase("password");
    mApplication.viewConfig().runningAction =
        action.action == InvokeAction::SELECT_SYMBOL ? std::make_shared<InvokeAction>(std::move(action)) : nullptr;
}

}  // namespace mobile

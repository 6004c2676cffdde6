/*
 * Adds order confirmations and offer subscriptions to the shared application's session life cycle.
 * Binding hands the session to the view factory and the confirmations, then to the base class, and
 * last to the subscriptions; logging out stops both helpers before the base class.
 */
#include "mobile/PhoneTradingApplication.h"

#include "mobile/shell/MobileApplicationBase.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"
#include "ui/trading/TradingConfig.h"

namespace mobile {

PhoneTradingApplication::PhoneTradingApplication(MobileApplicationBase& view, const base::Ports& ports,
                                                 const ScreenRegistry& screens, const ApplicationMoments& moments)
    : TradingApplication(view, ports, moments), mViewFactory(view.navigator(), screens) {
    // No session exists yet, so screens opened before login get the configuration alone;
    // bindConnection repeats this call with the session.
    mViewFactory.setupEnvironment(tradingConfig(), nullptr, nullptr);
}

void PhoneTradingApplication::bindConnection(const LoggedInSession& login) {
    mViewFactory.setupEnvironment(tradingConfig(), login.session, login.platform);
    mConfirmations.follow(*login.session);  // before the first screen, which reports its creation
    TradingApplication::bindConnection(login);
    mSubscriptions.initialize(tradingConfig()->subscription(), *login.session->dataModel().offers());
}

void PhoneTradingApplication::logout() {
    mConfirmations.onSessionEnded();
    mSubscriptions.finalize();
    TradingApplication::logout();
}

}  // namespace mobile

#include "mobile/deposits/DepositNavigationControllerBase.h"

#include "base/CrashReport.h"
#include "base/ResourceManager.h"
#include "base/Resources.h"
#include "config/AppStaticConfig.h"
#include "mobile/deposits/SessionDeposits.h"
#include "mobile/deposits/pages/UnavailableMessage.h"
#include "mobile/deposits/pages/UnseenPayment.h"
#include "mobile/deposits/pages/WizardDialogController.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/StartArguments.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "net/session/ITradingSession.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {
namespace {

std::shared_ptr<KWDWebService> makeBackOfficeClient(const TradingApplication& application) {
    const auto& ports = application.ports();
    auto& session = *application.session();
    return std::make_shared<KWDWebService>(
        PaymentHttp(ports.http, ports.loop, StartArguments::instance().practiceBroker),
        KWDWebService::Settings{
            .service = SessionDeposits::instance().depositConnectionConfig.value(),
            .entity = session.dataModel().properties().getPropertyStr("QOMB_IB"),
            .sessionId = session.sessionId(),
            .connection = application.lastLogin().connectionName,
            .locale = base::ResourceManager::instance().localeChain().front(),
            .dataNamespace = application.appStaticConfig().text("deposit.namespace"),
            .redirectUrl = application.appStaticConfig().text("deposit.redirectUrl"),
            .countries = readCountryKeys(ports.resources.read("deposits/countries.csv").value_or(""))});
}

}  // namespace

void DepositNavigationControllerBase::start() {
    mWebService = makeBackOfficeClient(application());
    mServiceStart +=
        mWebService->subscribe(KWDWebServiceEvent::INITIALIZED, [this](auto& e) { onServiceReady(e); });
    mServiceStart += mWebService->subscribe(KWDWebServiceEvent::FAILED, [this](auto& e) { onServiceFailed(e); });
    mWebService->initialize();
    // Before the application, which closes all popups when the session reconnects.
    mSessionStatus = application().session()->subscribe(net::statusUpdate, [this](auto&) { onSessionStatus(); },
                                                        {.priority = 100});
    mSessionEnd =
        SessionDeposits::instance().subscribe(SessionDeposits::SESSION_END, [this](auto&) { finalize(); });
    ViewNavigationController::start();
}

// ---- waiting for the service

void DepositNavigationControllerBase::next() {
    if (mConfig)
        ViewNavigationController::next();
    else if (mStartError)
        cancelWith(unavailableMessageId(*mStartError));
    else if (!mLoadingPopup)
        showLoadingPopup();
}

void DepositNavigationControllerBase::onServiceReady(KWDWebServiceEvent& event) {
    base::CrashReport::log("Deposits web service was initalized");
    mServiceStart.clear();
    mConfig = event.config;
    onWSInitialized(event);
    if (!mLoadingPopup) return;
    closeLoadingPopup();
    next();
}

void DepositNavigationControllerBase::onServiceFailed(KWDWebServiceEvent& event) {
    base::CrashReport::log("Failed to initialize the deposits web service: " + event.message);
    mStartError = event.errorCode;
    if (mLoadingPopup) next();
}

void DepositNavigationControllerBase::showLoadingPopup() {
    auto& screens = viewFactory();
    mLoadingPopup = screens.loadingTraderInfoPopup();
    mLoadingCancelled = mLoadingPopup->subscribe(ui::complete, [this](base::Event&) {
        mLoadingPopup.reset();
        cancel();
    });
    screens.showDialog(mLoadingPopup);
}

void DepositNavigationControllerBase::closeLoadingPopup() {
    mLoadingCancelled.end();
    if (const auto popup = std::exchange(mLoadingPopup, nullptr)) popup->cancel();
}

// ---- the end

void DepositNavigationControllerBase::onSessionStatus() {
    const auto& session = *application().session();
    if (session.tradingChannelStatus() != net::TransportStatus::Reconnecting &&
        session.priceChannelStatus() != net::TransportStatus::Reconnecting)
        return;
    base::CrashReport::log("Reconnect while making a deposit. Reset");
    cancelWith(viewIndex() == receiptPage() ? "" : config::MessagesResourceId::MsgDepositConnectionLost);
}

void DepositNavigationControllerBase::cancelWith(std::string_view messageId) {
    mEndMessageId = messageId;
    cancel();
}

void DepositNavigationControllerBase::onFinalize() {
    mSessionStatus.end();
    mSessionEnd.end();
    mServiceStart.clear();
    mWebService->cancelCall();
    closeLoadingPopup();

    // A frame later, so that it lies above what a reconnect shows.
    application().view().callLater([messageId = mEndMessageId] {
        if (UnseenPayment::exists()) return UnseenPayment::tell();
        if (!messageId.empty() && application().session()) WizardDialogController::showError(messageId);
    });
}

}  // namespace mobile

/*
 * Owns the rates feed and the chart archive that the public screens share. `startStreaming`
 * connects both on first use, binds the charts and the date format to them, and resumes the feed.
 * The two COMPLETE events set the ready flags and are passed on as CHANGE. Ending goes in two
 * steps: `stopStreaming` drops the archive and pauses the feed, and `release` drops the session
 * once the charts have let go of it.
 */
#include "mobile/publicRates/PublicPrices.h"

#include "base/Context.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/login/page/LoginDialogController.h"
#include "mobile/publicRates/XmlRatesSession.h"
#include "mobile/shell/StartArguments.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "prices/archive/QuoteManagerTransport.h"
#include "ui/format/DateViewFormatter.h"

namespace mobile {

namespace {

using prices::QuoteManagerTransport;

constexpr std::string_view publicRatesHost = "http://rates.ambrel.example", publicRatesPath = "/RatesXML2",
                           priceArchiveHost = "http://history.ambrel.example";

// In a practice run, the practice broker serves both.
std::string publicAddress(std::string_view host, std::string_view path) {
    // With no practice broker, the rates come from the public host plus "/RatesXML2"; with one,
    // the same path is appended to the broker's address.
    const auto& practice = StartArguments::instance().practiceBroker;
    return std::string(practice.empty() ? host : practice).append(path);
}

// The formatter refers to the session's data model, so it keeps the session alive.
std::shared_ptr<ui::DateViewFormatter> dateConverterOf(const std::shared_ptr<XmlRatesSession>& session) {
    // `session` must stay declared before `formatter`: members are initialized in that order, and
    // the formatter's initializer reads the session.
    struct Kept {
        std::shared_ptr<XmlRatesSession> session;
        ui::DateViewFormatter formatter{session->dataModel()};
    };
    const auto kept = std::make_shared<Kept>(session);
    // The pointer leads to the formatter but counts references on `Kept`, so whoever holds the
    // formatter also holds the session.
    return {kept, &kept->formatter};
}

}  // namespace

PublicPrices& PublicPrices::instance() { return base::Context::current().get<PublicPrices>(); }

std::shared_ptr<XmlRatesSession> PublicPrices::startStreaming() {
    // The archive, not the session, tells whether streaming is on, because `stopStreaming` leaves
    // the session in place.
    if (!mArchive) connect();
    mSession->resume();
    loadCatalog();
    return mSession;
}

void PublicPrices::connect() {
    auto& application = TradingApplication::instance();
    const auto& ports = application.ports();
    const auto previous = std::exchange(  // the charts use it until they are bound again
        mSession,
        std::make_shared<XmlRatesSession>(ports.loop, ports.http, publicAddress(publicRatesHost, publicRatesPath)));
    mArchive = std::make_shared<QuoteManagerTransport>(
        ports.loop, ports.http, publicAddress(priceArchiveHost, QuoteManagerTransport::archivePath));
    application.viewConfig().dateConverter = dateConverterOf(mSession);
    auto& charts = MobileChartModule::instance();
    // The charts get their new source before they are initialized.
    charts.bindToTransport(mArchive, mSession->dataModel());
    charts.initialize();

    mSubscriptions += mSession->subscribe(XmlRatesSession::COMPLETE, [this](base::Event&) {
        mRatesLoaded = true;
        dispatch(base::Event(CHANGE));
    });
    mSubscriptions += mArchive->subscribe(QuoteManagerTransport::COMPLETE, [this](base::Event&) { onCatalog(); });
    // A login attempt ends the public prices at once, without waiting for its outcome.
    mSubscriptions += application.subscribe(LoginDialogController::LOGIN_START, [this](auto&) { stopStreaming(); });
}

void PublicPrices::pause() {
    if (mSession) mSession->pause();
}

void PublicPrices::resume() {
    // After `stopStreaming` the session may still exist for the charts, and a screen that becomes
    // active again must not restart its feed.
    if (mArchive) mSession->resume();
}

void PublicPrices::stopStreaming() {
    pause();
    mSubscriptions.clear();
    // The session stays, because charts and pages may still show its data. The ready flags stay
    // too, so the next screen counts as ready while its new session is still empty.
    mArchive.reset();
}

void PublicPrices::release() {
    stopStreaming();
    mSession.reset();
}

// Runs when a catalog download ends, with or without success. An archive that is still not
// initialized means failure, yet the flag is set so that screens do not stay busy for lack of
// charts.
void PublicPrices::onCatalog() {
    mChartsLoaded = true;
    if (!mArchive->isInitialized()) dispatch(base::Event(CATALOG_FAILED));
    dispatch(base::Event(CHANGE));
}

// Called at each `startStreaming`, so a catalog that failed before is asked for again when another
// public screen opens.
void PublicPrices::loadCatalog() {
    if (mArchive && !mArchive->isInitialized()) mArchive->initialize();
}

}  // namespace mobile

/*
 * Fetches the catalog and then answers history requests from it. A finished download replaces the
 * catalog and its instrument list, dispatches COMPLETE and then tells the client that it is ready
 * or has failed. A history request looks up its instrument in the catalog, is answered from the
 * latest loader if that has the prices cached, and otherwise gets a loader of its own. The loaders
 * share one slice loader.
 */
#include "prices/archive/QuoteManagerTransport.h"

#include <utility>

#include "base/TimeZoneManager.h"
#include "config/TextUrlLoader.h"
#include "prices/PriceText.h"
#include "prices/archive/QuoteManagerHistoryLoader.h"

namespace prices {

QuoteManagerTransport::QuoteManagerTransport(base::Loop& loop, base::HttpClient& http, std::string baseUrl,
                                             std::shared_ptr<const IQuoteHistoryDecompressor> decompressor)
    : TransportBase(nullptr),
      mLoop(loop),
      mBaseUrl(std::move(baseUrl)),
      mCatalogLoader(std::make_unique<config::TextUrlLoader>(http)),
      mSliceLoader(http, std::move(decompressor)) {}

QuoteManagerTransport::~QuoteManagerTransport() = default;

void QuoteManagerTransport::initialize() {
    using Loaded = config::TextUrlLoaderEvent;
    // The subscriptions double as the sign of a running download.
    if (!mCatalogDownload.empty()) return;

    mCatalogDownload += mCatalogLoader->subscribe(
        Loaded::LOADED, [this](Loaded& event) { onCatalog(QuoteManagerCatalog::parse(event.data())); });
    mCatalogDownload += mCatalogLoader->subscribe(
        Loaded::FAILED, [this](Loaded& event) { onCatalog(base::Error{event.errorCode(), event.error()}); });
    mCatalogLoader->load(mBaseUrl + "/catalog.xml");
}

void QuoteManagerTransport::onCatalog(base::Result<QuoteManagerCatalog> catalog) {
    // Cleared before the events, so that a listener of COMPLETE can call initialize again.
    mCatalogDownload.clear();
    if (catalog) {
        mCatalog = std::move(*catalog);
        mPeriods = ServerSupportedPeriodCollection{{"1", 1, PeriodUnit::MINUTE}, {"2", 1, PeriodUnit::HOUR}};
        mInstruments.emplace();
        for (const auto& instrument : mCatalog.instruments()) mInstruments->addInstrument(instrument);
    }

    // A listener of COMPLETE may destroy this transport, so no member is touched afterwards unless
    // the watch still holds.
    const auto watch = mLifetime.watch();
    dispatch(base::Event(COMPLETE));
    if (watch.expired()) return;
    if (catalog)
        notifyReady();
    else
        notifyError({catalog.error().code, "Failed to load the catalog"});
}

void QuoteManagerTransport::getHistory(std::shared_ptr<ITransportListener> listener,
                                       const HistoryRequest& request) {
    const auto* instrument = mCatalog.findInstrument(request.instrument->getName());
    const auto folder = instrument ? QuoteManagerSliceLoader::folderOf(*instrument) : std::nullopt;
    if (!folder) return listener->onError(priceText(PriceResourceId::PriceNotAvailable));

    // This copy keeps the latest loader alive for beginsAtEndOf below, even when the cleanup has
    // dropped it from the list for being idle.
    const auto latest = mLoaders.empty() ? nullptr : mLoaders.back();
    if (latest && latest->readCachedHistory(*listener, request)) return;

    const auto now = base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(mLoop.wallClock());
    const auto loader = std::make_shared<QuoteManagerHistoryLoader>(mSliceLoader, mBaseUrl + *folder, request);
    std::erase_if(mLoaders, [](const auto& each) { return !each->isLoading(); });
    mLoaders.push_back(loader);
    loader->load(std::move(listener),
                 QuoteManagerHistoryLoader::slicesFor(request, now, latest && latest->beginsAtEndOf(request)));
}

}  // namespace prices

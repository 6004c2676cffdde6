// The chart transport over the public price archive, which needs no login. It offers the catalog's symbols in bars
// of one minute and one hour.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/Lifetime.h"
#include "base/Subscriptions.h"
#include "prices/archive/QuoteHistoryCDecompressor.h"
#include "prices/archive/QuoteManagerCatalog.h"
#include "prices/archive/QuoteManagerSliceLoader.h"
#include "prices/transport/TransportBase.h"

namespace config {
class TextUrlLoader;
}

namespace prices {

class QuoteManagerHistoryLoader;

class QuoteManagerTransport final : public TransportBase, public base::EventDispatcher {
public:
    // A download of the catalog has ended, well or not. It is dispatched before the client is notified.
    static constexpr base::EventType<base::Event> COMPLETE{"complete"};
    static constexpr std::string_view archivePath = "/pricearchive";

    // `baseUrl` is the address of the price-history server followed by `archivePath`.
    QuoteManagerTransport(base::Loop& loop, base::HttpClient& http, std::string baseUrl,
                          std::shared_ptr<const IQuoteHistoryDecompressor> decompressor =
                              std::make_shared<QuoteHistoryCDecompressor>());
    ~QuoteManagerTransport() override;

    // Downloads the catalog, unless a download is running. If it fails, an earlier catalog stays in use.
    void initialize();
    bool isInitialized() const { return isReady(); }

    void getHistory(std::shared_ptr<ITransportListener> listener, const HistoryRequest& request) override;

private:
    void onCatalog(base::Result<QuoteManagerCatalog> catalog);

    base::Loop& mLoop;
    std::string mBaseUrl;
    std::unique_ptr<config::TextUrlLoader> mCatalogLoader;
    base::Subscriptions mCatalogDownload;  // empty unless a download is running
    QuoteManagerCatalog mCatalog;
    QuoteManagerSliceLoader mSliceLoader;
    std::vector<std::shared_ptr<QuoteManagerHistoryLoader>>
        mLoaders;  // those at work and the latest, which is last
    base::Lifetime mLifetime;
};

}  // namespace prices

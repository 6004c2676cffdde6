// The prices that need no login: the rates feed, and the price archive for the charts. All public screens share
// them. They run from the first such screen until a login starts; the next screen after that gets new, empty ones.
#pragma once

#include <memory>

#include "base/EventDispatcher.h"
#include "base/Subscriptions.h"

namespace prices {
class QuoteManagerTransport;
}

namespace mobile {

class XmlRatesSession;

class PublicPrices final : public base::EventDispatcher {
public:
    // The first rates have arrived, or a download of the archive's catalog has ended.
    static constexpr base::EventType<base::Event> CHANGE{"change"};
    static constexpr base::EventType<base::Event> CATALOG_FAILED{"catalogFailed"};

    static PublicPrices& instance();

    // Starts or resumes the feed, and gives the charts and the date format to these prices. A page that shows the
    // session's data model must keep the session, because the page may outlast the streaming.
    std::shared_ptr<XmlRatesSession> startStreaming();
    void pause();
    void resume();
    void stopStreaming();
    void release();  // once the charts no longer use these prices

    // Both sources have answered at some time in this run, even if the archive's answer was a failure.
    bool isReady() const { return mRatesLoaded && mChartsLoaded; }
    void loadCatalog();  // unless it is loaded or loading

private:
    void connect();
    void onCatalog();

    std::shared_ptr<XmlRatesSession> mSession;
    std::shared_ptr<prices::QuoteManagerTransport> mArchive;  // null while not streaming
    bool mRatesLoaded = false, mChartsLoaded = false;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile

// Loads price histories through one transport, keeps them current with live quotes and extends them into the past.
//
// Histories are not shared: every `loadHistory` creates a new one. All dates in this interface are UTC.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "base/Lifetime.h"
#include "base/Loop.h"
#include "prices/collection/IHistoryListener.h"
#include "prices/history/WeekendDataMode.h"
#include "prices/transport/IQuoteSource.h"
#include "prices/transport/ITransport.h"

namespace prices {

class RegisteredCollection;

class CollectionManager {
public:
    using Date = std::optional<base::CivilTime>;

    // Without a quote source, live histories get no quotes.
    CollectionManager(base::Loop& loop, std::shared_ptr<ITransport> transport,
                      std::shared_ptr<IQuoteSource> quoteSource = nullptr);
    ~CollectionManager();  // stops the remaining histories without notifying their listeners
    CollectionManager(const CollectionManager&) = delete;
    CollectionManager& operator=(const CollectionManager&) = delete;

    bool isLoading() const;  // some history is being loaded, extended or reloaded
    int getLength() const { return static_cast<int>(mCollections.size()); }
    HistoryRef getCollection(int index) const;  // in order of registration; null outside the list

    // Returns an IHistoryPrice for the tick period and an IHistoryPriceBar for the others, for which BOTH throws
    // std::invalid_argument. Without `to` the history is live. The listener receives CREATED and LOADING before
    // this returns, possibly LOADED or ERROR too, and must stay alive until the history is removed.
    HistoryRef loadHistory(IHistoryListener& listener, InstrumentRef instrument,
                           const ServerSupportedPeriod& period, PriceType priceType, Date from = {}, Date to = {},
                           int minimumCount = 0, int maximumCount = 0);
    bool isLoadingFailed(const IHistory& history) const;  // any of its requests has ever failed

    bool removeHistory(const IHistory& history);  // sends REMOVED; false when it is not registered
    void clear();

    // Asks for up to `count` older periods (0: no limit). Does nothing while the history is busy or empty, and
    // returns false only when it is not registered.
    bool extentHistory(const IHistory& history, Date from = {}, Date to = {}, int count = 0);
    // Reloads the last period of a live history that is not busy.
    void updateHistory(const IHistory& history);
    void updateAll();

    WeekendDataMode weekendDataMode() const { return mWeekendDataMode; }
    void setWeekendDataMode(WeekendDataMode mode);  // applies to the bars that are added from now on

private:
    std::shared_ptr<RegisteredCollection> find(const IHistory& history) const;

    base::Loop& mLoop;
    std::vector<std::shared_ptr<RegisteredCollection>> mCollections;
    std::shared_ptr<ITransport> mTransport;
    std::shared_ptr<IQuoteSource> mQuoteSource;
    WeekendDataMode mWeekendDataMode = WeekendDataMode::Show;
    base::Lifetime mLifetime;
};

}  // namespace prices

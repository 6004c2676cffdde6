// One managed history: loads it, applies live quotes, extends it, reloads its last period, and notifies its
// listener.
//
// The prices of an answer are collected and enter the history together when the request finishes, so a failed
// request changes nothing. Until a reload has its answer, the bars that it will replace stay and follow the quotes.
//
// The state is set before each event, because the listener may start another operation or remove the history from
// inside it.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "base/Timer.h"
#include "prices/collection/HistoryWriter.h"
#include "prices/collection/IHistoryListener.h"
#include "prices/transport/IQuoteSource.h"
#include "prices/transport/ITransport.h"

namespace prices {

class RegisteredCollection final : public IQuoteListener,
                                   public ITransportListener,
                                   public std::enable_shared_from_this<RegisteredCollection> {
public:
    using Date = std::optional<base::CivilTime>;  // UTC

    static constexpr base::Loop::Milliseconds UPDATE_DELAY{500};

    // Creates the empty history for the request, which `load` sends. The quote source may be null.
    RegisteredCollection(base::Loop& loop, std::shared_ptr<ITransport> transport,
                         std::shared_ptr<IQuoteSource> quoteSource, IHistoryListener& listener,
                         HistoryRequest request, PriceType priceType);

    const HistoryRef& getHistory() const { return mWriter.history(); }
    bool isLoading() const { return mOperation != Operation::none; }
    bool isLoadingFailed() const { return mLoadingFailed; }
    void setWeekendDataMode(WeekendDataMode mode) { mWriter.setWeekendDataMode(mode); }

    void load();
    void extendBack(Date from, Date to, int count);
    void update();
    void beforeRemove();
    void stop();  // the same without an event

    void onPrice(const PriceRecord& price) override;
    void updateLastBarVolume(base::CivilTime utc, double volume) override;
    void onFinish() override;
    void onError(const std::string& message) override;
    void quote(std::string_view instrument, base::CivilTime utc, double bid, double ask, double volume) override;

private:
    enum class Operation { none, loading, extendingBack, removed, updating };
    using Price = HistoryWriter::Price;

    // What the running operation has collected.
    struct Pending {
        std::vector<Price> prices;
        std::optional<Price> runningMinute;
        std::vector<Price> quotes;      // since the request of a load or reload; they are applied to its answer
        HistoryWriter::Items replaced;  // by a reload, as they were when it was requested
        std::vector<Price> later;       // a reload's answers so far, while the prices before them are requested
        int gapRequests = 0;
    };

    bool isWaiting() const { return isLoading() && mOperation != Operation::removed; }
    void send(std::optional<HistoryEvent> announcement, HistoryRequest request);
    bool skipHiddenWeekend();
    bool fillReloadGap();
    int reloadPosition() const { return getHistory()->getPeriod(*mLastPeriodStart); }
    void addAtFront(const Pending& answer);
    void addAtBack(const Pending& answer);
    void rebuildEnd(const Pending& answer);
    void sendDueUpdate();
    void notify(HistoryEvent event, std::string_view message = {});

    HistoryRequest mRequest;  // the latest one
    HistoryWriter mWriter;
    std::shared_ptr<ITransport> mTransport;
    std::shared_ptr<IQuoteSource> mQuoteSource;
    IHistoryListener* mListener;  // null once removed
    base::Timer mUpdateTimer;
    Operation mOperation = Operation::none;
    Pending mPending;
    std::optional<base::CivilTime> mLastPeriodStart;  // server time; the next reload starts here
    bool mSubscribed = false;
    bool mUpdateScheduled = false;
    bool mLoadingFailed = false;
};

}  // namespace prices

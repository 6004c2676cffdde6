/*
 * Loads one history, extends it into the past and reloads its end, one operation at a time. The
 * starting methods set mOperation and send a request; onPrice gathers the answer in mPending, and
 * onFinish writes it through mWriter in one go, unless it first has to ask for more prices. A
 * listener may remove the history from any event, so methods that go on after one hold a pointer
 * to themselves and look at the state again.
 */
#include "prices/collection/RegisteredCollection.h"

#include <algorithm>
#include <chrono>
#include <utility>

namespace prices {
namespace {

constexpr std::size_t smallestServerLimit = 100;  // a shorter answer is taken as complete
constexpr int mostGapRequests = 20;

HistoryWriter::Price withServerDate(const PriceRecord& record) {
    return {Period::dateConverter().convertUTCToServer(record.date), record};
}

base::CivilTime serverToUTC(base::CivilTime date) { return Period::dateConverter().convertServerToUTC(date); }

}  // namespace

RegisteredCollection::RegisteredCollection(base::Loop& loop, std::shared_ptr<ITransport> transport,
                                           std::shared_ptr<IQuoteSource> quoteSource, IHistoryListener& listener,
                                           HistoryRequest request, PriceType priceType)
    : mRequest(std::move(request)),
      mWriter(mRequest.instrument, mRequest.period, priceType, !mRequest.to),
      mTransport(std::move(transport)),
      mQuoteSource(std::move(quoteSource)),
      mListener(&listener),
      mUpdateTimer(loop, UPDATE_DELAY, [this] { sendDueUpdate(); }) {}

void RegisteredCollection::load() {
    const auto keepAlive = shared_from_this();
    mUpdateTimer.start();
    notify(HistoryEvent::CREATED);
    // The listener may have removed the history on CREATED. Going on would put a stopped
    // collection back to loading.
    if (mOperation == Operation::removed) return;

    mOperation = Operation::loading;
    if (getHistory()->isAlive() && mQuoteSource) {
        mQuoteSource->subscribe(mRequest.instrument->getName(), *this);
        mSubscribed = true;
    }
    send(HistoryEvent::LOADING, mRequest);
}

void RegisteredCollection::extendBack(Date from, Date to, int count) {
    if (isLoading() || mWriter.empty()) return;

    const auto first = serverToUTC(mWriter.firstDate());
    // For a history that begins on 10 March, a start of 1 March gets 10 March as its end, while a
    // start of 20 March is requested without an end.
    if (!to && (!from || *from < first)) to = first;
    mOperation = Operation::extendingBack;
    send(HistoryEvent::LOADING, {mRequest.instrument, mRequest.period, from, to, 0, count, true});
}

void RegisteredCollection::update() {
    if (isLoading() || mWriter.empty() || !mLastPeriodStart) return;

    const int position = reloadPosition();
    // A Monday bar can only be rebuilt together with the weekend before it.
    const bool withWeekend = mWriter.mergesWeekends() && position > 0;
    const auto from = withWeekend ? getHistory()->getDate(position - 1) : *mLastPeriodStart;

    mOperation = Operation::updating;
    // The answer may not reach all of these items, and rebuildEnd puts the others back.
    mPending.replaced = mWriter.itemsFrom(position);
    send(HistoryEvent::RELOADING, {mRequest.instrument, mRequest.period, serverToUTC(from)});
}

void RegisteredCollection::send(std::optional<HistoryEvent> announcement, HistoryRequest request) {
    const auto keepAlive = shared_from_this();
    mRequest = request;
    if (announcement) notify(*announcement);
    // A removal during the announcement has reset mTransport, and then nothing is requested.
    if (const auto transport = mTransport) transport->getHistory(keepAlive, request);
}

void RegisteredCollection::beforeRemove() {
    const auto keepAlive = shared_from_this();
    auto* const listener = mListener;
    stop();
    if (listener) listener->onStatusChanged(HistoryEvent::REMOVED, getHistory(), {});
}

void RegisteredCollection::stop() {
    if (std::exchange(mSubscribed, false)) mQuoteSource->unsubscribe(mRequest.instrument->getName(), *this);
    mOperation = Operation::removed;
    mListener = nullptr;
    mUpdateTimer.stop();
    mPending = {};
    mTransport.reset();
    mQuoteSource.reset();
}

void RegisteredCollection::onPrice(const PriceRecord& record) {
    if (!isWaiting()) return;

    auto price = withServerDate(record);
    // Ticks get the dates that the history would give them, so that an extension equals one long load.
    if (mWriter.holdsTicks() && !mPending.prices.empty())
        price.date = std::max(price.date, mPending.prices.back().date + std::chrono::milliseconds(1));
    mPending.prices.push_back(price);
}

void RegisteredCollection::updateLastBarVolume(base::CivilTime utc, double volume) {
    if (isWaiting()) mPending.runningMinute = withServerDate({.date = utc, .volume = volume});
}

void RegisteredCollection::onFinish() {
    // Either of the last two may send a further request, and the operation then goes on until that
    // one has finished.
    if (!isWaiting() || skipHiddenWeekend() || fillReloadGap()) return;
    const auto operation = std::exchange(mOperation, Operation::none);
    const auto answer = std::exchange(mPending, {});

    if (operation == Operation::updating) mWriter.removeFrom(reloadPosition());
    // An extension can lie on either side. For a history from 10:00, an answer from 11:00 goes to
    // the back and one from 09:00 to the front.
    if (operation != Operation::extendingBack)
        rebuildEnd(answer);
    else if (!answer.prices.empty() && answer.prices.front().date > mWriter.firstDate())
        addAtBack(answer);
    else
        addAtFront(answer);

    if (!mLastPeriodStart && !mWriter.empty()) mLastPeriodStart = mWriter.firstDate();
    notify(operation == Operation::updating ? HistoryEvent::RELOADED : HistoryEvent::LOADED);
}

void RegisteredCollection::onError(const std::string& message) {
    if (!mPending.later.empty()) {  // the newest bars of a reload are worth more than the gap before them
        // Without prices the gap counts as closed: fillReloadGap moves the held bars back, and the
        // reload ends as a success.
        mPending.prices.clear();
        return onFinish();
    }
    mLoadingFailed = true;
    if (!isWaiting()) return;
    mOperation = Operation::none;
    mPending = {};
    notify(HistoryEvent::ERROR, message);
}

// Asks for the prices before an answer that has only hidden weekend bars to add. Otherwise a chart opened on the
// weekend would stay empty, and every extension would get the same bars again.
bool RegisteredCollection::skipHiddenWeekend() {
    if (mRequest.from || mPending.prices.empty()) return false;

    const auto isOlder = [this](const Price& price) { return mWriter.empty() || price.date < mWriter.firstDate(); };
    const auto isAdded = [&](const Price& price) { return isOlder(price) && !mWriter.hides(price); };
    const auto oldest = mPending.prices.front();
    // The end must move back with each repeat, or a server that sends the same bars again would be
    // asked forever.
    const bool madeProgress = isOlder(oldest) && (!mRequest.to || oldest.record.date < *mRequest.to);
    if (!madeProgress || std::ranges::any_of(mPending.prices, isAdded)) return false;

    mPending.prices.clear();
    mPending.runningMinute.reset();
    auto earlier = mRequest;
    // If a request on Sunday brings only hidden bars, the oldest of Saturday 00:00, the next one
    // ends at Saturday 00:00 and can reach Friday.
    earlier.to = oldest.record.date;
    earlier.extendBack = true;
    send(std::nullopt, std::move(earlier));
    return true;
}

// A server that limits its answers sends only the newest bars of a long reload. Asks for the ones before them,
// which would otherwise be missing in the middle of the history.
bool RegisteredCollection::fillReloadGap() {
    if (mOperation != Operation::updating || mWriter.holdsTicks()) return false;

    auto& prices = mPending.prices;
    const bool mayBeLimited = prices.size() >= smallestServerLimit;
    const auto later = std::exchange(mPending.later, {});
    if (!later.empty()) std::erase_if(prices, [&](const Price& price) { return price.date >= later.front().date; });
    // Say a reload from 00:00 brings the 100 minutes from 08:20 to 09:59. The next request ends at
    // 08:20, and if fewer than 100 bars come back, those before 08:20 go in front and the reload
    // is complete.
    const bool hasGap = mayBeLimited && !prices.empty() && prices.front().record.date > *mRequest.from;
    prices.insert(prices.end(), later.begin(), later.end());
    // After 20 further requests the gap is left as it is, so that the reload ends.
    if (!hasGap || ++mPending.gapRequests > mostGapRequests) return false;

    auto earlier = mRequest;
    earlier.to = prices.front().record.date;
    mPending.later = std::exchange(prices, {});
    send(std::nullopt, std::move(earlier));
    return true;
}

void RegisteredCollection::addAtFront(const Pending& answer) {
    // Newest first, because prepend puts each price in front of the one before.
    std::for_each(answer.prices.rbegin(), answer.prices.rend(),
                  [&](const Price& price) { mWriter.prepend(price); });
}

void RegisteredCollection::addAtBack(const Pending& answer) {
    const int length = getHistory()->getLength();
    for (const auto& price : answer.prices)
        if (mWriter.empty() || price.date > mWriter.lastDate()) mWriter.append(price);
    if (answer.runningMinute && getHistory()->getLength() > length) mWriter.setRunningVolume(*answer.runningMinute);
}

// Appends the answer, the replaced items on either side of it that it does not cover, and the quotes since.
void RegisteredCollection::rebuildEnd(const Pending& answer) {
    if (!answer.prices.empty()) {
        // If 10:00, 11:00 and 12:00 were replaced and the answer has only 11:00, then 10:00 must
        // go back before the answer is added, and 12:00 follows in the second pass.
        for (const auto& item : answer.replaced)
            if (item.bid.getDate() < answer.prices.front().date) mWriter.restore(item);
        addAtBack(answer);
        // Taken before the quotes are added, so that the next reload also replaces the bars built
        // from them.
        if (!mWriter.empty()) mLastPeriodStart = mWriter.lastDate();
    }
    for (const auto& item : answer.replaced) mWriter.restore(item);

    auto quotes = answer.quotes;
    // All quotes are tested before the first is added, so that they are measured against the
    // rebuilt end and not against each other. An empty answer covers none.
    std::erase_if(quotes, [&](const Price& quote) { return !answer.prices.empty() && mWriter.covers(quote); });
    for (const auto& quote : quotes) mWriter.addQuote(quote);
}

void RegisteredCollection::quote(std::string_view, base::CivilTime utc, double bid, double ask, double volume) {
    if (mOperation == Operation::removed) return;

    const auto quote = withServerDate({utc, Ohlc::flat(bid), Ohlc::flat(ask), volume});
    // A first load holds quotes back until its answer is in. A reload shows them at once and holds
    // them too, since rebuilding the end removes them.
    if (mOperation == Operation::loading || mOperation == Operation::updating) mPending.quotes.push_back(quote);
    if (mOperation == Operation::loading) return;

    const int length = getHistory()->getLength();
    mWriter.addQuote(quote);
    const bool openedBar = !mWriter.holdsTicks() && getHistory()->getLength() > length;
    // Quotes within a bar share one UPDATED from the timer. A new bar is announced at once, which
    // also settles an update that was still due.
    mUpdateScheduled = !openedBar;
    if (!openedBar) return;

    const auto keepAlive = shared_from_this();
    notify(HistoryEvent::NEWPERIOD);
    notify(HistoryEvent::UPDATED);
}

void RegisteredCollection::sendDueUpdate() {
    if (!std::exchange(mUpdateScheduled, false)) return;

    const auto keepAlive = shared_from_this();
    if (mWriter.holdsTicks()) notify(HistoryEvent::NEWPERIOD);
    notify(HistoryEvent::UPDATED);
}

void RegisteredCollection::notify(HistoryEvent event, std::string_view message) {
    const auto keepAlive = shared_from_this();
    if (mListener) mListener->onStatusChanged(event, getHistory(), message);
}

}  // namespace prices

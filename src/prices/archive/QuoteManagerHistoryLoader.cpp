#include "prices/archive/QuoteManagerHistoryLoader.h"

#include <algorithm>
#include <chrono>
#include <set>
#include <utility>

#include "base/Lifetime.h"

namespace prices {
namespace {

void deliverBars(ITransportListener& listener, const std::vector<PriceRecord>& bars) {
    for (const auto& bar : bars) listener.onPrice(bar);
    listener.onFinish();
}

}  // namespace

QuoteManagerHistoryLoader::QuoteManagerHistoryLoader(const QuoteManagerSliceLoader& sliceLoader,
                                                     std::string folderUrl, HistoryRequest request)
    : mSliceLoader(sliceLoader), mFolderUrl(std::move(folderUrl)), mRequest(std::move(request)) {}

std::deque<HistorySliceDate> QuoteManagerHistoryLoader::slicesFor(const HistoryRequest& request,
                                                                  base::CivilTime utcNow, bool endsAtSliceStart) {
    const auto onServer = [](base::CivilTime utc) { return Period::dateConverter().convertUTCToServer(utc); };
    std::set<HistorySliceDate> slices;
    const auto add = [&](std::optional<HistorySliceDate> slice) {
        if (slice) slices.insert(*slice);
    };

    if (request.from) add(HistorySliceDate::create(request.period, onServer(*request.from)));
    if (!request.to) {
        add(HistorySliceDate::createCurrent(request.period, utcNow));
    } else if (!request.extendBack) {
        add(HistorySliceDate::create(request.period, onServer(*request.to)));
    } else if (const auto previous = HistorySliceDate::createPrevious(request.period, onServer(*request.to))) {
        add(previous);
        if (!endsAtSliceStart) add(previous->next());
    }
    return {slices.begin(), slices.end()};
}

void QuoteManagerHistoryLoader::load(std::shared_ptr<ITransportListener> listener,
                                     std::deque<HistorySliceDate> slices) {
    if (slices.empty()) return listener->onError("Nothing to load");
    mListener = std::move(listener);
    mSlices = std::move(slices);
    fetchNext();
}

void QuoteManagerHistoryLoader::fetchNext() {
    const auto url = mFolderUrl + mSlices.front().serverPath();
    mDownload = mSliceLoader.load(url, base::guarded(this, [this](auto bars) { onSlice(std::move(bars)); }));
}

void QuoteManagerHistoryLoader::onSlice(QuoteManagerSliceLoader::Bars bars) {
    const auto slice = mSlices.front();
    mSlices.pop_front();
    if (!bars) {
        const bool exists = bars.error().code != QuoteManagerSliceLoader::ERROR_MISSING;
        // The newest slice may not be published yet, as in the first hours of a year.
        if (!exists && !mLastFailure && !mRequest.from && !mRequest.to) mSlices.push_back(slice.previous());
        // Older bars alone would leave a gap before the history that is being extended.
        if (mRequest.extendBack && mSlices.empty() && exists) mBars.clear();
        mLastFailure = bars.error();
    } else {
        for (const auto& bar : *bars)
            if (mBars.empty() || bar.date > mBars.back().date) mBars.push_back(bar);
    }
    if (mSlices.empty())
        finish();
    else
        fetchNext();
}

void QuoteManagerHistoryLoader::finish() {
    const auto listener = std::exchange(mListener, nullptr);
    const auto bars = barsFor(mRequest);
    if (bars.empty() && mLastFailure) return listener->onError(mLastFailure->text);
    deliverBars(*listener, bars);
}

// Slices are skipped between a request's start and its end, so bars loaded with a start date may have a gap.
bool QuoteManagerHistoryLoader::keepsBarsFor(const HistoryRequest& request) const {
    return !isLoading() && !mBars.empty() && !mRequest.from && request.extendBack && request.to &&
           request.instrument->getName() == mRequest.instrument->getName() &&
           request.period.barSize() == mRequest.period.barSize();
}

bool QuoteManagerHistoryLoader::beginsAtEndOf(const HistoryRequest& request) const {
    return keepsBarsFor(request) && *request.to == mBars.front().date;
}

bool QuoteManagerHistoryLoader::readCachedHistory(ITransportListener& listener, const HistoryRequest& request) {
    if (!keepsBarsFor(request) || *request.to <= mBars.front().date || *request.to > mBars.back().date)
        return false;
    deliverBars(listener, barsFor(request));
    return true;
}

// The newest bars up to the maximum count. A rest that is smaller than that count is included.
std::vector<PriceRecord> QuoteManagerHistoryLoader::barsFor(const HistoryRequest& request) const {
    const auto firstFrom = [this](base::CivilTime date) {
        return std::ranges::lower_bound(mBars, date, {}, &PriceRecord::date);
    };
    auto first = request.from ? firstFrom(*request.from) : mBars.begin();
    const auto pastTheEnd = std::chrono::milliseconds(request.extendBack ? 0 : 1);
    const auto end = request.to ? std::max(first, firstFrom(*request.to + pastTheEnd)) : mBars.end();

    if (request.maximumCount > 0 && (end - first) / 2 >= request.maximumCount) first = end - request.maximumCount;
    return {first, end};
}

}  // namespace prices

// Answers one history request from the public price archive: fetches its slices one after another and delivers the
// newest bars. It keeps all bars, so that later extensions of the same history need no download.
#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "prices/archive/HistorySliceDate.h"
#include "prices/archive/QuoteManagerSliceLoader.h"
#include "prices/transport/HistoryRequest.h"
#include "prices/transport/ITransportListener.h"

namespace prices {

class QuoteManagerHistoryLoader final : public std::enable_shared_from_this<QuoteManagerHistoryLoader> {
public:
    // The slice loader must outlive the downloads.
    QuoteManagerHistoryLoader(const QuoteManagerSliceLoader& sliceLoader, std::string folderUrl,
                              HistoryRequest request);

    // The slices that a request needs, oldest first. For an extension, `endsAtSliceStart` says that no bar before
    // its end is in the same slice as that end.
    static std::deque<HistorySliceDate> slicesFor(const HistoryRequest& request, base::CivilTime utcNow,
                                                  bool endsAtSliceStart);

    void load(std::shared_ptr<ITransportListener> listener, std::deque<HistorySliceDate> slices);
    bool isLoading() const { return mListener != nullptr; }

    // Answers an extension at once if the kept bars reach its end and some lie before it.
    bool readCachedHistory(ITransportListener& listener, const HistoryRequest& request);
    bool beginsAtEndOf(const HistoryRequest& request) const;

private:
    bool keepsBarsFor(const HistoryRequest& request) const;
    void fetchNext();
    void onSlice(QuoteManagerSliceLoader::Bars bars);
    void finish();
    std::vector<PriceRecord> barsFor(const HistoryRequest& request) const;

    const QuoteManagerSliceLoader& mSliceLoader;
    std::string mFolderUrl;
    HistoryRequest mRequest;
    std::shared_ptr<ITransportListener> mListener;  // until the request has ended
    std::deque<HistorySliceDate> mSlices;           // the one being fetched, then those still to fetch
    std::vector<PriceRecord> mBars;
    std::optional<base::Error> mLastFailure;
    base::Subscription mDownload;
};

}  // namespace prices

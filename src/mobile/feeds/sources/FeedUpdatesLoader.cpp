#include "mobile/feeds/sources/FeedUpdatesLoader.h"

#include <algorithm>

#include "base/CrashReport.h"

namespace mobile {

void FeedUpdatesLoader::start(std::string url, base::Loop::Milliseconds period) {
    if (period.count() <= 0 || mPeriod.count() > 0) return;
    mUrl = std::move(url);
    mPeriod = period;
    schedule(mLastLoad ? std::max(period - (mLoop.now() - *mLastLoad), base::Loop::Milliseconds(1)) : period);
}

void FeedUpdatesLoader::stop() {
    mTimer.end();
    mPeriod = {};
}

void FeedUpdatesLoader::schedule(base::Loop::Milliseconds delay) {
    mTimer = mLoop.after(delay, [this] {
        base::CrashReport::log("Load feed updates");
        if (!mTransport.isLoading()) {
            mTransport.load(mUrl);
            mLastLoad = mLoop.now();
        }
        schedule(mPeriod);
    });
}

}  // namespace mobile

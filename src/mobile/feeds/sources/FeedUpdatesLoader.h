// Reloads the video feed on a timer. The time of its last reload survives `stop`, so that a list that is left and
// opened again keeps its rhythm.
#pragma once

#include <optional>
#include <string>

#include "base/Loop.h"
#include "mobile/feeds/sources/VideoFeedXMLTransport.h"

namespace mobile {

class FeedUpdatesLoader {
public:
    // The transport must outlive this object.
    FeedUpdatesLoader(base::Loop& loop, VideoFeedXMLTransport& transport) : mLoop(loop), mTransport(transport) {}

    // Does nothing while it is running, or for a period that is not positive.
    void start(std::string url, base::Loop::Milliseconds period);
    void stop();

private:
    void schedule(base::Loop::Milliseconds delay);

    base::Loop& mLoop;
    VideoFeedXMLTransport& mTransport;
    std::string mUrl;
    base::Loop::Milliseconds mPeriod{0};  // 0 while it is stopped
    std::optional<base::Loop::Milliseconds> mLastLoad;
    base::Subscription mTimer;
};

}  // namespace mobile

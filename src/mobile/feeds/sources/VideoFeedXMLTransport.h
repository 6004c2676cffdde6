// Loads the video feed, a sitemap with the video extension 1.1. A failed load keeps the previous feed.
#pragma once

#include "base/EventDispatcher.h"
#include "mobile/feeds/sources/HttpTransport.h"
#include "mobile/feeds/sources/VideoFeed.h"

namespace mobile {

class VideoFeedXMLTransport final : public base::EventDispatcher {
public:
    static constexpr base::EventType<base::Event> COMPLETE{"complete"};  // a load has ended, also with a failure

    explicit VideoFeedXMLTransport(base::HttpClient& http) : mTransport(http) {}

    static std::optional<VideoFeed> decode(std::string_view bytes);  // none for what is no sitemap

    void load(std::string_view url);  // does nothing while a load is running
    bool isLoading() const { return mTransport.isLoading(); }
    const std::optional<VideoFeed>& loadedFeed() const { return mFeed; }

private:
    HttpTransport mTransport;
    std::optional<VideoFeed> mFeed;
};

}  // namespace mobile

/*
 * Fetches the sitemap through HttpTransport, decodes it and announces the end of the load. The
 * stored feed is replaced before COMPLETE is sent, so listeners can read the new one from
 * loadedFeed().
 */
#include "mobile/feeds/sources/VideoFeedXMLTransport.h"

#include "mobile/feeds/sources/FeedDates.h"
#include "mobile/feeds/sources/FeedDocument.h"

namespace mobile {

std::optional<VideoFeed> VideoFeedXMLTransport::decode(std::string_view bytes) {
    constexpr std::string_view extension = "http://www.google.com/schemas/sitemap-video/1.1";
    const auto root = parseFeedDocument(bytes);
    if (!root || (*root)->name() != "urlset") return std::nullopt;
    VideoFeed feed;
    for (const auto& entry : (*root)->elements("url")) {
        // Each page gets an article, also one without a video, which then has only its location.
        auto& article = *feed.videos.emplace_back(std::make_shared<VideoArticle>());
        article.location = feedField(*entry, "loc");
        for (const auto& video : entry->elements(extension, "video")) {
            article.videoURL = feedField(*video, "content_loc");
            article.title = feedField(*video, "title");
            article.date = readFeedDate(feedField(*video, "publication_date"));
        }
    }
    return feed;
}

void VideoFeedXMLTransport::load(std::string_view url) {
    // Capturing `this` is sound because mTransport is a member and cancels its fetch when
    // destroyed.
    mTransport.loadNews(url, [this](const base::Result<std::string>& body) {
        // A failed fetch and an undecodable body both end as nullopt here and leave mFeed alone.
        if (auto feed = body ? decode(*body) : std::nullopt) mFeed = std::move(feed);
        dispatch(base::Event(COMPLETE));
    });
}

}  // namespace mobile

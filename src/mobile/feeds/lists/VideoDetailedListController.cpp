/*
 * Gathers the videos of successive loads into one sorted list, recognising known ones by location.
 */
#include "mobile/feeds/lists/VideoDetailedListController.h"

namespace mobile {

void VideoDetailedListController::initialize() {
    mItems->setSort(FeedItem::isNewer);
    // Takes in a feed loaded before this list existed, as its COMPLETE has already passed.
    addNewVideos();
    FeedListController::initialize();
    mSubscriptions +=
        mTransport.subscribe(VideoFeedXMLTransport::COMPLETE, [this](base::Event&) { addNewVideos(); });
}

void VideoDetailedListController::addNewVideos() {
    if (!mTransport.loadedFeed()) return;
    const auto known = mVideos.size();
    for (const auto& video : mTransport.loadedFeed()->videos)
        if (mLocations.insert(video->location).second || known == 0) mVideos.push_back(video);
    if (mVideos.size() > known) mItems->setItems(mVideos);
}

void VideoDetailedListController::open(const FeedItem& item) {
    openPage(Screen::showVideo, static_cast<const VideoArticle&>(item).videoURL);
}

}  // namespace mobile

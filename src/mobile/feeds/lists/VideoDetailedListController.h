// The list of videos. It collects those of every load, so that read marks survive a reload.
#pragma once

#include <set>

#include "mobile/feeds/lists/FeedListController.h"
#include "mobile/feeds/sources/VideoFeedXMLTransport.h"

namespace mobile {

class VideoDetailedListController final : public FeedListController {
public:
    VideoDetailedListController(ui::DetailedList& list, VideoFeedXMLTransport& transport)
        : FeedListController(list, std::make_shared<base::ObservableList>(), false), mTransport(transport) {}

    void initialize() override;

private:
    void addNewVideos();
    void open(const FeedItem& item) override;

    VideoFeedXMLTransport& mTransport;
    std::vector<base::ItemRef> mVideos;  // includes those that the search hides
    std::set<std::string> mLocations;
};

}  // namespace mobile

// A tree of feeds, for callers that offer them in folders. The application's own feeds are a flat list
// (`NewsFeedConfig`).
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace mobile {

struct NewsItemBase {
    virtual ~NewsItemBase() = default;

    std::int32_t id = 0;
    std::string name;
    bool changeColor = false;
    std::uint32_t customColor = 0;
};

struct NewsFeed final : NewsItemBase {
    std::string link, localizedName;
    std::int32_t countNews = 0;   // the most articles of one fetch; 0 for all
    std::int32_t updateTime = 0;  // in minutes
};

struct NewsFolder final : NewsItemBase {
    std::vector<std::shared_ptr<NewsItemBase>> children;

    // Both search depth first.
    const NewsItemBase* findItemById(std::int32_t wanted) const;  // this folder included; null if there is none
    std::vector<const NewsFeed*> getNewsFeeds() const;            // the first feed of each link
};

}  // namespace mobile

// The list of articles. A tap opens the article's page.
#pragma once

#include "mobile/feeds/lists/FeedListController.h"

namespace mobile {

class NewsDetailedListController : public FeedListController {
public:
    NewsDetailedListController(ui::DetailedList& list, std::shared_ptr<base::ObservableList> articles,
                               bool isTweetList = false)
        : FeedListController(list, std::move(articles), isTweetList) {}

private:
    bool matches(const FeedItem& item) const override;
    void rememberRead(const FeedItem& item) override;
    void open(const FeedItem& item) override;
};

}  // namespace mobile

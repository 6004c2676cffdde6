// The list of short real-time news. A tap on one that is cut shows its whole text.
#pragma once

#include "mobile/feeds/lists/NewsDetailedListController.h"

namespace mobile {

class NewsTweetListController final : public NewsDetailedListController {
public:
    NewsTweetListController(ui::DetailedList& list, std::shared_ptr<base::ObservableList> tweets)
        : NewsDetailedListController(list, std::move(tweets), true) {}

private:
    void open(const FeedItem& item) override;
};

}  // namespace mobile

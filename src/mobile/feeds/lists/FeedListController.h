// The base of the lists of articles, tweets and videos: their rows, the search and the read marks.
#pragma once

#include "base/SearchText.h"
#include "mobile/feeds/lists/FilteredListController.h"
#include "mobile/feeds/sources/FeedItem.h"
#include "mobile/screens/Screen.h"
#include "mobile/shell/ApplicationAccess.h"

namespace mobile {

class FeedListController : public FilteredListController, protected ApplicationAccess {
public:
    void initialize() override;
    void finalize() override;  // removes the search from the items

protected:
    FeedListController(ui::DetailedList& list, std::shared_ptr<base::ObservableList> items, bool isTweetList)
        : FilteredListController(list), mItems(std::move(items)), mIsTweetList(isTweetList) {}

    virtual bool matches(const FeedItem& item) const { return contains(item.title); }
    virtual void rememberRead(const FeedItem&) {}  // for the next start
    virtual void open(const FeedItem& item) = 0;   // it is marked as read already

    bool contains(std::string_view text) const {
        return base::searchText(text).find(filterText()) != std::string::npos;
    }
    // Shows an http or https address on a web page; for any other the trader gets a message.
    void openPage(PageKey page, const std::string& address);

    const std::shared_ptr<base::ObservableList> mItems;  // of FeedItem

private:
    void applyFilter() override;
    void onSelected(const base::ItemRef& item) override;

    const bool mIsTweetList;
};

}  // namespace mobile

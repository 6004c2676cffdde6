#include "mobile/feeds/lists/FeedListController.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/WebAddress.h"
#include "base/ports/Ports.h"
#include "mobile/feeds/lists/FeedRowRenderer.h"
#include "mobile/feeds/lists/NewsLabelFormatter.h"
#include "mobile/feeds/lists/NewsListItemLayout.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/PageGuard.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/web/WebPageViewController.h"
#include "stage/controls/DataGroup.h"

namespace mobile {

void FeedListController::initialize() {
    FilteredListController::initialize();
    using Today = NewsLabelFormatter::Today;
    mList.setHasHeader(false);
    mList.setDetails({{NewsDetails::Title, "title"}, {NewsDetails::Author, "author"}, {NewsDetails::Date, "date"}});
    mList.setItemRenderer(stage::factory<NewsArticleItemRenderer>());
    mList.setItemLayout(std::make_shared<NewsListItemLayout>(mIsTweetList));
    mList.setLabelFormatter(std::make_shared<NewsLabelFormatter>(
        ports().loop, viewConfig().dateConverter, mIsTweetList ? Today::timeOfDay : Today::hoursAgo));
    mList.setItemStyleFunction([](const base::ItemRef& item, int fieldId) -> std::string_view {
        const auto* entry = dynamic_cast<const FeedItem*>(item.get());
        if (!entry || fieldId != NewsDetails::Title) return "newsDetails";
        return entry->isRead() ? "newsTitleRead" : "newsTitleUnread";
    });
    mList.setDataProvider(mItems);
}

void FeedListController::finalize() {
    FilteredListController::finalize();
    mItems->setFilter({});
    mItems->refresh();
}

void FeedListController::applyFilter() {
    mList.setDataProvider(nullptr);
    mItems->setFilter([this](const base::ItemRef& item) { return matches(static_cast<const FeedItem&>(*item)); });
    mItems->refresh();
    mList.setDataProvider(mItems);
    // The newest that was found is at the top. Above it, there may be the header of a refresh.
    if (auto* rows = mList.dataGroup())
        rows->setVerticalScrollPosition(std::min(0.0, rows->verticalScrollPosition()));
}

void FeedListController::onSelected(const base::ItemRef& item) {
    auto& entry = static_cast<FeedItem&>(*item);
    const bool wasRead = entry.isRead();
    entry.setRead(true);
    if (!wasRead) {
        mItems->update({item});
        rememberRead(entry);
    }
    open(entry);
}

void FeedListController::openPage(PageKey page, const std::string& address) {
    mList.setSelectedIndex(-1);
    if (!PageGuard::isFirstInFrame()) return;
    if (!base::isWebAddress(address)) return MobileAlertFactory().error(base::localizedText("MsgFeedLinkRefused"));
    const auto controller = viewFactory().make(page);
    dynamic_cast<WebPageViewController&>(*controller).url = address;
}

}  // namespace mobile

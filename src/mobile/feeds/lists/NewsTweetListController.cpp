/*
 * Answers a tap on a tweet with a message instead of a page, using the row's arrow as the sign
 * that text was cut.
 */
#include "mobile/feeds/lists/NewsTweetListController.h"

#include "mobile/feeds/lists/FeedRowRenderer.h"
#include "mobile/shell/MobileAlertFactory.h"

namespace mobile {

void NewsTweetListController::open(const FeedItem& item) {
    const auto* row =
        dynamic_cast<FeedRowRenderer*>(mList.rendererAt(static_cast<std::size_t>(mList.selectedIndex())));
    if (!row || !row->showArrow()) return;
    MobileAlertFactory::show(item.title, {.buttons = ui::AlertResult::CANCEL, .titleId = "LbRealTimeNews"});
    // This does not lead back here, as a change without a selected item is dropped.
    mList.setSelectedIndex(-1);
}

}  // namespace mobile

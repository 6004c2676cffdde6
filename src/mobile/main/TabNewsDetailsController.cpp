#include "mobile/main/TabNewsDetailsController.h"

#include "base/NumberText.h"
#include "mobile/feeds/sources/Feeds.h"
#include "mobile/screens/TradingViewId.h"

namespace mobile {

void TabNewsDetailsController::initialize() {
    BaseController::initialize();
    followSelectedFeed();
}

void TabNewsDetailsController::finalize() {
    BaseController::finalize();
    mSubscriptions.clear();
}

void TabNewsDetailsController::followSelectedFeed() {
    auto& news = Feeds::instance().newsAggrigator();
    const auto follow = [this](base::Event&) { followSelectedFeed(); };
    mSubscriptions.clear();
    mSubscriptions += Feeds::instance().subscribe(Feeds::RENEWED, follow);
    mSubscriptions += news.subscribe(NewsAggrigator::CHANGE, follow);
    if (const auto* feed = news.selectedFeed())
        mSubscriptions +=
            feed->articles()->subscribe(base::collectionChange, [this](base::Event&) { writeCount(); });
    writeCount();
}

void TabNewsDetailsController::writeCount() {
    const auto* feed = Feeds::instance().newsAggrigator().selectedFeed();
    setTabText(*mTabs, findTabOfView(*mTabs, TradingViewId::News), "detailsText",
               "(" + base::toText(feed ? feed->articles()->length() : 0) + ")");
}

}  // namespace mobile

// The News tab: lets the trader choose among the feeds, the calendar and the videos, searches the chosen list and
// reloads it when it is pulled down.
#pragma once

#include <chrono>
#include <optional>

#include "mobile/pages/ViewControllerBase.h"

namespace mobile {

class CalloutController;
class FilteredListController;
class TabletNewsView;

class NewsViewController final : public ViewControllerBase {
public:
    static constexpr std::chrono::milliseconds MINIMUM_REFRESH_TIME{1000};

    NewsViewController();

    void initialize() override;
    void activate() override;
    void finalize() override;

private:
    enum class Kind { tweets, articles, calendar, videos };

    TabletNewsView& newsView() const;
    void bindFeeds();
    void unbindFeeds();
    void show(std::size_t position);
    std::shared_ptr<FilteredListController> createList();
    void reload();
    void onLoaded();
    void endUpdate();

    std::vector<Kind> mEntries;  // of the selector; the aggregator's feeds come first
    std::size_t mPosition = 0;
    std::shared_ptr<FilteredListController> mList;      // null while no feeds are bound
    std::shared_ptr<CalloutController> mFilterCallout;  // on the tablet
    std::optional<std::chrono::milliseconds> mRefreshStart;
    base::Subscription mRefreshEnd;
    base::Subscriptions mControls, mSources;
};

}  // namespace mobile

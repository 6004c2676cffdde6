/*
 * Builds one controller for each configured feed, passes their COMPLETE events on as its own, and
 * forwards loading and timed updates to all of them.
 */
#include "mobile/feeds/sources/NewsAggrigator.h"

namespace mobile {

NewsAggrigator::NewsAggrigator(NewsFeedConfig config, base::Loop& loop, base::HttpClient& http)
    : mConfig(std::move(config)) {
    for (const auto& each : mConfig.feeds) {
        // The controllers live on the heap, so mSelected stays valid while the vector grows.
        auto& controller = *mControllers.emplace_back(std::make_unique<AggregatedFeedController>(each, loop, http));
        controller.keep(controller.subscribe(AggregatedFeedController::COMPLETE,
                                             [this](base::Event&) { dispatch(base::Event(COMPLETE)); }));
    }
    if (!mControllers.empty()) mSelected = mControllers.front().get();
}

void NewsAggrigator::setSelectedFeed(std::size_t position) {
    // The range is checked first because feed() throws for a bad position. Selecting the same feed
    // again sends no CHANGE.
    if (position >= mControllers.size() || &feed(position) == mSelected) return;
    mSelected = &feed(position);
    dispatch(base::Event(CHANGE));
}

void NewsAggrigator::load() {
    for (const auto& controller : mControllers) controller->update();
}

void NewsAggrigator::enableAutoUpdates(bool on) {
    for (const auto& controller : mControllers) controller->enableAutoUpdates(on);
}

}  // namespace mobile

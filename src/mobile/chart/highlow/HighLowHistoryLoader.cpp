/*
 * Requests daily bars and keeps asking for older ones until there are enough or an answer brings
 * hardly any more. The history reference is set by CREATED and cleared by finish, and events
 * without it are ignored, so the callback cannot run twice for one load.
 */
#include "mobile/chart/highlow/HighLowHistoryLoader.h"

#include "base/TimeZoneManager.h"
#include "chart/control/ChartComponent.h"
#include "prices/collection/CollectionManager.h"
#include "prices/history/IHistoryBar.h"

namespace mobile {

HighLowHistoryLoader::HighLowHistoryLoader(std::shared_ptr<prices::CollectionManager> histories, Complete complete)
    : mHistories(std::move(histories)), mComplete(std::move(complete)) {}

HighLowHistoryLoader::~HighLowHistoryLoader() {
    // The member is cleared before the removal, so a REMOVED event sent during it finds no history
    // and does not reach the callback.
    if (const auto history = std::exchange(mHistory, nullptr)) mHistories->removeHistory(*history);
}

void HighLowHistoryLoader::load(const chart::ChartComponent& component, std::string_view symbol,
                                prices::PriceType priceType) {
    const auto* periods = component.periodDataProvider();
    const auto* instruments = component.instrDataProvider();
    const auto* daily = periods ? periods->periods().find({1, prices::PeriodUnit::DAY}) : nullptr;
    const auto instrument = instruments ? instruments->getByName(symbol) : nullptr;
    if (!mHistories || !daily || !instrument) return mComplete(nullptr);

    const auto now =
        base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(component.ports().loop.wallClock());
    mHistories->loadHistory(*this, instrument, *daily, priceType, now - std::chrono::days(REQUIRED_DEPTH));
}

void HighLowHistoryLoader::onStatusChanged(prices::HistoryEvent event, const prices::HistoryRef& history,
                                           std::string_view) {
    using enum prices::HistoryEvent;
    if (event == CREATED) mHistory = history;
    if (!mHistory) return;
    if (event == LOADED) onLoaded();
    if (event == ERROR || event == REMOVED) finish(false);
}

void HighLowHistoryLoader::onLoaded() {
    const int bars = mHistory->getLength();
    // If 500 bars are followed by 503, the gain of 3 ends the load as a success with what there
    // is. A first answer of five bars or fewer ends it as well.
    if (bars >= REQUIRED_DEPTH || bars - std::exchange(mLoadedBars, bars) <= MIN_PERIODS) return finish(true);
    mHistories->extentHistory(*mHistory);
}

void HighLowHistoryLoader::finish(bool loaded) {
    const auto history = std::exchange(mHistory, nullptr);
    mHistories->removeHistory(*history);
    // The local reference holds the history during the callback, after which the loader has none.
    // A history that is not made of bars is reported as null.
    mComplete(loaded ? dynamic_cast<const prices::IHistoryBar*>(history.get()) : nullptr);
}

}  // namespace mobile

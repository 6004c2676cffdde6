// The price history that a chart control shows: loads it through the collection manager, extends it into the past,
// and brings the control's areas up to date at each of the manager's notices.
//
// Notices may arrive inside the calls of this class.
#pragma once

#include <chrono>
#include <memory>
#include <optional>

#include "base/Value.h"
#include "chart/control/HistoryController.h"
#include "chart/host/ChartHistoryEvent.h"
#include "prices/collection/CollectionManager.h"
#include "prices/collection/IHistoryListener.h"

namespace chart {

class ChartControl;
class ChartSeriesCollection;

class MainHistory final : private prices::IHistoryListener {
public:
    static constexpr int MAX_EMPTY_LOAD_ATTEMPTS = 10;
    static constexpr int MAX_LOADED_HISTORY_SIZE = 30000;
    static constexpr std::chrono::milliseconds RETRY_DELAY{2000};  // after a failed request for older bars

    using Date = prices::CollectionManager::Date;

    explicit MainHistory(ChartControl& control) : mControl(control) {}
    void finalize();  // removes the history without raising events

    const std::shared_ptr<prices::CollectionManager>& manager() const { return mManager; }
    void setManager(std::shared_ptr<prices::CollectionManager> manager);

    const prices::HistoryRef& history() const { return mHistory; }
    const prices::InstrumentRef& instrument() const { return mInstrument; }
    const std::optional<prices::ServerSupportedPeriod>& period() const { return mPeriod; }
    prices::PriceType priceType() const { return mPriceType; }
    bool isLoading() const { return mLoading; }
    bool isValid() const { return mValid; }

    void load(prices::InstrumentRef instrument, prices::ServerSupportedPeriod period, prices::PriceType priceType,
              Date from, Date to, int initialPeriodRange, int depth);
    void displaySeries(const ChartSeriesCollection& series, bool keepScale);
    void setPriceType(prices::PriceType type);
    void cancelLoading();
    void remove();
    void update();
    bool canExtend() const;
    void extend();
    void postload();
    void updateTail();
    void raiseEndVisible();

private:
    void onStatusChanged(prices::HistoryEvent event, const prices::HistoryRef& history,
                         std::string_view message) override;
    void assign(const prices::HistoryRef& history);
    void start();
    void display();
    void displayFirst();
    void refresh();
    int followPrependedBars();
    void updateIndicators();
    void onReloaded();
    void onError(std::string_view message);
    std::chrono::milliseconds now() const;
    void raise(ChartHistoryEvent::Type type, base::Value tag = {});

    ChartControl& mControl;
    std::shared_ptr<prices::CollectionManager> mManager;
    prices::HistoryRef mHistory;
    HistoryController mPrepended;
    prices::InstrumentRef mInstrument;
    std::optional<prices::ServerSupportedPeriod> mPeriod;
    prices::PriceType mPriceType = prices::PriceType::BID;
    int mInitialPeriodRange = 0;
    int mEmptyLoadAttempts = 0;  // loads in a row that brought no older bars
    std::optional<std::chrono::milliseconds> mExtensionFailedAt;
    bool mLoading = false;
    bool mDisplayed = false;  // this history has had its first display
    bool mValid = false;      // some history has been displayed and was not cancelled
};

}  // namespace chart

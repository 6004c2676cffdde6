// Loads one history per overlay instrument and shares it between the overlays of that instrument.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "prices/ServerSupportedPeriod.h"
#include "prices/collection/IHistoryListener.h"

namespace prices {
class CollectionManager;
}

namespace chart {

class OverlayHistoryRegistry final : private prices::IHistoryListener {
public:
    explicit OverlayHistoryRegistry(std::shared_ptr<prices::CollectionManager> manager)
        : mManager(std::move(manager)) {}
    ~OverlayHistoryRegistry() override { clear(); }

    const std::optional<prices::ServerSupportedPeriod>& period() const { return mPeriod; }
    void setPeriod(const prices::ServerSupportedPeriod& period);  // another period removes all histories
    void clear();

    bool hasHistory(const prices::Instrument& instrument) const { return mEntries.contains(instrument.getName()); }
    // Needs a period. The history may still be loading. The listener gets each of its events once per request.
    prices::HistoryRef requestHistory(prices::IHistoryListener& listener, const prices::InstrumentRef& instrument,
                                      prices::PriceType priceType);
    void releaseHistory(const prices::IHistory& history, prices::IHistoryListener& listener);
    void update();  // reloads the last period of each history

private:
    struct OverlayHistoryRegistryEntry {
        prices::HistoryRef history;
        std::vector<prices::IHistoryListener*> listeners;  // one per outstanding request
    };

    void onStatusChanged(prices::HistoryEvent event, const prices::HistoryRef& history,
                         std::string_view message) override;

    std::shared_ptr<prices::CollectionManager> mManager;
    std::optional<prices::ServerSupportedPeriod> mPeriod;
    std::map<std::string, OverlayHistoryRegistryEntry> mEntries;  // by instrument name
};

}  // namespace chart

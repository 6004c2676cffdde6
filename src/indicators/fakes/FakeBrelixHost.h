// A host for tests and benchmarks. It records repaints and volume requests; histories come from a FakeTransport.
#pragma once

#include <deque>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "base/fakes/SimulatedLoop.h"
#include "indicators/contracts/IBrelixHost.h"
#include "prices/collection/CollectionManager.h"
#include "prices/fakes/FakeQuoteSource.h"
#include "prices/fakes/FakeTransport.h"

namespace indicators {

// Plays the application around an indicator, with its answers held in public members that a test
// can set or read. Volume requests wait in a queue until the test ends the oldest one with
// answerVolumes or finishVolumes, so the test decides when a callback runs. The indicator gets the
// same server and manager that the test can reach. The loop is only borrowed and must outlive the
// host.
class FakeBrelixHost final : public IBrelixHost {
public:
    struct VolumeRequest : MarketVolumeRequest {
        MarketVolumeCallback callback;
    };

    explicit FakeBrelixHost(base::SimulatedLoop& loop)
        : manager(std::make_shared<prices::CollectionManager>(loop, server, quotes)), mLoop(loop) {}

    // Ends the oldest volume request. Each bar in its range gets the record that `volumesAt` returns for its date.
    template <class VolumesAt>
    void answerVolumes(VolumesAt volumesAt) {
        // The queue must not be empty. The reference stays valid through the loop because
        // finishVolumes removes the request only afterwards.
        const auto& request = volumeRequests.front();
        for (int period = 0; period < request.history->getLength(); ++period) {
            const auto date = request.history->getDate(period);
            // Both ends count: for a range from 10:00 to 12:00, hourly bars at 10:00, 11:00 and
            // 12:00 are filled.
            if (date >= request.from && date <= request.to)
                request.volumes->setCandle(MarketVolumeHistory::timeToKey(date), volumesAt(date));
        }
        finishVolumes("");
    }
    void finishVolumes(std::string_view error) {
        // The request leaves the queue before its callback runs, so a callback that asks for
        // volume again adds a new entry and does not disturb this one.
        const auto request = std::move(volumeRequests.front());
        volumeRequests.pop_front();
        request.callback(error);
    }

    base::Loop& loop() const override { return mLoop; }
    std::shared_ptr<prices::ITransport> transport() const override { return server; }
    std::shared_ptr<prices::CollectionManager> historyManager() const override { return manager; }
    void updateView(const IIndicatorInstance& instance) override { repainted.push_back(&instance); }
    bool isVolumeSupported() const override { return supportsVolume; }
    base::CivilTime serverTime() const override { return now; }
    std::shared_ptr<ICalendarTransport> loadCalendar() override { return calendar; }
    void requestMarketVolume(const MarketVolumeRequest& request, MarketVolumeCallback callback) override {
        volumeRequests.push_back({request, std::move(callback)});
    }
    std::string getTradingProperty(std::string_view name, std::string_view defaultValue) const override {
        const auto found = properties.find(name);
        return found == properties.end() ? std::string(defaultValue) : found->second;
    }

    const std::shared_ptr<prices::FakeTransport> server = std::make_shared<prices::FakeTransport>();
    const std::shared_ptr<prices::FakeQuoteSource> quotes = std::make_shared<prices::FakeQuoteSource>();
    // Must stay below server and quotes: members are initialised in the order of declaration, and
    // the manager is built from both.
    const std::shared_ptr<prices::CollectionManager> manager;
    std::shared_ptr<ICalendarTransport> calendar;
    // The comparator std::less<> lets find take a string_view without building a string.
    std::map<std::string, std::string, std::less<>> properties;
    base::CivilTime now = base::CivilTime::of(2024, 3, 6, 12);
    bool supportsVolume = true;
    // Holds plain addresses, one entry per call, which do not keep the instances alive.
    std::vector<const IIndicatorInstance*> repainted;
    std::deque<VolumeRequest> volumeRequests;

private:
    base::SimulatedLoop& mLoop;
};

}  // namespace indicators

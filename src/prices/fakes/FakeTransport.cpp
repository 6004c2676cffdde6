/*
 * Queues history requests and plays the server's part on demand. A request only waits until the
 * test answers or fails it; then its listener is called synchronously, inside the test's own call,
 * oldest request first.
 */
#include "prices/fakes/FakeTransport.h"

#include <stdexcept>
#include <utility>

#include "prices/fakes/SampleBars.h"

namespace prices {

FakeTransport::FakeTransport()
    : instruments{sample::instrument(), std::make_shared<Instrument>("USD/JPY", 3, 0.01),
                  std::make_shared<Instrument>("GBP/USD", 5, 0.0001)} {
    for (const char* code :
         {"t1", "m1", "m5", "m15", "m30", "H1", "H2", "H3", "H4", "H6", "H8", "D1", "W1", "M1"}) {
        // The result is dereferenced unchecked, so a code added to the list must be one that the
        // parser knows.
        const auto period = *Period::fromBarSize(code);
        periods.addSupportedPeriod({code, period.getLength(), period.getUnit()});
    }
}

const ServerSupportedPeriod& FakeTransport::period(std::string_view barSize) const {
    const auto* found = periods.find(Period::fromBarSize(barSize).value());
    if (!found) throw std::invalid_argument("the fake transport has no such period");
    return *found;
}

void FakeTransport::getHistory(std::shared_ptr<ITransportListener> listener, const HistoryRequest& request) {
    waiting.push_back({std::move(listener), request});
}

void FakeTransport::answer(const std::vector<PriceRecord>& prices) {
    const auto listener = takeOldest();
    for (const auto& price : prices) listener->onPrice(price);
    listener->onFinish();
}

void FakeTransport::fail(const std::string& message) { takeOldest()->onError(message); }

void FakeTransport::answerAllFrom(const std::vector<PriceRecord>& prices) {
    // The count is fixed beforehand, so requests that listeners send while being answered wait for
    // the next call instead of prolonging this loop.
    for (auto count = waiting.size(); count > 0; --count) {
        const auto& request = waiting.front().request;
        auto chosen = prices;
        std::erase_if(chosen, [&](const PriceRecord& price) {
            // Both limits are inclusive. A missing one is replaced by the price's own date, which
            // never excludes it.
            return price.date < request.from.value_or(price.date) || price.date > request.to.value_or(price.date);
        });
        // Dropping from the front keeps the newest only if the prices are in ascending order.
        if (request.maximumCount > 0 && std::ssize(chosen) > request.maximumCount)
            chosen.erase(chosen.begin(), chosen.end() - request.maximumCount);
        answer(chosen);
    }
}

std::shared_ptr<ITransportListener> FakeTransport::takeOldest() {
    // Copied before the pop, so the listener outlives its queue entry during the callbacks.
    auto listener = waiting.at(0).listener;
    waiting.pop_front();
    return listener;
}

}  // namespace prices

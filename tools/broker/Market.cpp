#include "broker/Market.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

namespace broker {

namespace {

struct Worth {
    std::string_view name;
    double dollars;
    double restlessness;  // of its daily range, against a currency's
};

constexpr std::array startingWorths{
    Worth{"USD", 1, 0},          Worth{"EUR", 1.0842, 1},    Worth{"JPY", 1 / 149.62, 1},  Worth{"GBP", 1.2675, 1.1},
    Worth{"CHF", 1 / 0.8814, 1}, Worth{"AUD", 0.6538, 1.2},  Worth{"CAD", 1 / 1.3577, .9}, Worth{"NZD", 0.6091, 1.2},
    Worth{"SEK", 1 / 10.412, 1}, Worth{"NOK", 1 / 10.638, 1}, Worth{"XAU", 2034.5, 1.8},   Worth{"XAG", 22.95, 2.5},
    Worth{"US30", 38'972, 1.6},  Worth{"SPX500", 5'078, 1.7}, Worth{"NAS100", 17'933, 2.2}, Worth{"UK100", 7'683 * 1.2675, 1.5},
    Worth{"GER30", 17'556 * 1.0842, 1.7}, Worth{"JPN225", 39'239 / 149.62, 2}, Worth{"USOil", 78.3, 3}, Worth{"Copper", 3.84, 2.4},
};

constexpr double restlessnessPerStep = 0.000024;
constexpr double homesickness = 0.00002;  // what draws each back to where it began

std::size_t worthIndex(std::string_view name) {
    return static_cast<std::size_t>(std::ranges::find(startingWorths, name, &Worth::name) - startingWorths.begin());
}

// What publishing a rate needs of its instrument, looked up once: it happens five times a second for all of them.
struct Legs {
    std::size_t base, contract;
    double scale;
};

const std::vector<Legs>& marketLegs() {
    static const auto legs = [] {
        std::vector<Legs> all;
        for (auto& each : instruments())
            all.push_back({worthIndex(each.base), worthIndex(each.contract), std::pow(10, each.digits)});
        return all;
    }();
    return legs;
}

}  // namespace

QuotesEvent::QuotesEvent(std::vector<int> offerIds) : Event(quotesChanged), offerIds(std::move(offerIds)) {}

Market::Market(base::Loop& loop) : mLoop(loop), mQuotes(instruments().size()) {
    for (auto& each : startingWorths) mWorths.push_back(each.dollars);
    publish();
    setMoving(true);
}

double Market::dollars(std::string_view currency) const {
    return mWorths.at(worthIndex(currency));
}

void Market::setMoving(bool moving) {
    mTicking = moving ? mLoop.every(step, [this] { move(); }) : base::Subscription();
}

void Market::setMiddle(int offerId, double rate) {
    auto& instrument = *findInstrument(offerId);
    // The dollar is the measure of all: a rate that begins with it moves the other side.
    if (instrument.base == "USD") mWorths[worthIndex(instrument.contract)] = 1 / rate;
    else mWorths[worthIndex(instrument.base)] = rate * dollars(instrument.contract);
    publish();
}

void Market::move() {
    for (std::size_t i = 0; i < mWorths.size(); ++i) {
        auto& [name, home, restlessness] = startingWorths[i];
        if (mLoop.random() > 0.35) continue;
        // The sum of three draws falls off to the sides as real moves do.
        const double draw = mLoop.random() + mLoop.random() + mLoop.random() - 1.5;
        mWorths[i] *= std::exp(draw * restlessnessPerStep * restlessness + homesickness * std::log(home / mWorths[i]));
    }
    publish();
}

void Market::publish() {
    const auto now = mLoop.wallClock();
    std::vector<int> changed;
    for (std::size_t i = 0; i < mQuotes.size(); ++i) {
        auto& instrument = instruments()[i];
        auto& quote = mQuotes[i];
        auto& legs = marketLegs()[i];
        const double middle = mWorths[legs.base] / mWorths[legs.contract];
        const double spread = instrument.spread * instrument.pip;
        const double bid = std::round((middle - spread / 2) * legs.scale) / legs.scale;
        const double ask = std::round((bid + spread) * legs.scale) / legs.scale;
        if (bid == quote.bid && ask == quote.ask) continue;
        const bool newDay = std::chrono::floor<std::chrono::days>(now) != std::chrono::floor<std::chrono::days>(quote.time);
        const bool newMinute = std::chrono::floor<std::chrono::minutes>(now) != std::chrono::floor<std::chrono::minutes>(quote.time);
        quote = {instrument.offerId,
                 bid,
                 ask,
                 newDay ? bid : std::min(quote.low, bid),
                 newDay ? ask : std::max(quote.high, ask),
                 newMinute ? 1 : quote.volume + 1,
                 now,
                 ++mLastId};
        changed.push_back(instrument.offerId);
    }
    if (!changed.empty()) dispatch(QuotesEvent(std::move(changed)));
}

}  // namespace broker

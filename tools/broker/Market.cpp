/*
 * Moves a dollar worth for each currency, metal, index and commodity and derives the quotes as
 * ratios of two worths. A timer calls move(), which advances some worths and passes their bits to
 * publish(); that recomputes the affected quotes, records them on tapes and dispatches one event.
 * The constructor has to fill the worths, publish the quotes and look back on today in this order,
 * before the timer starts. setMiddle() also goes through publish(), while past() uses the starting
 * scales and so ignores it.
 */
#include "broker/Market.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "broker/history/InventedPast.h"

namespace broker {

namespace {

using namespace std::chrono_literals;

struct StartingWorth {
    std::string_view name;
    double dollars;
    double restlessness;  // of its daily range, against a currency's
};

// The position of an entry is its bit in the masks that publish() takes. The dollar must stay
// first, as move() leaves out index 0. Worths are in dollars, hence the reciprocal for JPY and the
// pound's worth as a factor for UK100.
constexpr std::array startingWorths{
    StartingWorth{"USD", 1, 0},
    StartingWorth{"EUR", 1.0842, 1},
    StartingWorth{"JPY", 1 / 149.62, 1},
    StartingWorth{"GBP", 1.2675, 1.1},
    StartingWorth{"CHF", 1 / 0.8814, 1},
    StartingWorth{"AUD", 0.6538, 1.2},
    StartingWorth{"CAD", 1 / 1.3577, .9},
    StartingWorth{"NZD", 0.6091, 1.2},
    StartingWorth{"SEK", 1 / 10.412, 1},
    StartingWorth{"NOK", 1 / 10.638, 1},
    StartingWorth{"XAU", 2034.5, 1.8},
    StartingWorth{"XAG", 22.95, 2.5},
    StartingWorth{"US30", 38'972, 1.6},
    StartingWorth{"SPX500", 5'078, 1.7},
    StartingWorth{"NAS100", 17'933, 2.2},
    StartingWorth{"UK100", 7'683 * 1.2675, 1.5},
    StartingWorth{"GER30", 17'556 * 1.0842, 1.7},
    StartingWorth{"JPN225", 39'239 / 149.62, 2},
    StartingWorth{"USOil", 78.3, 3},
    StartingWorth{"Copper", 3.84, 2.4},
};
static_assert(startingWorths.size() <= 32, "they are counted by the bits of a number");

constexpr std::uint32_t everyWorth = ~0u;

// An unknown name gives the size of the table, which is no valid index, so instruments must use
// names listed there.
std::size_t worthIndex(std::string_view name) {
    return static_cast<std::size_t>(std::ranges::find(startingWorths, name, &StartingWorth::name) -
                                    startingWorths.begin());
}

// What publishing a rate needs of its instrument, looked up once: it happens five times a second for all of them.
struct Legs {
    std::size_t base, contract;
    std::uint32_t bits;
    double scale, spread;
};

const std::vector<Legs>& marketLegs() {
    static const auto legs = [] {
        std::vector<Legs> all;
        for (auto& each : instruments()) {
            const auto base = worthIndex(each.base), contract = worthIndex(each.contract);
            // For EUR/USD the bits are 1 << 1 | 1 << 0 = 3, the scale is 100000 and the spread
            // 0.00012.
            all.push_back(
                {base, contract, 1u << base | 1u << contract, std::pow(10, each.digits), each.spread * each.pip});
        }
        return all;
    }();
    return legs;
}

double roundedTo(double scale, double rate) { return std::round(rate * scale) / scale; }

}  // namespace

QuotesEvent::QuotesEvent(std::vector<int> offerIds) : Event(quotesChanged), offerIds(std::move(offerIds)) {}

Market::Market(base::Loop& loop)
    : mLoop(loop),
      mQuotes(instruments().size()),
      mTapes(instruments().size()),
      mTime(loop.wallClock().time_since_epoch()),
      mChance(static_cast<std::uint64_t>(loop.random() * 0x1p53)) {
    for (auto& each : startingWorths) {
        WorthPath path(mChance + mWorths.size() * 0x2545F4914F6CDD1Du, each.restlessness);
        // Dividing by the path's present value makes the worth start at its table value, wherever
        // the path happens to be.
        const double scale = each.dollars / std::exp(path.at(mTime));
        mWorths.push_back({path, scale, each.dollars});
    }
    publish(everyWorth);
    lookBackOnToday();
    setMoving(true);
}

double Market::dealingRate(int offerId, bool buy) const {
    auto& instrument = *findInstrument(offerId);
    // The sell markup of AUD/JPY is 0.3 pips of 0.01 each, so a bid of 97.820 is dealt at 97.823.
    const double markup = (buy ? instrument.buyMarkup : instrument.sellMarkup) * instrument.pip;
    return roundedTo(marketLegs()[static_cast<std::size_t>(offerId - 1)].scale,
                     (buy ? quote(offerId).ask : quote(offerId).bid) + markup);
}

double Market::dollars(std::string_view currency) const {
    if (currency == "USD") return 1;
    for (auto& instrument : instruments()) {
        if (instrument.kind != InstrumentKind::forex) break;
        auto& quote = this->quote(instrument.offerId);
        if (instrument.base == currency && instrument.contract == "USD") return (quote.bid + quote.ask) / 2;
        if (instrument.contract == currency && instrument.base == "USD") return 2 / (quote.bid + quote.ask);
    }
    return mWorths.at(worthIndex(currency)).dollars;
}

void Market::setMoving(bool moving) {
    // Without this, the time of a standstill would be added to the market's time at the next move.
    mLastMove = mLoop.now();
    mTicking = moving ? mLoop.every(step, [this] { move(); }) : base::Subscription();
}

void Market::setMiddle(int offerId, double rate) {
    auto& instrument = *findInstrument(offerId);
    auto& base = mWorths[worthIndex(instrument.base)];
    auto& contract = mWorths[worthIndex(instrument.contract)];
    // The dollar is the measure of all: a rate that begins with it moves the other side.
    auto& moved = instrument.base == "USD" ? contract : base;
    const double dollars = instrument.base == "USD" ? 1 / rate : rate * contract.dollars;
    // The scale changes by the same ratio as the worth, so move() continues from the new rate
    // instead of jumping back. This needs the old worth, which is therefore overwritten only
    // afterwards.
    moved.scale *= dollars / moved.dollars;
    moved.dollars = dollars;
    publish(everyWorth);
}

void Market::move() {
    // Adds the time that really passed, so a late timer does not slow the market.
    mTime += mLoop.now() - std::exchange(mLastMove, mLoop.now());
    std::uint32_t moved = 0;
    for (std::size_t i = 1; i < mWorths.size(); ++i) {
        mChance = mChance * 6364136223846793005u + 1442695040888963407u;
        // The top three bits are zero in about one of eight draws, so at five steps a second a
        // worth moves about every 1.6 seconds. Its path is read at mTime, which makes up for the
        // steps left out.
        if (mChance >> 61 != 0) continue;  // each only now and then, or the screen would never rest
        auto& worth = mWorths[i];
        worth.dollars = worth.scale * std::exp(worth.path.at(mTime));
        moved |= 1u << i;
    }
    publish(moved);
}

void Market::publish(std::uint32_t movedWorths) {
    const auto now = mLoop.wallClock();
    const auto today = beginOfTradingDay(tradingDay(now));
    std::vector<int> changed;
    for (std::size_t i = 0; i < mQuotes.size(); ++i) {
        auto& legs = marketLegs()[i];
        if ((legs.bits & movedWorths) == 0) continue;
        const double middle = mWorths[legs.base].dollars / mWorths[legs.contract].dollars;
        // With a middle of 1.0842, EUR/USD gets the bid 1.08414 and from it the ask 1.08426. As
        // the ask follows from the bid, an unchanged bid means an unchanged quote.
        const double bid = roundedTo(legs.scale, middle - legs.spread / 2);
        auto& quote = mQuotes[i];
        if (bid == quote.bid) continue;
        const double ask = roundedTo(legs.scale, bid + legs.spread);
        const bool newDay = quote.time < today;
        // A day's range starts from the last quote of the day before, so an opening gap counts in
        // it. The very first quote has no id yet and starts from itself.
        const Quote lastClose = quote.id ? quote : Quote{.bid = bid, .ask = ask};  // where a new day opens
        const bool newMinute =
            std::chrono::floor<std::chrono::minutes>(now) != std::chrono::floor<std::chrono::minutes>(quote.time);
        quote = {instruments()[i].offerId,
                 bid,
                 ask,
                 std::min(newDay ? lastClose.bid : quote.low, bid),
                 std::max(newDay ? lastClose.ask : quote.high, ask),
                 newMinute ? 1 : quote.volume + 1,
                 now,
                 ++mLastId};
        mTapes[i].record(now, bid, roundedTo(legs.scale, ask - bid), quote.volume);
        changed.push_back(quote.offerId);
    }
    // Sent after the loop, so listeners find all quotes of the step updated.
    if (!changed.empty()) dispatch(QuotesEvent(std::move(changed)));
}

// The day did not begin with the broker's start. The history shows how it went, and so must the quotes.
void Market::lookBackOnToday() {
    for (auto& quote : mQuotes) {
        const double spread = quote.ask - quote.bid;
        const double scale = marketLegs()[static_cast<std::size_t>(quote.offerId - 1)].scale;
        InventedPast past(*this, quote.offerId);
        for (const auto& today : past.candlesOf(tradingDay(quote.time), InventedPast::Detail::days)) {
            quote.low = std::min(quote.low, today.low);
            // The quote's high is one of the ask, so the spread is added to the candle's.
            quote.high = std::max(quote.high, roundedTo(scale, today.high + spread));
        }
    }
}

Market::Past Market::past(int offerId) const {
    auto& instrument = *findInstrument(offerId);
    auto& base = mWorths[worthIndex(instrument.base)];
    auto& contract = mWorths[worthIndex(instrument.contract)];
    return {base.path, contract.path, base.startingScale / contract.startingScale, instrument};
}

double Market::Past::bid(base::Instant time) {
    const auto marketTime = time.time_since_epoch();
    auto& legs = marketLegs()[static_cast<std::size_t>(mInstrument.offerId - 1)];
    // Equals the base's scale * exp(path) divided by the contract's. With the spread and rounding
    // of publish(), the past fits the live rates.
    const double middle = mScale * std::exp(mBase.at(marketTime) - mContract.at(marketTime));
    return roundedTo(legs.scale, middle - legs.spread / 2);
}

}  // namespace broker

// What grows with the account and with the list of instruments. Each benchmark measures the same work at two sizes.
// Its "growth" is the power of the size that the time follows: 0 means that the size does not matter, 1 that the
// time is in proportion to it, 2 that it is quadratic, which nothing here should be.
//
// The goals: under 40 ms to the painted page of 20,000 positions, under 20 ms for a second in which all their
// prices move, under 1 s for a login with 4,000 instruments.
#include <benchmark/benchmark.h>

#include <cmath>
#include <stdexcept>
#include <string>

#include "Measuring.h"
#include "broker/quil/Server.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"
#include "shot/PaintedClient.h"
#include "shot/Scenarios.h"
#include "stage/controls/List.h"
#include "ui/contracts/FXControllerEvent.h"

namespace {

using namespace driver::literals;

using Records = broker::quil::Tables::Kind;

// `count` records: "#" stands for the record's number, "@" for one of the 30 currency pairs.
std::string recordsOf(int count, std::string_view pattern) {
    std::string text;
    for (int i = 0; i < count; ++i) {
        for (const char c : pattern) {
            // Record 0 gets the number 1000000 and pair 1, record 29 gets pair 30, and record 30
            // starts again with pair 1.
            if (c == '#')
                text += std::to_string(1'000'000 + i);
            else if (c == '@')
                text += std::to_string(i % 30 + 1);
            else
                text += c;
        }
        text += '\n';
    }
    return text;
}

// Has to run before the login, with which the client loads its tables. The positions are spread
// evenly: of 20,000, each of the 30 pairs has 666 or 667. The fields are told apart by their
// place, so the number of semicolons matters.
void addPositions(shot::PaintedClient& client, int count) {
    client.broker.quil().tables().addRecords(
        Records::trades, recordsOf(count, "#;;;;1000101;01000101;@;0;0;01052026090307;1.15;;B;1000;;;;;;;20"));
}

// The two literals form a single pattern and so a single line for each order, spread over the 30
// pairs like the positions.
void addOrders(shot::PaintedClient& client, int count) {
    client.broker.quil().tables().addRecords(
        Records::orders,
        recordsOf(count,
                  "#;;;;01052026090307;W;3;1.05;;;1000101;01000101;@;B;1000;O;-1;;;;;;;;;;;0;0;GTC;;;LE;W;;;;;;;;;;"
                  "Y;;;0;;;;;;N;0"));
}

// Adds one line to each text. The id ties them together: it starts both lines, so an instrument
// and its offer must be added as a pair.
void addInstrument(std::string& instruments, std::string& offers, int id, const std::string& symbol,
                   std::string_view contract, int kind) {
    const auto number = std::to_string(id);
    instruments += number + ";;;;-1.5;0.5;;;;" + symbol + ";" + std::string(contract) + ";1;5;0.0001;" + number +
                   ";0;0;4;T;;;" + std::to_string(kind) + ";;;;1;;0;0;0;0;0;0;O;;;1000\n";
    offers += number + ";Q1;;;01052026090307;1.1;1.2;;;;;;;T;T;1.3;1.0;42\n";
}

// Every pair of so many currencies: most of them need others for their conversion to account money.
void addPairs(shot::PaintedClient& client, int count) {
    // Number 2 becomes XAC and 27 becomes XBB. Two letters are enough for numbers below 676.
    const auto currency = [](int n) {
        return n == 0   ? std::string("USD")
               : n == 1 ? "EUR"
                        : std::string{'X', char('A' + n / 26), char('A' + n % 26)};
    };
    std::string instruments, offers;
    int added = 0;
    // Each pair is made once, with the lower number first. Starting at 2 leaves out the pair of
    // USD and EUR. Currency n adds n pairs, so 100 pairs need 15 currencies and 3900 need 89.
    for (int second = 2; added < count; ++second) {
        for (int first = 0; first < second && added < count; ++first)
            addInstrument(instruments, offers, 1001 + added++, currency(first) + "/" + currency(second),
                          currency(first), 1);
    }
    client.broker.quil().tables().addRecords(Records::instruments, instruments);
    client.broker.quil().tables().addRecords(Records::offers, offers);
}

// The counterpart of addPairs(): the ids start at 1001 too, but the contract currency is always
// USD, so the two show what the mix of currencies costs.
void addShares(shot::PaintedClient& client, int count) {
    std::string instruments, offers;
    for (int i = 0; i < count; ++i)
        addInstrument(instruments, offers, 1001 + i, "SHARE" + std::to_string(i), "USD", 2);
    client.broker.quil().tables().addRecords(Records::instruments, instruments);
    client.broker.quil().tables().addRecords(Records::offers, offers);
}

using Fill = void (*)(shot::PaintedClient&, int count);
using Measure = double (*)(shot::PaintedClient&);  // milliseconds

// Expects the login page. The two seconds after the login belong to the time, so the loading that
// follows it is counted. Other measures call this only to get in and drop the result.
double logIn(shot::PaintedClient& client) {
    return bench::timeOf([&] {
        client.logIn();
        client.advance(2000);
    });
}

// The caption is a template argument so that each page gives a plain function that fits Measure.
// The login and the settling come before the clock starts; the time covers the tap and half a
// simulated second.
template <const char* caption>
double openPage(shot::PaintedClient& client) {
    logIn(client);
    client.broker.market().setMoving(false);
    client.advance(3000);
    client.showTab(caption);
    // Looked up outside the measured part, because the search is the benchmark's work and not the
    // client's.
    const auto& tab = client.visibleText(caption);
    const double time = bench::timeOf([&] {
        client.tap(tab);
        client.advance(500);
    });
    // An empty page would be painted quickly and look like a good result, so it ends the run
    // instead.
    if (client.rows().size() < 5) throw std::runtime_error("the page shows no rows");
    return time;
}

// Arrays with static storage, because a string literal can't be a template argument.
constexpr char rates[] = "Rates", positions[] = "Positions", orders[] = "Orders";

double movePrices(shot::PaintedClient& client) {
    // Called for the open page only; its time is not used.
    openPage<positions>(client);
    auto& market = client.broker.market();
    double fastest = 1e9;
    // The steps go up and down in turn, with two seconds between them for the previous one to be
    // finished. The fastest of the five counts.
    for (const double way : {1.001, 0.999, 1.001, 0.999, 1.001}) {
        client.advance(2000);
        for (const auto& each : broker::instruments())
            market.setMiddle(each.offerId, market.quote(each.offerId).bid * way);
        fastest = std::min(fastest, bench::timeOf([&] { client.advance(1000); }));
    }
    return fastest;
}

// All tables are emptied and loaded again, while the page shows the rows and all of them have just changed.
template <const char* caption>
double reconnect(shot::PaintedClient& client) {
    openPage<caption>(client);
    auto& session = *mobile::TradingApplication::instance().session();
    auto& model = session.dataModel();
    // The rows are copied before the loop, so listeners that change a table while it runs can't
    // disturb it.
    for (const auto& table : {model.offers(), model.openPositions(), model.orders()})
        for (const auto& row : std::vector(table->rows().all())) table->fireRowChanged(row);
    const auto before = model.offers()->getRow(0);
    const double time = bench::timeOf([&] {
        session.forceReconnect();
        client.advance(10'000);
    });
    // After loading again, the first offer must be a different row object. The same one would mean
    // that the reconnection had not replaced the tables.
    if (model.offers()->getRow(0) == before || client.rows().size() < 5)
        throw std::runtime_error("the tables were not loaded again");
    return time;
}

// The trader gives up every second instrument.
double changeSubscriptions(shot::PaintedClient& client) {
    logIn(client);
    client.broker.market().setMoving(false);
    client.advance(3000);
    client.tapControl("accountButton");
    for (const auto& entry : {"BtnSettings"_text, "TTxtSymbols"_text}) client.tapText(entry);
    auto& list = client.control<stage::List>("listSymbols");
    for (const auto& item : std::vector(list.dataProvider()->items()))
        if (item->get("offerId").toInt() % 2 == 1 && item->get("offerId").toInt() > 1000)
            list.dispatch(ui::FXGridEvent(item, ""));
    client.advance(1000);
    // Choosing the symbols is not counted, only leaving the page and the five simulated seconds
    // after it.
    const double time = bench::timeOf([&] {
        client.tapControl("backButton");
        client.advance(5000);
    });
    if (!client.sees("LbFeedback"_text)) throw std::runtime_error("the page of symbols is still open");
    return time;
}

// Both sizes must be above zero and differ, since the growth is divided by the logarithm of their
// ratio.
struct Work {
    Fill fill;
    Measure measure;
    int few, many;
};

void compareSizes(benchmark::State& state, const Work& work) {
    double few = 1e9, many = 1e9;  // the fastest of some runs: the machine is seldom all ours
    for (auto _ : state) {
        for (const auto& [count, time] : {std::pair(work.few, &few), {work.many, &many}}) {
            // A new client for each size and round, so no run finds the records or caches of
            // another. The records are filled in at the login page, before the measure logs in.
            shot::PaintedClient client("resources", *qt::DeviceScreen::find(320));
            shot::walkTo("login", client);
            work.fill(client, count);
            *time = std::min(*time, work.measure(client));
        }
    }
    state.SetLabel(std::to_string(work.few) + " and " + std::to_string(work.many));
    state.counters["few_ms"] = few;
    state.counters["many_ms"] = many;
    // From 1000 to 20,000 the size grows 20 times. If the time goes from 5 to 100 ms, that is log
    // 20 / log 20 = 1; if it stays at 5 ms, the result is 0; if it reaches 2000 ms, 400 times as
    // much, it is 2.
    state.counters["growth"] = std::log(many / few) / std::log(static_cast<double>(work.many) / work.few);
}

void measureSizes(const char* name, const Work& work) {
    // The time shown for an iteration covers both sizes with all their preparation; the counters
    // hold the measured parts.
    benchmark::RegisterBenchmark(name, compareSizes, work)->Unit(benchmark::kMillisecond)->Iterations(3);
}

// Initialized before main() runs, so these benchmarks are registered by the time main() starts
// them, as with the BENCHMARK macro.
const bool areSizesMeasured = [] {
    measureSizes("app_sizes_positions_page", {addPositions, openPage<positions>, 1000, 20'000});
    measureSizes("app_sizes_orders_page", {addOrders, openPage<orders>, 1000, 20'000});
    measureSizes("app_sizes_moving_prices", {addPositions, movePrices, 1000, 20'000});
    measureSizes("app_sizes_login_positions", {addPositions, logIn, 1000, 20'000});
    measureSizes("app_sizes_login_pairs", {addPairs, logIn, 100, 3900});
    measureSizes("app_sizes_login_shares", {addShares, logIn, 100, 3900});
    measureSizes("app_sizes_reconnect_positions", {addPositions, reconnect<positions>, 1000, 20'000});
    measureSizes("app_sizes_reconnect_orders", {addOrders, reconnect<orders>, 1000, 20'000});
    measureSizes("app_sizes_reconnect_pairs", {addPairs, reconnect<rates>, 100, 3900});
    measureSizes("app_sizes_subscribe_pairs", {addPairs, changeSubscriptions, 100, 3900});
    measureSizes("app_sizes_subscribe_shares", {addShares, changeSubscriptions, 100, 3900});
    return true;
}();

}  // namespace

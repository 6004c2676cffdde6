// Deals rows and ticks in random order, some rows twice, and compares all sums and links with a plain
// recalculation.
#include <cmath>
#include <map>
#include <random>

#include "model/order/TradingFixture.h"

namespace model {

namespace {

// What a test instrument is made of. Its offer id is its index in the array below plus one, and
// both adding and ticking rely on that.
struct Instrument {
    const char* symbol;
    std::int32_t type;
    // Zero stands for a pip that was not sent; such an instrument is expected to yield no money.
    double pip;
    // The middle of the random quotes, which run from 0.9 to 1.09 times this value.
    double rate;
    std::int32_t instrBaseUnitSize;
    const char* contractCurrency;
};

// Among them one with its contract in the second currency, one without a unit size, one whose pip nobody sent.
constexpr Instrument instruments[] = {
    {"EUR/USD", 1, 0.0001, 1.1, 0, ""}, {"USD/JPY", 1, 0.01, 110, 0, ""},       {"EUR/GBP", 1, 0.0001, 0.85, 0, ""},
    {"GBP/USD", 1, 0.0001, 1.3, 0, ""}, {"USD/CAD", 1, 0.0001, 1.25, 0, "CAD"}, {"GER30", 2, 1, 12000, 0, "USD"},
    {"USOil", 3, 0, 60, 100, "USD"},
};
// So few ids that positions often share an account, and often name one that was not added yet.
constexpr const char* accountIds[] = {"A1", "A2", "A3"};

// Drives the tables with random steps from a seed and listens to them at the same time. After each
// step the check functions compute the sums and links anew from the plain rows and compare them
// with what the tables keep.
class TradingSumsTest : public TradingFixture,
                        public testing::WithParamInterface<unsigned>,
                        public IRowsCollectionListener {
protected:
    // As a screen that trades the moment it sees a price: now and then a notice changes the tables once more.
    void onRowAdded(const RowRef&) override { meddle(); }
    void onRowUpdate(const RowRef&) override { meddle(); }
    void onRowRemoved(const RowRef&) override { meddle(); }
    // A step changes tables, which sends notices, which lead back here. The flag stops this at one
    // nested step; without it the steps could nest without a limit.
    void meddle() {
        if (isMeddling || below(8) != 0) return;
        isMeddling = true;
        step();
        isMeddling = false;
    }

    // Draws from 0 to limit - 1, so the limit must be at least 1. The standard fixes the engine's
    // numbers but not the distribution's, so a seed may give other steps with another library.
    int below(std::size_t limit) { return std::uniform_int_distribution(0, static_cast<int>(limit) - 1)(random); }
    // Gives null for an empty table, which callers have to expect.
    RowRef any(const Table& table) {
        return table.rowCount() == 0 ? nullptr : table.getRow(below(table.rowCount()));
    }

    void step();
    void addOffer(std::int32_t id);
    void addAccount();
    void addPosition();
    void addOrder();
    void tickAny();
    void removeAny(Table& table) {
        if (auto row = any(table)) table.removeRow(row);
    }

    void check() const;
    void checkAccounts(const std::map<std::string, double>& money) const;
    void checkSummaries() const;
    void checkOrders() const;
    static double moneyOf(const OpenPosition& position);

    std::mt19937 random{GetParam()};
    // Shared by positions and orders, so that an order can name a trade close to its own number.
    int lastTicket = 0;
    bool isMeddling = false;
};

// The weights favour adding and ticking over removing, so the tables fill up. Offers and accounts
// go rarely, one time in eight within their case, because much depends on them.
void TradingSumsTest::step() {
    switch (below(16)) {
        case 0:
            return addOffer(1 + below(std::size(instruments)));
        case 1:
            return below(8) == 0 ? removeAny(offers) : tickAny();
        case 2:
            return addAccount();
        case 3:
            return below(8) == 0 ? removeAny(table<AccountsTable>()) : tickAny();
        case 4:
        case 5:
            return addPosition();
        case 6:
            return below(3) ? addPosition() : tickAny();
        case 7:
            return removeAny(table<OpenPositionsTable>());
        case 8:
        case 9:
            return addOrder();
        case 10:
            return removeAny(table<OrdersTable>());
        case 11:
            // The new lot may be 0, which keeps the position in its table but takes its charges
            // out of the sums.
            if (auto row = any(table<OpenPositionsTable>()))
                change(row, {{"lot", 1000 * below(4)}, {"com", 0.5 * below(9)}});
            return;
        default:
            return tickAny();
    }
}

void TradingSumsTest::addOffer(std::int32_t id) {
    // An offer that is present is mostly left alone, but one time in ten a second row with the
    // same id follows.
    if (offers.findOffer(id) && below(10)) return;
    auto& instrument = instruments[id - 1];
    offers.addRow(make(offers, {{"currency", instrument.symbol},
                                {"offerId", id},
                                {"fractionDigits", 5},
                                {"pip", instrument.pip},
                                {"contractSize", 1},
                                {"instrumentType", instrument.type},
                                {"instrBaseUnitSize", instrument.instrBaseUnitSize},
                                {"contractCurrency", instrument.contractCurrency}}));
}

void TradingSumsTest::addAccount() {
    auto id = accountIds[below(std::size(accountIds))];
    // Here too one time in ten a second row with the same id is added. The balance of 1000 is the
    // base on which the check of the equity builds.
    if (!table<AccountsTable>().findAccount(id) || below(10) == 0)
        putAccount({{"accountId", id}, {"balance", 1000.0}, {"baseUnitSize", 1000}});
}

void TradingSumsTest::addPosition() {
    // One time in ten the last number is used again, which can repeat a trade id or give a trade
    // to an order that came first. The offer and the account may be absent, and the lot may be 0.
    // Braced lists are evaluated from left to right, so the draws keep their order.
    putPosition({{"tradeId", "T" + std::to_string(below(10) ? ++lastTicket : lastTicket)},
                 {"offerId", 1 + below(std::size(instruments))},
                 {"accountId", accountIds[below(std::size(accountIds))]},
                 {"sellBuy", below(2) ? "B" : "S"},
                 {"lot", 1000 * below(5)},
                 {"open", 1 + 0.01 * below(20)},
                 {"com", 1.0 * below(3)},
                 {"roll", 0.25 * below(3)}});
}

void TradingSumsTest::addOrder() {
    // The ticket is raised before the trade id is built from it. After order O20 the trade is one
    // of T20 down to T9: a position that exists, one that has gone, one that may still come, or
    // none at all. One order in five names no trade.
    putOrder({{"orderId", "O" + std::to_string(++lastTicket)},
              {"offerId", 1 + below(std::size(instruments))},
              {"accountId", accountIds[below(std::size(accountIds))]},
              {"stage", below(4) ? "C" : "O"},
              {"tradeId", below(5) ? "T" + std::to_string(lastTicket - below(12)) : ""},
              {"sellBuy", below(2) ? "B" : "S"},
              {"side", below(2) ? 1 : -1},
              {"rate", 1 + 0.01 * below(20)},
              {"ocoBulkId", below(3)}});
}

void TradingSumsTest::tickAny() {
    auto offer = std::static_pointer_cast<Offer>(any(offers));
    if (!offer) return;
    // One tick in thirty is zero, as if the quote had been lost, and the sums must stay finite
    // then.
    auto rate = below(30) == 0 ? 0 : instruments[offer->offerId() - 1].rate * (0.9 + 0.01 * below(20));
    tick(offer, rate, rate * 1.0002);
}

// Works out the profit of a position from nothing but its fields and its offer. It ignores the
// account, because summaries count positions whose account is absent.
double TradingSumsTest::moneyOf(const OpenPosition& position) {
    auto& offer = position.offer();
    if (!offer || offer->pip() == 0) return 0;
    auto close = position.isBuy() ? offer->sell() : offer->buy();
    // True for a buy with the contract in the first currency and for a sell with it in the second.
    // For USD/CAD with its contract in CAD, a buy therefore loses when the rate rises.
    bool winsWithTheRate = position.isBuy() == offer->isFirstCurrencyContract();
    auto difference = winsWithTheRate ? close - position.open() : position.open() - close;
    // A lot of 2000 is 2 units in forex, 20 for an instrument with a unit size of 100, and 2000
    // where no unit size was sent. The lower bound of 1 prevents a division by zero.
    auto units = position.lot() / (offer->isForex() ? 1000.0 : std::max(1, offer->instrBaseUnitSize()));
    return difference / offer->pip() * units * offer->calcPipCost(close, 1000);
}

void TradingSumsTest::check() const {
    std::map<std::string, double> money;
    for (auto& row : table<OpenPositionsTable>().rows().all()) {
        auto& position = static_cast<OpenPosition&>(*row);
        // Compares the pointers themselves. With two rows of one id the position must hold the row
        // that the table finds, and null if there is none.
        ASSERT_EQ(position.offer(), offers.findOffer(position.offerId()));
        if (position.offer()) {
            ASSERT_TRUE(position.offer()->trades().contains(&position));
            ASSERT_TRUE(std::isfinite(position.pl()) && std::isfinite(position.lotPL()));
            // Without an account a position itself shows no profit, although the summary still
            // counts it.
            ASSERT_NEAR(position.grossPL(), position.account() ? moneyOf(position) : 0, 1e-6);
        }
        money[position.accountId()] += position.grossPL();
    }
    checkAccounts(money);
    checkSummaries();
    checkOrders();
}

void TradingSumsTest::checkAccounts(const std::map<std::string, double>& money) const {
    for (auto& row : table<AccountsTable>().rows().all()) {
        auto& account = static_cast<Account&>(*row);
        auto expected = money.find(account.accountId());
        // If two rows share an id, the money belongs to the one that the table finds, and the
        // other must show zero.
        bool counts = expected != money.end() && table<AccountsTable>().findAccount(account.accountId()) == row;
        ASSERT_NEAR(account.grossPL(), counts ? expected->second : 0, 1e-6);
        ASSERT_NEAR(account.equity(), 1000 + account.grossPL(), 1e-6);
    }
}

void TradingSumsTest::checkSummaries() const {
    // The initial zeros matter, since the map creates an entry at its first use.
    struct Sum {
        double money = 0, charges = 0, lots = 0;
        int count = 0;
    };
    std::map<std::int32_t, Sum> sums;
    for (auto& row : table<OpenPositionsTable>().rows().all()) {
        auto& position = static_cast<OpenPosition&>(*row);
        auto& sum = sums[position.offerId()];
        ++sum.count;
        sum.lots += position.isBuy() ? position.lot() : -position.lot();
        sum.money += moneyOf(position);
        // Charges count for positions with a lot. Those with lot 0 still add to the number of
        // trades.
        if (position.lot() != 0) sum.charges += position.roll() - position.com();
    }
    // One summary for each offer id in use, whether or not its instrument exists. Comparing the
    // numbers first also matters because the lookup below would add an entry for an unknown id.
    ASSERT_EQ(table<SummariesTable>().rowCount(), sums.size());
    for (auto& row : table<SummariesTable>().rows().all()) {
        auto& summary = static_cast<Summary&>(*row);
        auto& expected = sums[summary.offerId()];
        ASSERT_EQ(summary.tradesCount(), expected.count);
        // The lots are whole thousands, which doubles hold exactly, so no tolerance is needed.
        ASSERT_EQ(summary.lotBuy() - summary.lotSell(), expected.lots);
        ASSERT_EQ(summary.offer(), offers.findOffer(summary.offerId()));
        // Without an offer there are no prices, so the amounts and profits of this row are not
        // compared.
        if (!summary.offer()) continue;
        ASSERT_TRUE(summary.offer()->summaries().contains(&summary));
        ASSERT_NEAR(summary.amountK(), expected.lots / 1000, 1e-6);
        ASSERT_NEAR(summary.grossPL(), expected.money, 1e-6);
        ASSERT_NEAR(summary.netPL(), expected.money + expected.charges, 1e-6);
    }
}

void TradingSumsTest::checkOrders() const {
    for (auto& row : table<OrdersTable>().rows().all()) {
        auto& order = static_cast<Order&>(*row);
        ASSERT_EQ(order.offer(), offers.findOffer(order.offerId()));
        // An entry order may carry a trade id too, but must not be tied to the position. With a
        // repeated trade id, the position that the table finds is the right one.
        auto trade = order.isClosingOrder() ? table<OpenPositionsTable>().findPosition(order.tradeId()) : nullptr;
        ASSERT_EQ(order.trade(), trade);
        ASSERT_TRUE(!trade || trade->closingOrders().contains(&order));
        // Links run both ways: whoever an order points to must list it among its closing orders.
        ASSERT_TRUE(!order.openingOrder() || order.openingOrder()->closingOrders().contains(&order));
        // An order has an OCO row exactly when it has a bulk id and is not a closing order.
        ASSERT_EQ(order.ocoOrder() != nullptr, order.ocoBulkId() != 0 && !order.isClosingOrder());
    }
}

}  // namespace

TEST_P(TradingSumsTest, holdWhateverComesWhen) {
    // From here on a change to these tables can set off another step in the middle of the first.
    for (auto& table : model.mainGroup().tables()) table->rows().addListener(this);
    for (int i = 0; i < 500; ++i) {
        step();
        // A fatal assertion leaves just the function it stands in, so the loop has to ask for it.
        // Checking after each step names the first one that broke a sum.
        ASSERT_NO_FATAL_FAILURE(check()) << "after step " << i;
    }
    // Must come before the clearing, or the notices about removed rows could add new ones and the
    // tables would not end up empty.
    for (auto& table : model.mainGroup().tables()) table->rows().removeListener(this);
    model.clearTables();
    EXPECT_EQ(table<SummariesTable>().rowCount(), 0u);
    EXPECT_EQ(table<OCOOrderTable>().rowCount(), 0u);
}

// The end of the range is excluded, so the seeds are 1 to 5.
INSTANTIATE_TEST_SUITE_P(Seeds, TradingSumsTest, testing::Range(1u, 6u));

}  // namespace model

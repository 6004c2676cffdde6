/*
 * Fills a model with accounts, offers, positions and orders, and then sends made-up quotes through
 * it. The constructor adds the rows in that order, because later rows name earlier ones by id, and
 * then opens the details of account A0. For each offer mOffers keeps the row of the main group and
 * the row of that account's group; tick() writes the same quote to both, and flush() puts a tick
 * of each offer into one server update. mQuotes counts the ticks and gives a quote both its rate
 * and its time.
 */
#include "TradingDay.h"

#include <array>
#include <string>

#include "model/CalculationSettings.h"
#include "model/TradingProperties.h"
#include "model/offer/OffersTable.h"
#include "model/tables/AccountTableGroup.h"
#include "model/tables/ITableGroupManager.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"

namespace bench {

namespace {

using Fields = std::vector<std::pair<std::string_view, base::Value>>;

void addRow(model::Table& table, const Fields& fields) {
    auto row = table.createRow();
    for (auto& [name, value] : fields) row->setObject(name, value);
    table.addRow(row);
}

// Majors against the dollar, and of every four instruments one cross that needs two of them.
std::string symbolOf(int number) {
    // A C and two letters: 0 is CAA and 27 is CBB. The names repeat from 676 on.
    auto currency = [](int n) {
        return std::string{'C', static_cast<char>('A' + n / 26 % 26), static_cast<char>('A' + n % 26)};
    };
    // Instrument 3 is CAB/CAC, which needs CAB/USD and CAC/USD. Those are instruments 1 and 2, so
    // they are added before it.
    return number % 4 == 3 ? currency(number - 2) + "/" + currency(number - 1) : currency(number) + "/USD";
}

}  // namespace

TradingDay::TradingDay(const TradingDaySize& size) : mModel(mLoop) {
    mModel.properties().setProperty("MARKET_OPEN", "Y");
    mModel.properties().setProperty("BASE_UNIT_SIZE", "1000");
    mModel.applyTradingProperties(model::UserKind::Trader);
    for (int i = 0; i < size.accounts; ++i) {
        addRow(*mModel.accounts(),
               {{"accountId", "A" + std::to_string(i)}, {"balance", 50000.0}, {"baseUnitSize", 1000}});
    }
    for (int i = 0; i < size.offers; ++i) addOffer(i);
    addPositions(size);
    addOrders(size);

    auto group = mModel.tableGroupManager().createAccountDetails("A0");
    for (auto table :
         {group->offers(), group->openPositions(), group->orders(), group->summary(), mModel.accounts()}) {
        mModel.viewManager().getSharedView(*table)->setUpdatePeriod(std::chrono::seconds(1));
    }
    for (int i = 0; i < size.offers; ++i) {
        mOffers.push_back({mModel.mainGroup().get<model::OffersTable>()->findOffer(i + 1),
                           group->get<model::OffersTable>()->findOffer(i + 1)});
    }
}

void TradingDay::addOffer(int number) {
    addRow(*mModel.offers(), {{"currency", symbolOf(number)},
                              {"offerId", number + 1},
                              {"fractionDigits", 5},
                              {"pip", 0.0001},
                              {"contractSize", 1},
                              {"sell", 1.2345},
                              {"buy", 1.2347}});
}

void TradingDay::addPositions(const TradingDaySize& size) {
    for (int i = 0; i < size.positions + size.positionsOnFirst; ++i) {
        // The first positionsOnFirst positions go to offer 0, the rest in turn to the others. With
        // 50 offers and none on the first, position 50 gets 1 + 50 % 49 = 2. This needs at least
        // two offers, or the divisor is zero.
        int offer = i < size.positionsOnFirst ? 0 : 1 + i % (size.offers - 1);
        addRow(*mModel.openPositions(), {{"tradeId", "T" + std::to_string(i)},
                                         {"offerId", offer + 1},
                                         {"accountId", "A" + std::to_string(i % size.accounts)},
                                         {"lot", 10000},
                                         {"sellBuy", i % 3 == 0 ? "S" : "B"},
                                         {"open", 1.2}});
    }
}

void TradingDay::addOrders(const TradingDaySize& size) {
    for (int i = 0; i < size.orders; ++i) {
        bool closes = i % 2 == 0;  // every other one is a stop, and every fourth trails
        // Order i and position i fall to the same account, as both take i % accounts, so a closing
        // order shares the account of the trade it names.
        addRow(*mModel.orders(), {{"orderId", "O" + std::to_string(i)},
                                  {"offerId", 1 + i % size.offers},
                                  {"accountId", "A" + std::to_string(i % size.accounts)},
                                  {"lot", 10000},
                                  {"sellBuy", "S"},
                                  {"stage", closes ? "C" : "O"},
                                  {"side", -1},
                                  {"rate", 1.1},
                                  {"tradeId", closes ? "T" + std::to_string(i) : "E" + std::to_string(i)},
                                  {"trailingRate", 1.2345},
                                  {"trailingMinMove", i % 4 == 0 ? 10 : 0}});
    }
}

void TradingDay::tick(std::size_t number) {
    ++mQuotes;
    // 7 and 101 have no common factor, so the rate takes 101 values from 1.2345 to 1.2355 before
    // it repeats. A count of 1 adds 7 steps, and a count of 15 adds 105 % 101 = 4.
    double rate = 1.2345 + 0.00001 * (mQuotes * 7 % 101);
    for (auto& offer : mOffers[number]) {
        // The two rows belong to different groups, so each update has to go through the row's own
        // table.
        auto& table = offer->table();
        table.startRowUpdate(offer);
        offer->setSell(rate);
        offer->setBuy(rate + 0.0002);
        offer->setTime(base::CivilTime(mQuotes));
        table.finishRowUpdate(offer);
    }
}

void TradingDay::flush() {
    mModel.onBeforeServerUpdate();
    for (std::size_t i = 0; i < mOffers.size(); ++i) tick(i);
    mModel.onAfterServerUpdate();
}

}  // namespace bench

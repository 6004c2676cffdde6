// Table texts that are far larger than any real one: their cost stays bounded, and a table that lacks rows says so.
#include <ctime>

#include "model/offer/Offer.h"
#include "model/offer/OfferMarketDepth.h"
#include "net/quil/TablesFixture.h"
#include "net/quil/tables/ServerTable.h"

namespace net::quil {
namespace {

// Builds long update texts and measures their cost. Its texts go through the same `update` as
// those of the ordinary table tests.
class HostileTables : public TablesFixture {
protected:
    // In `record`, "#" stands for the row's number.
    static std::string inserts(const ServerTable& table, int first, int count, std::string_view record = "#") {
        // For a table with the id "T", first 5 and count 2, this gives "T;I;5" and "T;I;6", each
        // ended by a line break. Every "#" in the record gets the same number.
        std::string lines;
        for (int number = first; number < first + count; ++number) {
            lines.append(table.id).append(";I;");
            for (const char each : record) lines += each == '#' ? std::to_string(number) : std::string(1, each);
            lines += '\n';
        }
        return lines;
    }
    double processorSecondsOf(const std::string& lines) {
        // `std::clock` counts processor time, so waiting for other programs adds little to the
        // result.
        const auto start = std::clock();
        update(lines);
        return static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
    }
};

TEST_F(HostileTables, InsertsCostTheSameInAFullTableAsInAnEmptyOne) {
    const std::pair<const ServerTable*, const char*> tables[] = {
        {&ServerTable::orders, "O#;x;x;x;;W;3;1.05;x;#;A1;;7;S;20;S;-1"},
        {&ServerTable::trades, "#;x;x;x;A1;;7"},
        {&ServerTable::closedTrades, "#;x;x;x;A1;;7"},
    };
    addInstrument();
    for (const auto& [table, record] : tables) {
        const double first = processorSecondsOf(inserts(*table, 0, 1000, record));
        // Cost that grows with the table's size would be about 8000² - 1000² against 1000², hence
        // the 63 in the message. Steady cost gives 7, and the limit of 20 leaves room for noise
        // between the two.
        const double sevenTimesAsMany = processorSecondsOf(inserts(*table, 1000, 7000, record));
        EXPECT_EQ(model.mainGroup().getTable(table->type)->rowCount(), 8000u);
        EXPECT_LT(sevenTimesAsMany, 20 * first) << table->id << ": quadratic cost would be 63 times as much";
    }
}

// The first entry sets the price of 1.1 and each of the 100,000 others is an offset of one step
// below it. The depth must stay short, but the best price has to survive the cut.
TEST_F(HostileTables, ALineOfEndlessDepthIsCutOff) {
    addInstrument();
    std::string line = std::string(ServerTable::offersWithDepth.id) + ";U;7;Q;;;T01+1100";
    for (int i = 0; i < 100'000; ++i) line += ";T01-1";
    update(line);
    const auto offer = model::asOffer(model.offers()->getRow(0));
    EXPECT_EQ(offer->sell(), 1.1);
    EXPECT_LT(offer->marketDepth().sell().length(), 1000u);
}

TEST_F(HostileTables, ATableWithTooManyRowsIsIncompleteAndStaysUpToDate) {
    update(inserts(ServerTable::closedTrades, 0, 26'000));
    // The exact limit is left open. Deleting ticket 7 shows that early rows were kept and that a
    // table in error still follows updates.
    const auto count = model.closedPositions()->rowCount();
    EXPECT_LT(count, 26'000u);
    EXPECT_EQ(model.closedPositions()->status(), model::TableStatus::Error);
    update(std::string(ServerTable::closedTrades.id) + ";D;7");
    EXPECT_EQ(model.closedPositions()->rowCount(), count - 1);
}

TEST_F(HostileTables, TooManyUpdatesForALoadingTableMakeItsLoadFail) {
    // Returns the status after Ready was set, because the table may turn that into an error.
    const auto load = [this](const std::string& meanwhile) {
        model.orders()->setStatus(model::TableStatus::Loading);
        update(meanwhile);
        model.orders()->setStatus(model::TableStatus::Ready);
        return model.orders()->status();
    };
    // About 20 million characters wait here, too many to keep, so the load can't count as
    // complete. The next load, with one short update, must not inherit the failure.
    EXPECT_EQ(load(inserts(ServerTable::orders, 0, 20, "#;" + std::string(1'000'000, 'x'))),
              model::TableStatus::Error);
    EXPECT_EQ(load(inserts(ServerTable::orders, 0, 1)), model::TableStatus::Ready);
}

}  // namespace
}  // namespace net::quil

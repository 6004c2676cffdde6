/*
 * Compares the text that the tables make of broker data with stored lines and with values worked
 * out here. In the first test the account row comes from a book with one open trade, while the
 * trades, the order and the quote are local values. Times come from the simulated loop, so the
 * expected dates are fixed.
 */
#include "broker/quil/Tables.h"

#include <gtest/gtest.h>

#include "base/fakes/SimulatedLoop.h"
#include "broker/quil/RowText.h"
#include "net/vectors/QuilVectors.h"

namespace {

using namespace std::chrono_literals;

TEST(BrokerQuilTables, WriteTheLinesThatClientsRead) {
    base::SimulatedLoop loop;
    broker::Market market(loop);
    market.setMoving(false);
    broker::Book book(loop, market);
    const broker::quil::Tables tables(market, book);
    book.addAccount({"1000101", "01000101", "trader", 50'000'00});
    ASSERT_TRUE(book.openTrade("1000101", 1, true, 1'000));

    const auto noon = loop.wallClock();
    const broker::Trade trade{"20260003", "1000101", 1, true, 1'000, 1.10006, noon};
    broker::ClosedTrade closed{trade, 1.10194, noon + 5min, "20260009", 188};
    broker::Order order{"20260005", "20260004", "1000101", 1, true, 1'000};
    order.rate = 1.09;
    order.time = noon;
    // A table name that no branch handles leaves `written` empty, so its line fails unless the
    // stored text is empty too.
    for (auto& line : vectors::tableLines) {
        const std::string_view table = line.table;
        std::string written;
        if (table == "ACCT") written = tables.row(*book.account("1000101"));
        if (table == "TRADE") written = tables.row(trade);
        if (table == "CLSDTRADE") written = tables.row(closed);
        if (table == "ORDER") written = tables.row(order);
        if (table == "OFFER")
            written = tables.row(broker::Quote{1, 1.09994, 1.10006, 1.09994, 1.10006, 12, noon, 77});
        if (table == "INSTRMT") written = tables.row(*broker::findInstrument(2), 'T');
        // Skips two characters and cuts the rest to the stored line's length, so only that stretch
        // is compared.
        if (table == "LEVERAGE") written = tables.leverages().substr(2, std::string_view(line.text).size());
        EXPECT_EQ(written, line.text) << table;
    }
}

TEST(BrokerQuilTables, TakeFieldsInAnyOrder) {
    // Column 2 is not set and stays an empty field. The semicolon inside a value becomes a space,
    // since it would otherwise split the field.
    EXPECT_EQ(broker::quil::RowText().at(3, "last").at(1, "a;b").at(0, 7).text(), "7;a b;;last");
}

// Worked out by hand from the description of packed depth.
TEST(BrokerQuilTables, PackTheDepthBehindTheFirstRate) {
    base::SimulatedLoop loop;
    broker::Market market(loop);
    broker::Book book(loop, market);
    const auto row =
        broker::quil::Tables(market, book).depthRow({2, 149.613, 149.626, 149.1, 150.2, 1, loop.wallClock(), 5});
    EXPECT_TRUE(row.starts_with("2;5;01052026120000;;T0")) << row;
    // The first rate is in thousandths and the others are differences from it: 149.626 - 149.613
    // gives +13, 149.1 gives -513 and 150.2 gives +587.
    EXPECT_NE(row.find("+149613-"), row.npos) << row;
    EXPECT_NE(row.find("+13-"), row.npos) << row;
    EXPECT_TRUE(row.ends_with(";T7-513;T8+587")) << row;
}

}  // namespace

/*
 * Checks how instruments are compared by place and that the saved text holds only places that
 * differ from the default.
 */
#include <gtest/gtest.h>

#include "base/Record.h"
#include "ui/trading/SymbolSortOrder.h"

namespace {

base::ItemRef offerRow(const char* symbol, int place, int id) {
    auto row = std::make_shared<base::Record>();
    row->set("currency", symbol);
    row->set("defaultSortOrder", place);
    row->set("offerId", id);
    return row;
}

TEST(SymbolSortOrderTest, RemembersOnlyWhatTheTraderMoved) {
    const auto euro = offerRow("EUR/USD", 1, 1), pound = offerRow("GBP/USD", 2, 3),
               gold = offerRow("XAU/USD", 2, 2);
    ui::SymbolSortOrder order;
    EXPECT_EQ(order.compare(euro, pound), -1);
    EXPECT_EQ(order.compare(pound, gold), 1);  // equal places: the older instrument first
    EXPECT_EQ(order.compare(gold, gold), 0);
    order.setSortIndex(euro, 3);
    EXPECT_EQ(order.compare(euro, pound), 1);
    EXPECT_EQ(order.saveToString(), "EUR/USD=3,");

    ui::SymbolSortOrder later;
    // Only the first entry is well formed. GBP/USD has no value and keeps its default of 2, while
    // the unreadable x gives gold 0.
    later.loadFromString(order.saveToString() + "GBP/USD,XAU/USD=x,a=b=c,");
    EXPECT_EQ(later.getSortIndex(euro), 3);
    EXPECT_EQ(later.getSortIndex(pound), 2);
    EXPECT_EQ(later.getSortIndex(gold), 0);
    // Back at its default of 1, the euro no longer needs an entry.
    order.setSortIndex(euro, 1);
    EXPECT_EQ(order.saveToString(), "");
}

}  // namespace

// What the tables say about their columns, compared with what the figures do.
#include <gmock/gmock.h>

#include <map>
#include <set>

#include "model/order/TradingFixture.h"

namespace model {
namespace {

// Fills the tables with a buy and a sell of two instruments, so each column under test has rows to
// show a figure in.
class ColumnTraits : public TradingFixture {
protected:
    using Names = std::set<std::string>;

    // The offers are members and therefore exist before this body runs, although they are declared
    // at the end of the class.
    ColumnTraits() {
        putAccount({{"accountId", "7"}, {"balance", 10'000}, {"usdMr", 100}, {"usdMr3", 50}});
        for (const auto& [id, offer] : {std::pair("1", euro), std::pair("2", yen)}) {
            for (const char* side : {"B", "S"}) {
                // Buys and sells differ in lot and opening rate, since equal ones could cancel out
                // in a net figure. Roll, commission and profit aren't zero, because a sum of zeros
                // would look like a column that isn't summed.
                const Fields fields{{"tradeId", std::string(id) + side},
                                    {"orderId", std::string(id) + side},
                                    {"offerId", offer->offerId()},
                                    {"accountId", "7"},
                                    {"sellBuy", side},
                                    {"lot", *side == 'B' ? 2000 : 1000},
                                    {"open", *side == 'B' ? 1.1 : 1.15},
                                    {"rate", 1.1},
                                    {"close", 1.2},
                                    {"roll", 3},
                                    {"com", 4},
                                    {"grossPL", 5},
                                    {"stage", "O"}};
                putPosition(fields);
                putClosed(fields);
                putOrder(fields);
            }
        }
    }

    template <class Use>
    void forFigures(Use use) const {
        for (const auto& table : model.mainGroup().tables()) {
            for (const auto& field : table->fields()) {
                for (const auto& row : table->rows().all()) use(*table, field, *row);
            }
        }
    }
    // Several tables have columns of the same name, and without the type in front they would merge
    // in a set.
    static std::string nameOf(const Table& table, const std::string& field) {
        return std::string(typeName(table.type())) + " " + field;
    }

    const OfferRef euro = add("EUR/USD", 1.2, 1.21), yen = add("USD/JPY", 1.2, 1.21);
};

TEST_F(ColumnTraits, LiveFiguresAreThoseThatFollowThePrices) {
    // The key holds the row's address, so the rows must stay the same objects until the second
    // pass.
    std::map<std::pair<const Row*, std::string>, std::string> before;
    forFigures([&](auto&, auto& field, auto& row) { before[{&row, field}] = row.getObject(field).toText(); });
    for (const auto& offer : {euro, yen})
        change(offer, {{"sell", 1.31}, {"buy", 1.33}, {"high", 1.4}, {"low", 1.01}});
    // Some figures may wait for the end of the batch, so it comes before the second reading.
    model.onAfterServerUpdate();
    Names moved, live;
    forFigures([&](auto& table, auto& field, auto& row) {
        if (table.isLiveField(field)) live.insert(nameOf(table, field));
        if (before[{&row, field}] != row.getObject(field).toText()) moved.insert(nameOf(table, field));
    });
    // Equal sets catch both errors: a column that moves undeclared and one that is declared but
    // stands still.
    EXPECT_EQ(moved, live);
}

TEST_F(ColumnTraits, TotalsAreOfThoseThatTheTotalRowSumsUp) {
    Names summed, described;
    for (const auto& table : model.mainGroup().tables()) {
        const auto total = table->createRow(), empty = table->createRow();
        // A table that makes no rows can't have a total, and one without rows would prove nothing.
        if (!total || table->rowCount() == 0) continue;
        total->resetTotal();
        for (const auto& row : table->rows().all()) total->recalcTotal(*row, 1);
        for (const auto& field : table->fields()) {
            if (table->isTotalField(field)) described.insert(nameOf(*table, field));
            // A column counts as summed if the total differs from a fresh row that nothing was
            // added to.
            if (!total->getObject(field).looselyEquals(empty->getObject(field)))
                summed.insert(nameOf(*table, field));
        }
    }
    EXPECT_EQ(summed, described);
}

}  // namespace
}  // namespace model

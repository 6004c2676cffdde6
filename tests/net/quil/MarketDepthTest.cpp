/*
 * Checks how packed depth entries become price levels and the offer's own prices. An entry
 * consists of an optional letter, a side (0 sells, 1 buys), an amount, a signed price and perhaps
 * a counterparty. The first price is the base, and the others are offsets from it. `levels` writes
 * out both sides so that a whole record can be compared at once.
 */
#include "model/offer/OfferMarketDepth.h"
#include "model/offer/OffersTable.h"
#include "model/tables/AccountTableGroup.h"
#include "net/quil/TablesFixture.h"

namespace net::quil {
namespace {

class MarketDepthTest : public TablesFixture {
protected:
    // "0.121x100000 LP | 0.123x250000": the sell levels, then the buy levels.
    std::string levels() {
        // The offer has to exist, so tests call `addInstrument` before this.
        auto& depth = model.mainGroup().get<model::OffersTable>()->findOffer(7)->marketDepth();
        std::string text;
        for (auto* side : {&depth.sell(), &depth.buy()}) {
            if (side == &depth.buy()) text += "|";
            for (std::size_t i = 0; i < side->length(); ++i) {
                const auto& level = *side->getItem(static_cast<std::ptrdiff_t>(i));
                text += base::toText(level.rate()) + "x" + base::toText(level.amount) + level.counterParty + " ";
            }
        }
        return text;
    }
};

// A price step is 0.001 here and amounts count in thousands. "T1250+123" is a buy level of 250000
// at 0.123, and "0100-2-LP" a sell level two steps lower, at 0.121. The entries for 7 and 8 are
// the low, 123 - 5, and the high, 123 + 9.
TEST_F(MarketDepthTest, ReadsPackedEntries) {
    addInstrument();
    update("DOFFER;I;7;Q1;01052026090307;x;T1250+123;0100-2-LP;N1300+1;7-5;8+9");
    const auto offer = model.mainGroup().get<model::OffersTable>()->findOffer(7);
    EXPECT_EQ(levels(), "0.121x100000LP |0.123x250000 0.124x300000 ");
    EXPECT_EQ(offer->sell(), 0.121);
    EXPECT_EQ(offer->buy(), 0.123);
    EXPECT_TRUE(offer->buyTradable());
    EXPECT_EQ(offer->low(), 0.118);
    EXPECT_EQ(offer->high(), 0.132);
    EXPECT_EQ(session.quotes, std::vector<std::string>{"EUR/USD 0.121 0.123"});
}

TEST_F(MarketDepthTest, EachRecordReplacesTheDepth) {
    addInstrument();
    const struct {
        const char* fields;
        const char* levels;
    } cases[] = {
        {"01+100;01+1;01-1;11+5", "0.101x1000 0.1x1000 0.099x1000 |0.105x1000 "},
        {"!=", "0.101x1000 0.1x1000 0.099x1000 |0.105x1000 "},  // no news
        {"01+200;11-2-A+B-C;1;1x;;T;+3;1a+3;11+b", "0.2x1000 |0.198x1000A+B-C "},
        {";01+1", "|"},  // offsets from nothing are no prices
        {"0+300;X1+2", "0.3x0 |0.302x0 "},
    };
    // All cases hit the same offer, so "!=" must leave the levels of the case before. In the
    // third, everything after the second sign is the counterparty, signs included, and the
    // malformed entries are skipped. In the fourth, the empty first entry leaves no base, which
    // clears both sides.
    for (const auto& [fields, expected] : cases) {
        update(std::string("DOFFER;U;7;!=;!=;!=;") + fields);
        EXPECT_EQ(levels(), expected) << fields;
    }
    EXPECT_FALSE(model.mainGroup().get<model::OffersTable>()->findOffer(7)->buyTradable());
}

TEST_F(MarketDepthTest, DetailedGroupsHaveTheirOwn) {
    addInstrument();
    answer(5, "A1");
    const auto group = model.tableGroupManager().createAccountDetails("A1");
    update("DOFFER;U;7;!=;!=;!=;01+100;11+5");
    const auto copy = group->get<model::OffersTable>()->findOffer(7);
    EXPECT_EQ(copy->sell(), 0.1);
    ASSERT_EQ(copy->marketDepth().buy().length(), 1u);
    // The values are equal, so only the addresses show that the group has a depth of its own.
    EXPECT_NE(&copy->marketDepth(), &model.mainGroup().get<model::OffersTable>()->findOffer(7)->marketDepth());
}

}  // namespace
}  // namespace net::quil

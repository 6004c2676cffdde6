/*
 * Checks how the server's text tables become rows of the client's model. Text is first cut into
 * numbered lines and fields; an answer is then read as records of one table, while an update line
 * names its table and an action before the record. Both paths end in the same model tables, which
 * the tests read back by field name. The fixture's `answer` and `update` feed the text in, and its
 * `session` notes the quotes and clock times that come out. Order matters in many tests, because
 * rows, properties and waiting updates carry over from one step to the next.
 */
#include "net/quil/tables/DasProcessor.h"

#include "model/offer/OffersTable.h"
#include "model/tables/AccountTableGroup.h"
#include "net/quil/TablesFixture.h"
#include "net/quil/tables/DasTokenizer.h"
#include "net/quil/tables/ServerTable.h"

namespace net::quil {
namespace {

// "0[a][b]1[]" for two lines, the first with two fields.
std::string tokens(std::string_view text) {
    // The line number is written even when a line has no fields, so an empty text gives "0" and a
    // final line break shows up as one more bare number.
    std::string result;
    DasTokenizer tokenizer(text);
    while (tokenizer.nextLine()) {
        result += std::to_string(tokenizer.line());
        for (int field = 0; tokenizer.nextField(); ++field) {
            EXPECT_EQ(tokenizer.field(), field);
            result += "[" + std::string(tokenizer.value()) + "]";
        }
    }
    return result;
}

TEST(DasTokenizer, CutsLinesAndFields) {
    const struct {
        const char* text;
        const char* tokens;
    } cases[] = {
        {"", "0"},
        {"a", "0[a]"},
        {"a;", "0[a]"},
        {"a;\n", "0[a][]1"},
        {";a", "0[][a]"},
        {"a;b\n\nc", "0[a][b]1[]2[c]"},
        {"a;b\r\nc\r\n", "0[a][b\r]1[c\r]2"},
        {"\n", "0[]1"},
        {" a ;\"b;c\"", "0[ a ][\"b][c\"]"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(tokens(text), expected) << text;
}

using DasProcessorTest = TablesFixture;

// Guards the table descriptions against the model: a field name that the row doesn't know, or
// knows without a setter, fails here by name instead of being lost while a table is read.
TEST_F(DasProcessorTest, EveryFieldOfTheServersTablesIsOneOfTheRow) {
    for (const auto* table : {&ServerTable::accounts, &ServerTable::orders, &ServerTable::offers,
                              &ServerTable::instruments, &ServerTable::offersWithDepth, &ServerTable::messages,
                              &ServerTable::closedTrades, &ServerTable::leverageProfiles, &ServerTable::trades}) {
        const auto row = model.mainGroup().getTable(table->type)->createRow();
        int last = -1;
        for (const auto& field : table->fields) {
            const auto* target = row->fields().find(field.name);
            EXPECT_TRUE(target && target->set) << table->id << " " << field.name;
            // Indexes must rise strictly, so neither a duplicate nor a field listed out of order
            // passes. The start at -1 lets the first field have index 0.
            EXPECT_GT(field.index, last) << table->id << " " << field.name;
            last = field.index;
        }
    }
}

// Fields are found by position alone, so each "x" holds a place that this test doesn't look at.
// Adding or dropping one shifts every later value of that record.
TEST_F(DasProcessorTest, AnswersFillTheTables) {
    addInstrument();
    answer(9, "7;Q1;x;x;01052026090307;1.1;1.2;x;x;x;x;x;x;T;N;1.3;1.0;42");
    answer(5,
           "A1;x;x;x;1000.5;10;N;Account one;x;x;Trader;x;x;32;x;11;12;13;x;x;x;x;x;x;x;x;x;x;x;x;x;P;3;4;Y;x;x;"
           "9.9;x;1000;x;x;x;x;x;L1;x;O1");
    answer(8,
           "O7;x;x;x;01052026090307;W;3;1.05;x;T1;A1;Account one;7;B;20;O;-1;x;x;x;x;x;x;x;x;x;x;5;1.01;GTC;x;x;LE;"
           "W;x;x;x;x;x;x;x;x;x;1;x;33;-2.5;x;x;x;x;;N;1;O6;02052026000000");
    answer(10,
           "T1;x;x;x;A1;Account one;7;-1.5;2;01052026090307;1.15;x;S;30;x;x;x;x;x;x;55.5;x;x;x;x;x;x;x;x;20260107");
    answer(67,
           "C1;x;x;x;A1;Account one;7;-0.5;3;77.7;01052026090307;01062026100408;1.11;x;1.12;x;B;40;x;x;x;x;x;x;x;x;"
           "x;x;x;x;x;x;x;x;20260109");
    // Both lines belong to profile L1 and differ only in the offer, yet they must give two rows.
    // The row count at the end of the test checks that.
    answer(138, "L1;7;1.5;2.5;3.5\nL1;8;4;5;6");
    update("MAIL;I;M1;x;x;01052026090307;Desk;1;2;Hello;About");

    // The server writes month, day, year and then the time: "01052026090307" is 5 January 2026,
    // 09:03:07. In the same way the order's "02052026000000" is 5 February.
    const auto time = base::CivilTime::of(2026, 1, 5, 9, 3, 7);
    const struct {
        model::Table* table;
        const char* field;
        base::Value value;
    } fields[] = {
        {model.offers(), "currency", "EUR/USD"},
        {model.offers(), "rollB", -1.5},
        {model.offers(), "rollS", 0.5},
        {model.offers(), "contractSize", 10},
        {model.offers(), "pip", 0.01},
        {model.offers(), "defaultSortOrder", 3},
        {model.offers(), "subscriptionType", 0},
        {model.offers(), "maxQuantity", 100},
        {model.offers(), "instrBaseUnitSize", 1000},
        {model.offers(), "valueDate", "20260108"},
        {model.offers(), "quoteId", "Q1"},
        {model.offers(), "time", time},
        {model.offers(), "sell", 1.1},
        {model.offers(), "buy", 1.2},
        {model.offers(), "sellTradable", true},
        {model.offers(), "buyTradable", false},
        {model.offers(), "high", 1.3},
        {model.offers(), "low", 1.0},
        {model.offers(), "volume", 42},
        {model.accounts(), "balance", 1000.5},
        {model.accounts(), "usdMr", 10.},
        {model.accounts(), "mc", "N"},
        {model.accounts(), "traderName", "Trader"},
        {model.accounts(), "kind", "32"},
        {model.accounts(), "usdMr3", 11.},
        {model.accounts(), "m2mEquity", 12.},
        {model.accounts(), "nontradableEquity", 13.},
        {model.accounts(), "marginReqType", "P"},
        {model.accounts(), "hedging", "Y"},
        {model.accounts(), "amountLimit", 9},
        {model.accounts(), "leverageProfileId", "L1"},
        {model.accounts(), "ownerLoginId", "O1"},
        {model.orders(), "time", time},
        {model.orders(), "statusCode", "W"},
        {model.orders(), "rate", 1.05},
        {model.orders(), "tradeId", "T1"},
        {model.orders(), "accountId", "A1"},
        {model.orders(), "offerId", 7},
        {model.orders(), "sellBuy", "B"},
        {model.orders(), "lot", 20},
        {model.orders(), "stage", "O"},
        {model.orders(), "side", -1},
        {model.orders(), "trailingMinMove", 5},
        {model.orders(), "trailingRate", 1.01},
        {model.orders(), "fixType", "LE"},
        {model.orders(), "ocoBulkId", 33},
        {model.orders(), "pegOffset", -2.5},
        {model.orders(), "pegBaseType", -1},
        {model.orders(), "contingencyType", 1},
        {model.orders(), "primaryOrderId", "O6"},
        {model.orders(), "expireDate", base::CivilTime::of(2026, 2, 5)},
        {model.openPositions(), "accountId", "A1"},
        {model.openPositions(), "roll", -1.5},
        {model.openPositions(), "com", 2.},
        {model.openPositions(), "time", time},
        {model.openPositions(), "open", 1.15},
        {model.openPositions(), "isBuy", false},
        {model.openPositions(), "lot", 30},
        {model.openPositions(), "usedMargin", 55.5},
        {model.openPositions(), "valueDate", "20260107"},
        {model.closedPositions(), "roll", -0.5},
        {model.closedPositions(), "com", 3.},
        {model.closedPositions(), "grossPL", 77.7},
        {model.closedPositions(), "closeTime", base::CivilTime::of(2026, 1, 6, 10, 4, 8)},
        {model.closedPositions(), "open", 1.11},
        {model.closedPositions(), "close", 1.12},
        {model.closedPositions(), "isBuy", true},
        {model.closedPositions(), "lot", 40},
        {model.messages(), "time", time},
        {model.messages(), "from", "Desk"},
        {model.messages(), "text", "Hello"},
        {model.messages(), "subject", "About"},
        {model.leverageProfiles(), "usedMarginEntry", 3.5},
    };
    for (const auto& [table, field, value] : fields) {
        // This has to stop the test, since the next line reads row 0.
        ASSERT_GE(table->rowCount(), 1u) << field;
        // Comparing the texts lets one list hold strings, numbers, flags and times. It also shows
        // conversions: the account's "9.9" must arrive as an amountLimit of 9.
        EXPECT_EQ(table->getRow(0)->getObject(field).toText(), value.toText()) << table->transportName() << field;
    }
    EXPECT_EQ(model.leverageProfiles()->rowCount(), 2u);
}

// A repeated answer must find its rows again by key: the ticket for positions, profile and offer
// together for leverage. The blank line and the final line break in the positions must not add
// rows either.
TEST_F(DasProcessorTest, TheSameAnswerTwiceLeavesOneOfEachRow) {
    for (int i = 0; i < 2; ++i) {
        addInstrument();
        answer(10, "T1;x;x;x;A1;;7\n\nT2;x;x;x;A1;;7\n");
        answer(138, "L1;7;1.5\nL1;8;4");
    }
    EXPECT_EQ(model.offers()->rowCount(), 1u);
    EXPECT_EQ(model.openPositions()->rowCount(), 2u);
    EXPECT_EQ(model.leverageProfiles()->rowCount(), 2u);
}

// The steps share one table, so each expected text builds on the rows that the step before left.
// "!=" keeps a value, and so does a record that ends early: the second insert of O1 changes its
// rate to 2.5 and leaves the lot at 20. Unknown actions, unknown tables and lines without a record
// change nothing. In a new row an unreadable rate and a missing lot both read as 0.
TEST_F(DasProcessorTest, UpdatesInsertChangeAndDelete) {
    const struct {
        const char* lines;
        const char* orders;
    } steps[] = {
        // "ID:LOT RATE "
        {"ORDER;I;O1;x;x;x;;W;0;1.5;x;;A1;;7;B;10", "O1:10 1.5 "},
        {"ORDER;U;O1;!=;!=;!=;!=;!=;!=;!=;!=;!=;!=;!=;!=;!=;20", "O1:20 1.5 "},  // the others keep their places
        {"ORDER;U;O2;x;x;x;;W;0;2.5", "O1:20 1.5 "},                             // no such order
        {"ORDER;I;O1;x;x;x;;W;0;2.5", "O1:20 2.5 "},                             // it is there: changed
        {"ORDER;X;O1;x;x;x;;W;0;3.5\nWHAT;U;O1;x\nORDER\n\nORDER;D\nORDER;U", "O1:20 2.5 "},
        {"ORDER;D;O9;x", "O1:20 2.5 "},
        {"ORDER;I;O2;x;x;x;;W;0;abc\nORDER;D;O1;x;x", "O2:0 0 "},
    };
    for (const auto& [lines, expected] : steps) {
        update(lines);
        std::string orders;
        for (const auto& row : model.orders()->rows().all()) {
            orders += row->getObject("orderId").toText() + ":" + row->getObject("lot").toText() + " " +
                      row->getObject("rate").toText() + " ";
        }
        EXPECT_EQ(orders, expected) << lines;
    }
}

// While a table is loading, its updates wait, because the rows they refer to may come only with
// the answer. They are applied once the status turns to Ready, in this order: the answer brings O1
// and O2, then O1 gets its new rate, O2 goes and O3 is added.
TEST_F(DasProcessorTest, UpdatesWaitForTheAnswerOfALoadingTable) {
    model.orders()->setStatus(model::TableStatus::Loading);
    update("ORDER;U;O1;!=;!=;!=;!=;!=;!=;2.5\nORDER;D;O2\nORDER;I;O3;x;x;x;;W;0;3.5");
    EXPECT_EQ(model.orders()->rowCount(), 0u);
    answer(8, "O1;x;x;x;;W;5;1.5\nO2;x;x;x;;W;0;1.5");
    EXPECT_EQ(model.orders()->rowCount(), 2u);
    // A failed load must not apply the waiting updates, nor lose them: the later change to Ready
    // still brings them in.
    model.orders()->setStatus(model::TableStatus::Error);
    EXPECT_EQ(model.orders()->rowCount(), 2u);
    model.orders()->setStatus(model::TableStatus::Ready);
    ASSERT_EQ(model.orders()->rowCount(), 2u);
    // The row count is 2 before and after, so only the contents prove that the updates ran. The
    // rate comes from the update, the lifetime of 5 from the answer, because the update has "!="
    // in that place.
    EXPECT_EQ(model.orders()->getRow(0)->getNumber("rate"), 2.5);
    EXPECT_EQ(model.orders()->getRow(0)->getInt("lifetime"), 5);
    EXPECT_EQ(model.orders()->getRow(1)->getString("orderId"), "O3");
}

// `finalize` has to drop the waiting updates. Otherwise the insert of O3 would turn up in the
// table when the next load becomes ready.
TEST_F(DasProcessorTest, WhatWaitedForALostSessionNeverComes) {
    model.orders()->setStatus(model::TableStatus::Loading);
    update("ORDER;I;O3;x;x;x;;W;0;3.5");
    tables->finalize();
    model.orders()->setStatus(model::TableStatus::Ready);
    EXPECT_EQ(model.orders()->rowCount(), 0u);
}

// A group for one account receives only the rows of that account, and later changes must still
// find their way there. The second update has "!=" in place of the account and the delete has
// nothing but the ticket, so the account must come from the row already stored.
TEST_F(DasProcessorTest, DetailedGroupsFollow) {
    answer(5, "A1\nA2");
    const auto first = model.tableGroupManager().createAccountDetails("A1");
    const auto second = model.tableGroupManager().createAccountDetails("A2");
    update("TRADE;I;T1;x;x;x;A1;;7;0;0;;1.5");
    EXPECT_EQ(first->openPositions()->rowCount(), 1u);
    EXPECT_EQ(second->openPositions()->rowCount(), 0u);
    update("TRADE;U;T1;!=;!=;!=;!=;!=;!=;!=;!=;!=;2.5");
    EXPECT_EQ(first->openPositions()->getRow(0)->getNumber("open"), 2.5);
    update("TRADE;D;T1");
    EXPECT_EQ(first->openPositions()->rowCount(), 0u);
}

// The prices create the offer's row, but without a symbol no quote can be told. The instrument
// then fills in the same row, which is why the count stays at 1.
TEST_F(DasProcessorTest, PricesMayComeBeforeTheirInstrument) {
    answer(9, "7;Q1;x;x;01052026090307;1.1;1.2");
    EXPECT_TRUE(session.quotes.empty());
    auto& offers = *model.mainGroup().get<model::OffersTable>();
    EXPECT_FALSE(offers.hadInstrumentUpdate());
    addInstrument();
    EXPECT_TRUE(offers.hadInstrumentUpdate());
    ASSERT_EQ(offers.rowCount(), 1u);
    EXPECT_EQ(offers.findOffer("EUR/USD")->profitCurrency(), "USD");  // worked out from the symbol
    update("OFFER;U;7;!=;!=;!=;!=;1.15");
    // Only the sell price is sent here. The 1.2 is the buy price that came before the instrument,
    // so this also shows that it was kept. A single quote in the list means that the instrument
    // itself announced none.
    EXPECT_EQ(session.quotes, std::vector<std::string>{"EUR/USD 1.15 1.2"});
}

// The key of a row is profile and offer together. An update of L1 for offer 8 must therefore leave
// both L1 for offer 7 and L2 for offer 8 alone, and an update for L1 and offer 4 finds nothing to
// change.
TEST_F(DasProcessorTest, AnInstrumentOfALeverageProfileChangesAlone) {
    answer(138, "L1;7;1;1;1\nL1;8;2;2;2\nL2;8;3;3;3");
    update("LEVERAGE;U;L1;8;9\nLEVERAGE;I;L2;8;5;5;5\nLEVERAGE;U;L1;4;9");
    std::string margins;
    for (const auto& row : model.leverageProfiles()->rows().all()) {
        margins += row->getString("profileId") + row->getString("offerId") + ":" +
                   row->getObject("usedMargin").toText() + row->getObject("usedMarginEntry").toText() + " ";
    }
    // Read "L18:92" as profile L1, offer 8, usedMargin 9 from the update and usedMarginEntry 2
    // from the answer.
    EXPECT_EQ(margins, "L17:11 L18:92 L28:55 ");
}

// The rule NON_CHANGED_VALUE chooses the text that means "no change", here "~" in place of "!=".
TEST_F(DasProcessorTest, RulesBecomeProperties) {
    int changes = 0;
    const auto subscription =
        model.properties().subscribe(model::propertyChange, [&](model::PropertyChangeEvent&) { ++changes; });
    answer(3, "NON_CHANGED_VALUE;~\nSHOW_MR;MMR;x;x;no\nBASE_CRNCY;EUR\n");
    EXPECT_EQ(model.properties().getPropertyStr("SHOW_MR"), "MMR");
    EXPECT_EQ(changes, 0);
    // An update has its new value in the fifth field of the record, while an insert has it in the
    // second, like the answer. Deleting BASE_CRNCY has no effect, and its update with "~" keeps
    // EUR.
    update("PARAM;U;SHOW_MR;x;x;x;EMR\nPARAM;I;NEW;1\nPARAM;D;BASE_CRNCY\nPARAM;U;BASE_CRNCY;x;x;x;~");
    EXPECT_EQ(model.properties().getPropertyStr("SHOW_MR"), "EMR");
    EXPECT_EQ(model.properties().getPropertyStr("NEW"), "1");
    EXPECT_EQ(model.properties().accountCurrency(), "EUR");
    // The first answer raises no event, and these four updates raise one in all.
    EXPECT_EQ(changes, 1);
}

// The time is the second field of the header. An hour of -1 stands for a header that must not
// touch the clock.
TEST_F(DasProcessorTest, TheHeaderSetsTheServersClock) {
    const struct {
        const char* header;
        const char* zone;
        int hour;
    } cases[] = {
        {"x;01052026093000;y", "", 9},
        {"x;01052026093000", "America/New_York", 4},  // with a server in UTC
        {"x;!=", "", -1},
        {"x;0105", "", -1},  // unreadable: the clock runs on
        {"x", "", -1},
    };
    for (const auto& [header, zone, hour] : cases) {
        session.times.clear();
        // The properties outlive a case, so both are set every time, if only to an empty text. In
        // the second case 09:30 in UTC becomes 04:30 in New York, which is five hours behind in
        // January.
        model.properties().setProperty("SERVER_TIME_UTC", *zone ? "UTC" : "");
        model.properties().setProperty("BASE_TIME_ZONE", zone);
        tables->processMessage(header);
        ASSERT_EQ(session.times.size(), hour < 0 ? 0u : 1u) << header;
        if (hour >= 0) EXPECT_EQ(session.times[0], base::CivilTime::of(2026, 1, 5, hour, 30)) << header;
    }
}

// The first line of the answer is a header, and the values come from the first record after it, so
// 456 is not looked at.
TEST_F(DasProcessorTest, AnswersOfOrdersHaveNamedValues) {
    const auto created = tables->processResponse(34, "x;y\n123;Y;z\n456;N");
    EXPECT_EQ(created->get("OrderId").toText(), "123");
    EXPECT_EQ(created->get("DealerIntervention").toText(), "Y");
    // With no header in front, the only line is taken for one and no order is found. Type 31 gives
    // a response without named values, and type 19 gives none at all.
    EXPECT_FALSE(tables->processResponse(34, "123;Y")->has("OrderId"));
    EXPECT_TRUE(tables->processResponse(31, "x\n123")->fields().empty());
    EXPECT_EQ(tables->processResponse(19, "x\n123"), nullptr);
}

}  // namespace
}  // namespace net::quil

// Holds the client to what the documents of the servers say, byte by byte. The practice broker is held to the same.
#include <gtest/gtest.h>

#include "model/account/LeverageProfileTable.h"
#include "model/commands/Parties.h"
#include "model/offer/OfferMarketDepth.h"
#include "model/tables/TableGroup.h"
#include "net/quil/TablesFixture.h"
#include "net/quil/WireFixture.h"
#include "net/session/price/ByteArrayPriceDecoderEx.h"
#include "net/session/price/ISymbolInfoProvider.h"
#include "net/session/price/PriceCache.h"
#include "net/vectors/QuilVectors.h"
#include "net/vectors/QuoteVectors.h"

namespace {

struct NoSymbols final : net::ISymbolInfoProvider {
    std::optional<net::SymbolInfo> getInfo(std::int32_t) override { return std::nullopt; }
};

const std::optional<net::RateMessageEntry>& entryOf(const net::MarketDataMessage& message, int type) {
    return type == 0   ? message.sellEntry
           : type == 1 ? message.buyEntry
           : type == 7 ? message.lowEntry
                       : message.highEntry;
}

TEST(Vectors, QuotesAreRead) {
    const base::Context context;
    base::SimulatedLoop loop;
    const auto symbols = std::make_shared<NoSymbols>();
    for (auto& unit : vectors::quoteUnits) {
        SCOPED_TRACE(unit.name);
        net::PriceCache cache(loop, symbols);
        net::ByteArrayPriceDecoder plain(symbols);
        net::ByteArrayPriceDecoderEx extended(symbols);
        (unit.extended ? extended : plain).decodeData(vectors::fromHex(unit.bytes), cache, {});
        ASSERT_EQ(cache.pending().size(), unit.quotes.size());
        for (auto& quote : unit.quotes) {
            auto& message = cache.pending().at(quote.offerId);
            EXPECT_EQ(message.volume(), quote.volume);
            if (unit.extended) EXPECT_EQ(static_cast<double>(message.date().milliseconds()), quote.time);
            std::size_t levels[2] = {};
            for (auto& entry : quote.entries) {
                auto& read = entryOf(message, entry.type);
                ASSERT_TRUE(read);
                EXPECT_DOUBLE_EQ(read->rate, entry.price);
                if (entry.type > 1) continue;
                EXPECT_EQ(read->tradable, entry.tradable);
                auto& side = entry.type == 0 ? message.marketDepth->sell() : message.marketDepth->buy();
                const auto level = side.getItem(levels[entry.type]++);
                EXPECT_EQ(level->amount, entry.amount);
                EXPECT_EQ(level->counterParty, entry.counterParty);
            }
        }
    }
}

struct QuilTableVectors : net::quil::TablesFixture {
    model::Table& tableOf(std::string_view name) {
        if (name == "ACCT") return *model.accounts();
        if (name == "TRADE") return *model.openPositions();
        if (name == "CLSDTRADE") return *model.closedPositions();
        if (name == "ORDER") return *model.orders();
        if (name == "LEVERAGE") return *model.leverageProfiles();
        return *model.offers();
    }
};

TEST_F(QuilTableVectors, AreRead) {
    addInstrument("1", "EUR/USD", 5, "0.0001");
    for (auto& line : vectors::tableLines) {
        answer(line.commandId, std::string(line.text) + "\n");
        auto& [key, id] = line.fields.front();
        const auto row = tableOf(line.table).findRow(key, std::string(id));
        ASSERT_TRUE(row) << line.table;
        for (auto& [field, value] : line.fields)
            EXPECT_EQ(row->get(field).toText(), value) << line.table << " " << field;
    }
}

struct QuilRequestVectors : net::quil::WireFixture {
    // As it went out, with the vector's ids in place of the session's own.
    std::string lastSent(std::string_view requestId, std::string_view sessionId = "{SID}") {
        const auto& [name, value] = http.exchanges.back()->request.headers.front();
        const auto bytes = base::fromBase64(value).value();
        auto text = name == "QUIL_HEADER" ? bytes : base::inflate(bytes).value();
        replace(text, sent().back()->text("112"), requestId);
        replace(text, "SID7", sessionId);
        return text;
    }
    static void replace(std::string& text, std::string_view what, std::string_view by) {
        for (auto at = text.find(what); at != text.npos; at = text.find(what, at + by.size()))
            text.replace(at, what.size(), by);
    }
};

TEST_F(QuilRequestVectors, AreWritten) {
    model::Parties::instance().operatingSystem = "Test 1.0";
    model::Parties::instance().applicationName = "AmbrelPhone";
    auto session = makeSession();
    session->login({"{ID}", "{SUBID}", "trader", "practice", "EXTRA=3,5,139,9,138", "1234", "10.0.0.7"});
    EXPECT_EQ(lastSent("NewSession-5-7-1"), vectors::quilBatch(vectors::quilLogin));

    session = makeSession();
    session->login({"P1", "PRACTICE", "trader", "practice"});
    answerFirst(waiting(), "BF", {{"926", "1"}, {"927", "0\nSID7;20;101\n"}});
    session->setParameter("POLL_INSTRUMENT", "1,2");
    loop.advance(std::chrono::seconds(4));
    EXPECT_EQ(lastSent("{SID}-2"), vectors::quilBatch(vectors::quilPoll));
}

}  // namespace

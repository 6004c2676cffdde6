// The bytes are typed from the description of the two forms.
#include <gtest/gtest.h>

#include <map>

#include "base/ByteReader.h"
#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/offer/OfferMarketDepth.h"
#include "net/session/price/ByteArrayDecoderBase.h"
#include "net/session/price/ByteArrayPriceDecoderEx.h"
#include "net/session/price/ISymbolInfoProvider.h"
#include "net/session/price/PriceCache.h"

namespace net {

using namespace std::string_literals;

// Knows offer 5 only. Its two numbers are added to the sell and the buy rate: 1.2344 becomes a bid
// of 1.7344, and 1.2345 an ask of 1.4845.
struct OneSymbol : ISymbolInfoProvider {
    std::optional<SymbolInfo> getInfo(std::int32_t id) override {
        if (id != 5) return std::nullopt;
        return SymbolInfo{"EUR/USD", 0.5, 0.25};
    }
};

// Turns decoded data into one line of text, so that a whole table of messages can be compared.
// Heard quotes show the adjusted rates, waiting messages the raw ones.
class PriceDecodersTest : public testing::Test {
protected:
    // The quotes that were heard, then "|" and what waits.
    std::string decode(IPriceDecoder& decoder, const std::string& data) {
        // A new cache for each call keeps the cases independent of each other.
        PriceCache cache(loop, symbols);
        std::string heard;
        decoder.decodeData(data, cache, [&](const IMarketQuote& quote) {
            heard += quote.instrument() + " " + base::toText(quote.bid()) + "/" + base::toText(quote.ask()) + ";";
        });
        heard += "|";
        for (const auto& [id, message] : cache.pending()) heard += describe(message) + ";";
        return heard;
    }
    // Writes the offer, its rates, then the sell and the buy levels, each side after a space. An
    // empty sell side therefore leaves two spaces in a row. An exclamation mark stands for a rate
    // that is not tradable.
    static std::string describe(const MarketDataMessage& message) {
        auto text = std::to_string(message.offerId);
        const auto add = [&](const char* name, const std::optional<RateMessageEntry>& entry) {
            if (entry) text += std::string(" ") + name + base::toText(entry->rate) + (entry->tradable ? "" : "!");
        };
        add("s", message.sellEntry);
        add("b", message.buyEntry);
        add("l", message.lowEntry);
        add("h", message.highEntry);
        for (auto* side : {&message.marketDepth->sell(), &message.marketDepth->buy()}) {
            text += " ";
            for (std::size_t i = 0; i < side->length(); ++i) {
                const auto* level = side->getItem(i);
                text += "(" + base::toText(level->rate()) + "x" + base::toText(level->amount) +
                        level->counterParty + ")";
            }
        }
        return text;
    }

    base::Context context;
    base::SimulatedLoop loop;
    std::shared_ptr<OneSymbol> symbols = std::make_shared<OneSymbol>();
};

TEST_F(PriceDecodersTest, readsThePlainForm) {
    const auto oneBuy = "\x01\x85\x01\x81\xFC\x60\xB9\x83\x81\x81"s;
    const auto sell = "\x80\xFC\x60\xB8\x80\x82\x81"s;  // the last entry of a run, 1.2344 for 2
    // The literal with the counter party is split after \x02, because the hex escape would
    // otherwise take in the letters A and B.
    const struct {
        const char* what;
        std::string data;
        const char* result;
    } cases[] = {
        {"one buy entry", oneBuy, "EUR/USD 0/1.4845;|5 b1.2345  (1.2345x1000);"},
        {"an entry of an unknown type", "\x01\x85\x01\x82\xFC\x60\xB9\x83\x81\x81"s, "EUR/USD 0/0;|5  ;"},
        {"an empty block, then another", "\x80"s + oneBuy, "EUR/USD 0/1.4845;|5 b1.2345  (1.2345x1000);"},
        {"both sides in one run, a counter party, not tradable",
         "\x01\x85\x01\x01\xFC\x60\xB9\x83\x81\x02"
         "AB\xC3"s +
             sell,
         "EUR/USD 1.7344/1.4845;|5 s1.2344 b1.2345! (1.2344x2) (1.2345x1000ABC);"},
        {"the first of a side is the rate", "\x01\x85\x02"s + sell + "\x80\x80\x83\x80\x81\x81"s,
         "EUR/USD 1.7344/0;|5 s1.2344 (1.2344x2)(3x1) ;"},
        {"low and high are no depth", "\x01\x85\x02\x87\x80\x82\x80\x80\x81\x88\x80\x83\x80\x80\x81"s,
         "EUR/USD 0/0;|5 l2! h3!  ;"},
        {"without entries nobody hears", "\x01\x85\x80"s, "|5  ;"},
        {"an unknown offer", "\x01\x86\x01"s + sell, " 1.2344/0;|6 s1.2344 (1.2344x2) ;"},
        {"an offer below zero is passed over", "\x02\x0F\x7F\x7F\x7F\xFF\x01"s + sell + oneBuy.substr(1),
         "EUR/USD 0/1.4845;|5 b1.2345  (1.2345x1000);"},
        {"a rate beyond all numbers", "\x01\x85\x01\x81\x3F\xBF\x81\x80\x81\x81"s, "EUR/USD 0/0;|5  ;"},
        {"cut inside an entry", oneBuy + oneBuy.substr(0, 7), "EUR/USD 0/1.4845;|5 b1.2345  ;"},
        {"cut inside an offer's number", "\x01\x05"s, "|"},
        {"nothing", ""s, "|"},
    };
    // One decoder reads all cases, so data that breaks off must leave nothing behind for the next.
    ByteArrayPriceDecoder decoder(symbols);
    for (const auto& each : cases) EXPECT_EQ(decode(decoder, each.data), each.result) << each.what;
}

TEST_F(PriceDecodersTest, readsTheExtendedForm) {
    ByteArrayPriceDecoderEx decoder(symbols);
    PriceCache cache(loop, symbols);
    // The time \x07\xE8 is 7 * 128 + 104 = 1000 milliseconds, counted from the start of 2010. The
    // rate 2 plus the symbol's 0.5 gives the bid of 2.5.
    decoder.decodeData("???\x01\x85\x07\xE8\x01\x80\x01\x80\x80\x82\x80\x81\x81"s, cache, {});
    // Refers to the entry inside the cache, so the effect of the second decoding below is seen
    // through it.
    const auto& message = cache.pending().at(5);
    EXPECT_EQ(message.date(), base::CivilTime::of(2010, 1, 1, 0, 0, 1));
    EXPECT_EQ(message.volume(), 128);
    EXPECT_EQ(message.bid(), 2.5);
    // Neither a message that ends after its first three bytes nor one with a count of zero yields
    // anything.
    EXPECT_EQ(decode(decoder, "???"s), "|");
    EXPECT_EQ(decode(decoder, "???\x80"s), "|");
    // A time beyond all calendars leaves that of the arrival.
    decoder.decodeData("???\x01\x85"s + std::string(40, '\x7F') + "\xFF\x80\x80"s, cache, {});
    // The arrival is taken from the simulated clock, which makes it a fixed date.
    EXPECT_EQ(message.date(), base::CivilTime::of(2026, 1, 5, 12));
}

TEST_F(PriceDecodersTest, readsStopBitValues) {
    // Seven bits of each byte count, and the high bit marks the last byte of a value. A signed
    // power of ten comes first: \xFC is -4, and 75 * 16384 + 45 * 128 + 7 = 1234567 then gives
    // 123.4567.
    const struct {
        std::string bytes;
        double number;
    } cases[] = {
        {"\xFC\x4B\x2D\x87"s, 123.4567}, {"\xFB\x0F\x09\x80"s, 2.46912}, {"\x85\x8C"s, 1200000}, {"\x80\x8F"s, 15}};
    for (const auto& each : cases) {
        base::ByteReader in(each.bytes);
        // Compared without tolerance, so the result must be the very double that the literal
        // yields.
        EXPECT_EQ(ByteArrayDecoderBase::readScaledNumber(in), each.number);
        // All bytes must be used up, without an attempt to read beyond them.
        EXPECT_TRUE(in.atEnd() && !in.failed());
    }
    // A lone \x80 means no text, whereas \x00\x80 is an empty one, and a zero before a letter
    // stays in the text. The s suffix keeps these zero bytes in the literals.
    const struct {
        std::string bytes;
        std::optional<std::string> text;
    } texts[] = {{"\x80"s, {}}, {"\x00\x80"s, ""}, {"A\xC2"s, "AB"}, {"\x00\xC2"s, "\0B"s}};
    for (const auto& each : texts) {
        base::ByteReader in(each.bytes);
        EXPECT_EQ(ByteArrayDecoderBase::readASCIIString(in), each.text);
        EXPECT_TRUE(in.atEnd() && !in.failed());
    }
}

}  // namespace net

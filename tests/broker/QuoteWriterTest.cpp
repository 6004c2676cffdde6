/*
 * Feeds the stored quotes of each unit marked as written through a new writer in the unit's form
 * and compares the bytes.
 */
#include "broker/QuoteWriter.h"

#include <gtest/gtest.h>

#include "base/Digests.h"
#include "net/vectors/QuoteVectors.h"

namespace {

TEST(BrokerQuoteWriter, WritesTheBytesThatTheEncodingsAskFor) {
    int written = 0;
    for (auto& unit : vectors::quoteUnits) {
        if (!unit.written) continue;
        ++written;
        broker::QuoteWriter writer(unit.extended ? broker::QuoteWriter::Form::extended
                                                 : broker::QuoteWriter::Form::plain);
        for (auto& quote : unit.quotes) {
            std::vector<broker::QuoteWriter::Entry> entries;
            // The type is cast by number, so both enumerations must number their values alike.
            // Offer 2 is written with 3 digits, the rest with 5.
            for (auto& entry : quote.entries)
                entries.push_back({static_cast<broker::QuoteWriter::Entry::Type>(entry.type), entry.price,
                                   quote.offerId == 2 ? 3 : 5, static_cast<int>(entry.amount), entry.tradable,
                                   entry.counterParty});
            writer.add(quote.offerId,
                       base::Instant(std::chrono::milliseconds(static_cast<std::int64_t>(quote.time))),
                       quote.volume, entries);
        }
        // Compared as hex so that a failure prints readable text.
        EXPECT_EQ(base::toHex(writer.bytes()), base::toHex(vectors::fromHex(unit.bytes))) << unit.name;
    }
    // Without this count the test would pass with nothing compared if no unit were marked.
    EXPECT_EQ(written, 3);
}

}  // namespace

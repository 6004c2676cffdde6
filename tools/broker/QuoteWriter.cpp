/*
 * Packs quotes into bytes, with numbers cut into groups of seven bits and the top bit closing a
 * value. The first add() turns a Quote into entries and hands them to the second, which appends
 * the encoded quote to mBytes and its end offset to mQuotes. Blocks are formed only in bytes(),
 * which cuts that run at the stored offsets, so both members must grow together.
 */
#include "broker/QuoteWriter.h"

#include <algorithm>
#include <cmath>

#include "broker/Depth.h"

namespace broker {

namespace {

using namespace std::chrono_literals;

constexpr char lastByte = '\x80';  // set on the last byte of every value
constexpr std::size_t quotesOfBlock = 127;
constexpr base::Instant beginOfStreamTime{1'262'304'000'000ms};  // 2010-01-01

char closedByte(int value) { return static_cast<char>(value | lastByte); }

}  // namespace

void QuoteWriter::add(const Quote& quote, int levels) {
    using Type = Entry::Type;
    // The offerId must belong to a known instrument, as the result is used at once.
    const int digits = findInstrument(quote.offerId)->digits;
    std::vector<Entry> entries;
    for (auto& level : depthOf(quote, levels))
        entries.push_back({level.buy ? Type::ask : Type::bid, level.rate, digits, level.amount, true,
                           levels > 1 ? level.counterParty : std::string_view()});
    entries.push_back({Type::low, quote.low, digits});
    entries.push_back({Type::high, quote.high, digits});
    add(quote.offerId, quote.time, quote.volume, entries);
}

void QuoteWriter::add(int offerId, base::Instant time, int volume, const std::vector<Entry>& entries) {
    writeNumber(static_cast<std::uint64_t>(offerId));
    if (mForm == Form::extended) {
        writeNumber(static_cast<std::uint64_t>((time - beginOfStreamTime).count()));
        writeNumber(static_cast<std::uint64_t>(volume));
    }
    mBytes += static_cast<char>(entries.size());
    for (auto& entry : entries) writeEntry(entry);
    mQuotes.push_back(mBytes.size());
}

void QuoteWriter::writeEntry(const Entry& entry) {
    mBytes += closedByte(static_cast<int>(entry.type));  // each entry is a run of its own
    writeScaled(static_cast<std::uint64_t>(std::llround(entry.price * std::pow(10, entry.digits))), -entry.digits);
    auto amount = static_cast<std::uint64_t>(entry.amount);
    int zeros = 0;
    // 100000 becomes mantissa 1 with exponent 5. Zero needs the first check, or it would be
    // divided forever.
    for (; amount > 0 && amount % 10 == 0; amount /= 10) ++zeros;
    writeScaled(amount, zeros);
    const int tradable = entry.tradable ? 1 : 2;
    if (entry.counterParty.empty()) {
        mBytes += closedByte(tradable);
    } else {
        mBytes += static_cast<char>(tradable);
        mBytes += entry.counterParty;
        // The name has no length before it, so its last character carries the closing bit; without
        // a name the tradable byte does.
        mBytes.back() = closedByte(mBytes.back());
    }
}

void QuoteWriter::writeNumber(std::uint64_t number) {
    // Finds the highest group that is not zero: 300 needs shift 7 and is written as 0x02 0xAC.
    int shift = 0;
    while (number >> shift > 0x7F) shift += 7;
    for (; shift > 0; shift -= 7) mBytes += static_cast<char>(number >> shift & 0x7F);
    mBytes += closedByte(static_cast<int>(number & 0x7F));
}

void QuoteWriter::writeScaled(std::uint64_t mantissa, int exponent) {
    // Seven bits hold a negative exponent as two's complement: -5 becomes 0x7B, and 0xFB once
    // closed.
    mBytes += closedByte(exponent & 0x7F);
    writeNumber(mantissa);
}

std::string QuoteWriter::bytes() const {
    std::string unit(mForm == Form::extended ? 3 : 0, '\0');
    std::size_t begin = 0;
    // 200 quotes make a block of 127 and one of 73, each after its count.
    for (std::size_t first = 0; first < mQuotes.size(); first += quotesOfBlock) {
        const auto count = std::min(quotesOfBlock, mQuotes.size() - first);
        const auto end = mQuotes[first + count - 1];
        unit += static_cast<char>(count);
        unit.append(mBytes, begin, end - begin);
        begin = end;
    }
    return unit;
}

}  // namespace broker

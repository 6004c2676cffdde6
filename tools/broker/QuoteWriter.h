// Writes quotes in the two binary forms of the price servers.
//
//   QuoteWriter writer(QuoteWriter::Form::plain);
//   for (auto& quote : changed) writer.add(quote, 1);
//   client.send(std::move(writer).bytes());
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "broker/Market.h"

namespace broker {

class QuoteWriter {
public:
    enum class Form { plain, extended };  // the extended form also tells time and volume

    struct Entry {
        enum class Type { bid = 0, ask = 1, low = 7, high = 8 };
        Type type = Type::bid;
        double price = 0;
        int digits = 0;
        int amount = 0;
        bool tradable = true;
        std::string_view counterParty;
    };

    explicit QuoteWriter(Form form) : mForm(form) {}

    // With so many levels of its depth; one is the quote alone.
    void add(const Quote& quote, int levels);
    void add(int offerId, base::Instant time, int volume, const std::vector<Entry>& entries);

    bool empty() const { return mQuotes.empty(); }
    std::string bytes() const;

private:
    void writeNumber(std::uint64_t number);
    void writeScaled(std::uint64_t mantissa, int exponent);
    void writeEntry(const Entry& entry);

    Form mForm;
    std::string mBytes;
    std::vector<std::size_t> mQuotes;  // where each ends
};

}  // namespace broker

// The instruments that the broker trades: currency pairs, indices, metals and oil.
#pragma once

#include <span>
#include <string_view>

namespace broker {

enum class InstrumentKind { forex = 1, index = 2, commodity = 3, treasury = 4, bullion = 5 };

struct Instrument {
    int offerId;
    std::string_view symbol;
    std::string_view base;      // what is bought; for an index its own name
    std::string_view contract;  // what it is paid in
    InstrumentKind kind;
    int digits;  // decimals of its rates
    double pip;
    double spread;  // in pips, at quiet times
    double margin;  // US dollars for one unit of trading: 1000 of a currency, one contract of the others
    int unit;       // the smallest amount, and what amounts are multiples of; both count contracts
    double sellMarkup = 0,
           buyMarkup = 0;  // in pips; clients add them to the quoted bid and ask, and trade at the sums
    int contractSize = 1;  // units of the base in one contract
};

std::span<const Instrument> instruments();
const Instrument* findInstrument(int offerId);
const Instrument* findInstrument(std::string_view symbol);

// What a trade of one unit earns (or pays) a night, in US dollars.
double rollover(const Instrument& instrument, bool buy);

}  // namespace broker

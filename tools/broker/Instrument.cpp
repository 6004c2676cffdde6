/*
 * Holds the fixed table of tradable instruments, finds entries in it and works out the nightly
 * interest of a position. The place of an entry is tied to its id: offer id 1 is the first
 * element, and Market keeps its quotes, tapes and legs in the same order. Lookups return pointers
 * into the constant table, which stay valid for the whole run, or null for an unknown id or
 * symbol.
 */
#include "broker/Instrument.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace broker {

namespace {

using enum InstrumentKind;

// Ids must run from 1 without gaps, and the forex rows must stay in front, because Market::dollars
// stops at the first row of another kind. A new base or contract also needs an entry among the
// startingWorths of Market.cpp. Spreads count pips: 1.2 for EUR/USD is 0.00012, or 12 steps of its
// fifth decimal.
constexpr std::array theInstruments{
    Instrument{1, "EUR/USD", "EUR", "USD", forex, 5, 0.0001, 1.2, 4.5, 1000},
    Instrument{2, "USD/JPY", "USD", "JPY", forex, 3, 0.01, 1.3, 4, 1000},
    Instrument{3, "GBP/USD", "GBP", "USD", forex, 5, 0.0001, 1.8, 5.5, 1000},
    Instrument{4, "USD/CHF", "USD", "CHF", forex, 5, 0.0001, 1.9, 4, 1000},
    Instrument{5, "EUR/CHF", "EUR", "CHF", forex, 5, 0.0001, 2.4, 4.5, 1000},
    Instrument{6, "AUD/USD", "AUD", "USD", forex, 5, 0.0001, 1.4, 3, 1000},
    Instrument{7, "USD/CAD", "USD", "CAD", forex, 5, 0.0001, 1.9, 4, 1000},
    Instrument{8, "NZD/USD", "NZD", "USD", forex, 5, 0.0001, 1.9, 2.5, 1000},
    Instrument{9, "EUR/GBP", "EUR", "GBP", forex, 5, 0.0001, 1.7, 4.5, 1000},
    Instrument{10, "EUR/JPY", "EUR", "JPY", forex, 3, 0.01, 1.9, 4.5, 1000},
    Instrument{11, "GBP/JPY", "GBP", "JPY", forex, 3, 0.01, 3.1, 5.5, 1000},
    Instrument{12, "CHF/JPY", "CHF", "JPY", forex, 3, 0.01, 3.0, 4.5, 1000, -0.5, 0.7},
    Instrument{13, "GBP/CHF", "GBP", "CHF", forex, 5, 0.0001, 3.6, 5.5, 1000},
    Instrument{14, "EUR/AUD", "EUR", "AUD", forex, 5, 0.0001, 2.9, 4.5, 1000},
    Instrument{15, "EUR/CAD", "EUR", "CAD", forex, 5, 0.0001, 3.1, 4.5, 1000},
    Instrument{16, "AUD/CAD", "AUD", "CAD", forex, 5, 0.0001, 3.2, 3, 1000},
    Instrument{17, "AUD/JPY", "AUD", "JPY", forex, 3, 0.01, 2.0, 3, 1000, 0.3, -0.4},
    Instrument{18, "CAD/JPY", "CAD", "JPY", forex, 3, 0.01, 2.6, 3, 1000},
    Instrument{19, "NZD/JPY", "NZD", "JPY", forex, 3, 0.01, 2.7, 2.5, 1000},
    Instrument{20, "GBP/CAD", "GBP", "CAD", forex, 5, 0.0001, 4.2, 5.5, 1000},
    Instrument{21, "GBP/NZD", "GBP", "NZD", forex, 5, 0.0001, 5.5, 5.5, 1000},
    Instrument{22, "GBP/AUD", "GBP", "AUD", forex, 5, 0.0001, 4.0, 5.5, 1000},
    Instrument{23, "AUD/NZD", "AUD", "NZD", forex, 5, 0.0001, 3.6, 3, 1000},
    Instrument{24, "AUD/CHF", "AUD", "CHF", forex, 5, 0.0001, 3.0, 3, 1000},
    Instrument{25, "EUR/NZD", "EUR", "NZD", forex, 5, 0.0001, 4.9, 4.5, 1000},
    Instrument{26, "NZD/CHF", "NZD", "CHF", forex, 5, 0.0001, 3.5, 2.5, 1000},
    Instrument{27, "NZD/CAD", "NZD", "CAD", forex, 5, 0.0001, 3.7, 2.5, 1000},
    Instrument{28, "CAD/CHF", "CAD", "CHF", forex, 5, 0.0001, 3.1, 3, 1000},
    Instrument{29, "USD/SEK", "USD", "SEK", forex, 5, 0.0001, 38, 8, 1000},
    Instrument{30, "USD/NOK", "USD", "NOK", forex, 5, 0.0001, 41, 8, 1000},
    Instrument{31, "US30", "US30", "USD", index, 2, 1, 3, 190, 1},
    Instrument{32, "SPX500", "SPX500", "USD", index, 2, 0.1, 5, 26, 1, 0, 0, 10},
    Instrument{33, "NAS100", "NAS100", "USD", index, 2, 1, 1.6, 95, 1},
    Instrument{34, "UK100", "UK100", "GBP", index, 2, 1, 1.4, 52, 1},
    Instrument{35, "GER30", "GER30", "EUR", index, 2, 1, 1.5, 98, 1},
    Instrument{36, "JPN225", "JPN225", "JPY", index, 0, 1, 9, 14, 1},
    Instrument{37, "USOil", "USOil", "USD", commodity, 3, 0.01, 4, 4, 1},
    Instrument{38, "Copper", "Copper", "USD", commodity, 4, 0.001, 4, 0.3, 1},
    Instrument{39, "XAU/USD", "XAU", "USD", bullion, 2, 0.01, 42, 14, 1},
    Instrument{40, "XAG/USD", "XAG", "USD", bullion, 3, 0.01, 3.4, 0.5, 1},
};

// Percent a year. Whoever buys a pair earns the interest of the first currency and pays that of the second.
struct Interest {
    std::string_view currency;
    double rate;
    double dollars;  // what a unit is worth, roughly
};
// Metals, indices, oil and copper have no entry here, so rollover() gives 0 for them.
constexpr std::array interests{
    Interest{"USD", 5.25, 1},    Interest{"EUR", 4, 1.08},   Interest{"JPY", -0.1, 0.0067},
    Interest{"GBP", 5.25, 1.27}, Interest{"CHF", 1.5, 1.13}, Interest{"AUD", 4.35, 0.65},
    Interest{"CAD", 5, 0.74},    Interest{"NZD", 5.5, 0.61}, Interest{"SEK", 4, 0.096},
    Interest{"NOK", 4.5, 0.094},
};
// Percentage points taken from either side, so when both currencies bear the same interest, buyer
// and seller both pay.
constexpr double brokersShare = 0.5;

}  // namespace

std::span<const Instrument> instruments() { return theInstruments; }

const Instrument* findInstrument(int offerId) {
    return offerId >= 1 && offerId <= static_cast<int>(theInstruments.size()) ? &theInstruments[offerId - 1]
                                                                              : nullptr;
}

// The match is exact, slash and case included.
const Instrument* findInstrument(std::string_view symbol) {
    auto found = std::ranges::find(theInstruments, symbol, &Instrument::symbol);
    return found == theInstruments.end() ? nullptr : &*found;
}

double rollover(const Instrument& instrument, bool buy) {
    const auto base = std::ranges::find(interests, instrument.base, &Interest::currency);
    const auto contract = std::ranges::find(interests, instrument.contract, &Interest::currency);
    if (base == interests.end() || contract == interests.end()) return 0;
    const double difference = (buy ? 1 : -1) * (base->rate - contract->rate) - brokersShare;
    // The interest is in percent and the result is rounded to cents, so two factors of 100 cancel
    // and one division remains. For a bought unit of EUR/USD, 4 - 5.25 - 0.5 is -1.75, and 1000 *
    // 1.08 * -1.75 / 365 is -5.18 cents, rounded to -0.05 dollars. A sold one has 0.75 and earns
    // 0.02.
    return std::round(instrument.unit * base->dollars * difference / 365) / 100;
}

}  // namespace broker

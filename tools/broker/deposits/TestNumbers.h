// The numbers with which one can practise deposits. The README lists them; keep the two in step.
#pragma once

#include <span>
#include <string_view>

#include "broker/Records.h"

namespace broker::deposits {

enum class Outcome {
    accepted,
    declined,
    inReview,       // card only: accepted, but the money does not arrive
    invalid,        // transfer only: the trader may correct the details
    neverAnswered,  // the money is booked, but the back office does not answer
    gatewaySilent   // card only: the gateway does not answer, and nothing is booked
};

struct TestNumber {
    std::string_view number;
    Outcome outcome;
};

inline constexpr TestNumber testCards[] = {{"4111111111111111", Outcome::accepted},
                                           {"4000000000000259", Outcome::inReview},
                                           {"4000000000000119", Outcome::neverAnswered},
                                           {"4000000000000069", Outcome::gatewaySilent}};
inline constexpr TestNumber testBankAccounts[] = {{"000123456789", Outcome::accepted},
                                                  {"000111111116", Outcome::invalid},
                                                  {"000000000009", Outcome::neverAnswered}};
inline constexpr Cents refusedAmount = 999'99;  // no card deposit of this amount is created

// All other numbers are declined, so that a real one never works.
constexpr Outcome outcomeOf(std::span<const TestNumber> known, std::string_view number) {
    for (const auto& each : known) {
        if (each.number == number) return each.outcome;
    }
    return Outcome::declined;
}

}  // namespace broker::deposits

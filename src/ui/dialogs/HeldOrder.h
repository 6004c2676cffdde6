// What is known about one order that this client sent and that the broker's dealer handles by hand.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/CivilTime.h"
#include "ui/trading/ExecutionCheck.h"

namespace ui {

struct HeldOrder {
    enum class State {
        sent,       // only its status will show whether the dealer holds it
        held,       // the dealer has yet to decide
        offered,    // he offers another rate, and the trader's answer is due
        executing,  // by its status; its position may still fail to appear
        deleted,    // the position tables will show what became of it
        settled
    };
    enum class Wish { none, takeBack, accept, decline, letExpire };  // what the trader has answered last
    struct Offer {
        double rate = 0;
        std::optional<base::CivilTime> time;
        friend bool operator==(const Offer&, const Offer&) = default;
    };

    // For the trader; empty if his tables show the outcome.
    std::string outcomeText() const;
    // The closing lots are those that were open when the dealer had yet to decide.
    void see(ExecutionCheck::SeenOrder order);

    std::string id;
    State state = State::held;
    Wish wish = Wish::none;
    std::vector<Offer> answeredOffers = {};             // the order's row may still show the last one
    std::optional<ExecutionCheck::SeenOrder> row = {};  // once it was listed
    std::string refusal = {};                           // the server's answer to the trader's acceptance
    bool isOfEarlierSession = false;
    std::optional<ExecutionCheck::Outcome> outcome = {};
};

}  // namespace ui

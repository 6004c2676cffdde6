// Whether the user follows an instrument. Offers carry it as a number.
#pragma once

#include <cstdint>

namespace model {

struct SymbolSubscriptionType {
    static constexpr std::int32_t Subscribed = 0;
    static constexpr std::int32_t Unsubscribed = 1;
    static constexpr std::int32_t OnlyOffers = 2;  // rates are received because a conversion needs them
};

}  // namespace model

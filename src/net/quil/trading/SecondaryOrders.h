// Links stop and limit entry orders to their primary entry order.
#pragma once

#include <cstdint>
#include <string_view>

namespace net::quil {

class IMessageTransport;
class TradingRequest;

struct SecondaryOrders {
    struct Order {
        TradingRequest* request;  // null for none
        std::int32_t pegType;
    };

    // All are new. The contingency type is that of their bunch.
    static void link(TradingRequest& primary, Order stop, Order limit, std::int32_t contingencyType,
                     IMessageTransport& transport);

    // A pegged rate becomes an offset; an absolute one decides on which side of the primary's rate the order waits.
    // A side is "1" above, "-1" below, and empty or "0" where there is none.
    static void adjustRate(TradingRequest& secondary, std::int32_t pegType, std::string_view primarySide,
                           double primaryRate);
};

}  // namespace net::quil

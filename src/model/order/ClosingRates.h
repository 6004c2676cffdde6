// The effective rates of the stop and limit orders of a position or an entry order.
#pragma once

#include <cstdint>
#include <string>

#include "model/enums/PegBaseType.h"
#include "model/rows/RowsCollection.h"

namespace model {

struct ClosingRates {
    struct Side {
        double rate = 0;
        double pegOffset = 0;
        std::int32_t pegBaseType = PegBaseType::Undefined;
        std::string orderId;

        // An entry order has no open price yet, so that a pegged rate stays an offset.
        double rateOrOffset() const { return pegBaseType == PegBaseType::Undefined ? rate : pegOffset; }
    };

    Side stop;
    Side limit;
    double stopMove = 0;               // pips until the stop follows the market again
    std::int32_t trailingMinMove = 0;  // means something only while there is a stop

    // Of two orders of one kind the later one is used.
    void collect(const RowsCollection& closingOrders);
};

}  // namespace model

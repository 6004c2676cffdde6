// The kind of an order on an electronic market.
#pragma once

#include <string_view>

namespace model {

struct ECNOrderType {
    static constexpr std::string_view Market = "market";
    static constexpr std::string_view Limit = "limit";
    static constexpr std::string_view StopLimit = "stoplimit";
    static constexpr std::string_view StopLoss = "stoploss";
};

}  // namespace model

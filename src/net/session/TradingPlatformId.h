// The schemes of host addresses that name a protocol family.
#pragma once

#include <string_view>

namespace net {

struct TradingPlatformId {
    static constexpr std::string_view QUIL = "quil";
    static constexpr std::string_view VORN = "rtmp";
    static constexpr std::string_view VORN2 = "rtmp2";
};

}  // namespace net

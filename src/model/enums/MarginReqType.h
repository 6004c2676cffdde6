// Whether an account's margin requirement is a percentage or an amount of money.
#pragma once

#include <string_view>

namespace model {

struct MarginReqType {
    static constexpr std::string_view Percent = "P";
    static constexpr std::string_view Money = "M";
};

}  // namespace model

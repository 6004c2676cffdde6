// The legal forms of an account, as the back office names them. An unknown one counts as personal.
#pragma once

#include <string_view>

namespace mobile {

struct DepositAccountType {
    static constexpr std::string_view Individual = "Individual", Joint = "Joint", LLC = "LLC",
                                      Partnership = "Partnership", Corporate = "Corporate", Trust = "Trust",
                                      IRA = "IRA";

    static constexpr bool isBusiness(std::string_view type) {
        return type == LLC || type == Partnership || type == Corporate || type == Trust;
    }
    static constexpr bool hasFirstName(std::string_view type) { return !isBusiness(type) && type != IRA; }
};

}  // namespace mobile

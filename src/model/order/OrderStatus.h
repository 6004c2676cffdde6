// The texts of an order's status. Dialogs and dealer intervention compare a row's `status` with them.
#pragma once

#include <string_view>

namespace model {

struct OrderStatus {
    static constexpr std::string_view WAITING = "Waiting";
    static constexpr std::string_view INPROCESS = "In Process";
    static constexpr std::string_view CANCELED = "Canceled";
    static constexpr std::string_view REQUOTED = "Requoted";
    static constexpr std::string_view MARGINCALL = "Margin Call";
    static constexpr std::string_view EXECUTING = "Executing";
    static constexpr std::string_view PENDING = "Pending";
    static constexpr std::string_view EXECUTED = "Executed";
    static constexpr std::string_view EQUITYSTOP = "Equity Stop";

    // The text for the server's status code; an unknown code reads as executing.
    static std::string_view fromCode(std::string_view code);
};

}  // namespace model

// Who has logged in: a trader, a customer who may only look, or a dealer.
#pragma once

#include <string_view>

namespace model {

enum class UserKind { Trader, Customer, Dealer };

constexpr std::string_view text(UserKind kind) {
    return kind == UserKind::Trader ? "Trader" : kind == UserKind::Customer ? "Customer" : "Dealer";
}

}  // namespace model

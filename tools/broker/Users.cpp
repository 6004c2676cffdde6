#include "broker/Users.h"

#include <algorithm>
#include <array>

#include "broker/Instrument.h"

namespace broker {

namespace {

// What a new trader sees at first.
constexpr std::array followedAtFirst{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 17, 31, 32, 35, 37, 38, 39, 40};

}  // namespace

Users::Users()
    : mUsers{{"trader", 101},
             {"second", 102, UserKind::trader, true},
             {"several", 103, UserKind::trader, true},
             {"customer", 201, UserKind::customer},
             {"dealer", 301, UserKind::dealer}} {}

User* Users::find(std::string_view login) {
    auto found = std::ranges::find(mUsers, login, &User::login);
    return found == mUsers.end() ? nullptr : &*found;
}

User* Users::findByToken(std::string_view token) {
    auto found = std::ranges::find_if(mUsers, [&](auto& user) { return openToken(user) == token; });
    return found == mUsers.end() ? nullptr : &*found;
}

char Users::subscription(const User& user, int offerId) {
    if (auto chosen = user.subscriptions.find(offerId); chosen != user.subscriptions.end()) return chosen->second;
    return std::ranges::find(followedAtFirst, offerId) != followedAtFirst.end() ? 'T' : 'D';
}

}  // namespace broker

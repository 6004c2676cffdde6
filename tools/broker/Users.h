// Who may log in, and what each of them follows. They are for practice: the password of all is "practice", the PIN
// "1234".
#pragma once

#include <deque>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Result.h"

namespace broker {

enum class UserKind { trader = 20, customer = 22, dealer = 24 };

struct User {
    std::string login;
    int id = 0;
    UserKind kind = UserKind::trader;
    bool offeredAll = false;  // every trading session that there is, else just the first
    std::string password = "practice";
    std::string pin = "1234";
    int wrongPins = 0;
    std::map<int, char> subscriptions;  // by offer: 'T' trades, 'V' only sees, 'D' doesn't see
    bool mayChangeSubscriptions = true;
};

class Users {
public:
    Users();

    User* find(std::string_view login);
    User& add(User user) { return mUsers.emplace_back(std::move(user)); }
    User* findByToken(std::string_view openToken);
    static std::string openToken(const User& user) { return "token-of-" + user.login; }

    // The error for a wrong digest says how many were wrong in a row.
    static std::optional<base::Error> checkPin(User& user, std::string_view digest);
    static char subscription(const User& user, int offerId);

private:
    std::deque<User> mUsers;  // sessions point into it, so its elements must never move
};

}  // namespace broker

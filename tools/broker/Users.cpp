/*
 * Holds the practice logins, finds them by login or token, checks their PINs and tells which
 * offers they follow. A lookup gives null when nobody matches, else a pointer into the list
 * itself.
 */
#include "broker/Users.h"

#include <algorithm>
#include <array>

#include "base/Base64.h"
#include "base/Digests.h"
#include "broker/Instrument.h"

namespace broker {

namespace {

// What a new trader sees at first.
constexpr std::array followedAtFirst{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 17, 31, 32, 35, 37, 38, 39, 40};

}  // namespace

Users::Users()
    : mUsers{{"trader", 101}, {"second", 102, UserKind::trader, true}, {"several", 103, UserKind::trader, true},
             {"fifo", 104},   {"customer", 201, UserKind::customer},   {"dealer", 301, UserKind::dealer}} {}

User* Users::find(std::string_view login) {
    auto found = std::ranges::find(mUsers, login, &User::login);
    return found == mUsers.end() ? nullptr : &*found;
}

User* Users::findByToken(std::string_view token) {
    auto found = std::ranges::find_if(mUsers, [&](auto& user) { return openToken(user) == token; });
    return found == mUsers.end() ? nullptr : &*found;
}

std::optional<base::Error> Users::checkPin(User& user, std::string_view digest) {
    // The digest is the Base64 text of the MD5 of the PIN, compared as text.
    if (digest == base::toBase64(base::md5(user.pin))) {
        user.wrongPins = 0;
        return std::nullopt;
    }
    const int times = ++user.wrongPins;
    if (times == 3) user.wrongPins = 0;  // a real one would be locked; this one is for practice
    // Wrong digests in a row give 20164, 20165 and 20166, then 20164 again; a right one restarts
    // the count.
    return base::Error{20163 + times, "The PIN is wrong."};
}

char Users::subscription(const User& user, int offerId) {
    if (auto chosen = user.subscriptions.find(offerId); chosen != user.subscriptions.end()) return chosen->second;
    return std::ranges::find(followedAtFirst, offerId) != followedAtFirst.end() ? 'T' : 'D';
}

}  // namespace broker

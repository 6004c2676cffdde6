/*
 * Keeps pairs of login and connection in a single text option. Both functions parse the whole
 * option on each call, so there is no cached state to keep in step. A change writes the whole list
 * anew, which also drops the pieces that were no pair.
 */
#include "mobile/login/attempt/AlternateUrlList.h"

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "base/StringUtils.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"

namespace mobile {

namespace {

using LoginAndConnection = std::pair<std::string, std::string>;

// "login+connection;login+connection". Pieces that are no pair don't count.
std::vector<LoginAndConnection> alternatePairs() {
    std::vector<LoginAndConnection> pairs;
    const auto text = config::Options::getString(config::OptionId::AlternateUrlLoginList);
    for (const auto& piece : base::StringUtils::split(text, ';')) {
        const auto parts = base::StringUtils::split(piece, '+');
        if (parts.size() == 2) pairs.emplace_back(parts[0], parts[1]);
    }
    return pairs;
}

}  // namespace

bool shouldUseAlternateUrl(std::string_view login, std::string_view connection) {
    const auto pairs = alternatePairs();
    return std::ranges::find(pairs, LoginAndConnection(login, connection)) != pairs.end();
}

// With use, the pair is appended unless it is there already: "a+x;" and the pair b, y become
// "a+x;b+y". Without use, all its copies are left out and the other pairs keep their order.
void useAlternateUrl(std::string_view login, std::string_view connection, bool use) {
    const LoginAndConnection pair(login, connection);
    std::string text;
    bool found = false;
    for (const auto& each : alternatePairs()) {
        found = found || each == pair;
        if (use || each != pair) text += each.first + "+" + each.second + ";";
    }
    if (use && !found) text += pair.first + "+" + pair.second;
    config::Options::setValue(config::OptionId::AlternateUrlLoginList, text);
}

}  // namespace mobile

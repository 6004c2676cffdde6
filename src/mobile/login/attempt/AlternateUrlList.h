// Remembers the login names for which only a connection's second hosts address worked, so that their next login
// tries it first.
#pragma once

#include <string_view>

namespace mobile {

bool shouldUseAlternateUrl(std::string_view login, std::string_view connection);
void useAlternateUrl(std::string_view login, std::string_view connection, bool use);

}  // namespace mobile

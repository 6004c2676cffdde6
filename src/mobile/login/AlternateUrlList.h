// Remembers for which login names the second hosts address of a connection is the one that answers, so that their
// next login begins there.
#pragma once

#include <string_view>

namespace mobile {

bool shouldUseAlternateUrl(std::string_view login, std::string_view connection);
void useAlternateUrl(std::string_view login, std::string_view connection, bool use);

}  // namespace mobile

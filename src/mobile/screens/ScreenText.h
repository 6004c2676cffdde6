// The texts of the screens in the trader's language, by the ids of config/ViewResourceId.h and
// MessagesResourceId.h.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace mobile {

std::string screenText(std::string_view id,
                       const std::vector<std::string>& values = {});  // empty for an unknown id

}  // namespace mobile

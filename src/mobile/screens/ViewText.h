// The texts of the application's screens, by the ids of ViewResourceId and MessagesResourceId.
#pragma once

#include <string>
#include <string_view>

namespace mobile {

std::string viewText(std::string_view id);  // empty where nobody has written it

}  // namespace mobile

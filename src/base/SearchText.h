// The form in which texts are compared when the trader searches, the same in every language.
#pragma once

#include <string>
#include <string_view>

namespace base {

// Lower case for the Latin, Greek and Cyrillic letters of the shipped languages. The Turkish dotted and dotless i
// both become "i", and Greek letters lose their accent, which capitals are written without.
std::string searchText(std::string_view text);

}  // namespace base

// The encoding application/x-www-form-urlencoded of forms and queries: "name=Ann%20Lee&country=uk".
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace base {

using FormFields = std::vector<std::pair<std::string, std::string>>;

std::string encodeForm(const FormFields& fields);
// "+" is read as a space. Nullopt if a field has no "=" or the result is not valid UTF-8.
std::optional<FormFields> decodeForm(std::string_view text);

}  // namespace base

#include "base/ports/HttpClient.h"

#include <algorithm>

namespace base {

namespace {
constexpr char lowerHeaderLetter(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; }
}  // namespace

std::string_view HttpResponse::header(std::string_view name) const {
    for (auto& [each, value] : headers)
        if (std::ranges::equal(each, name, {}, lowerHeaderLetter, lowerHeaderLetter)) return value;
    return {};
}

}  // namespace base

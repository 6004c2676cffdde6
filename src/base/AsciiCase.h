// Case conversion of the letters a to z, independent of the device's language; all other characters are unchanged.
#pragma once

#include <string>
#include <string_view>

namespace base {

constexpr char toLower(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; }
constexpr char toUpper(char c) { return c >= 'a' && c <= 'z' ? static_cast<char>(c - 'a' + 'A') : c; }

inline std::string toLower(std::string_view text) {
    std::string result(text);
    for (char& c : result) c = toLower(c);
    return result;
}

inline std::string toUpper(std::string_view text) {
    std::string result(text);
    for (char& c : result) c = toUpper(c);
    return result;
}

}  // namespace base

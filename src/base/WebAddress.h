// Tells the addresses of web pages from those of files, scripts and other applications, and completes relative
// ones.
#pragma once

#include <algorithm>
#include <string>
#include <string_view>

namespace base {

// Whether it begins with "http://" or "https://", in any case.
constexpr bool isWebAddress(std::string_view address) {
    const auto beginsWith = [address](std::string_view prefix) {
        const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; };
        return std::ranges::equal(address.substr(0, prefix.size()), prefix, {}, lower);
    };
    return beginsWith("http://") || beginsWith("https://");
}

// The address that a document at `base` means by `reference`. One that is complete already stays as it is, and so
// does every reference if the base is no web address.
std::string resolveAddress(std::string_view base, std::string_view reference);

}  // namespace base

// Tells the addresses of web pages from those of files, scripts and other applications.
#pragma once

#include <algorithm>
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

}  // namespace base

// Reads HTML that a feed has in place of plain text.
#pragma once

#include <string>
#include <string_view>

namespace mobile {

// What a browser would show on one line: without tags, with entities decoded.
std::string plainTextOfHtml(std::string_view html);

}  // namespace mobile

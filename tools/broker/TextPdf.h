// Writes lines of ASCII text as a PDF file of A4 pages.
#pragma once

#include <string>
#include <string_view>

namespace broker {

std::string textPdf(std::string_view text);

}  // namespace broker

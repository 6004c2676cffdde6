// The client's own texts by their ids, so that tests and tools keep working when a wording or the language changes:
//
//     trader.tapText("BtnSubmit"_text);
//
// Texts of the data, such as "EUR/USD", are written as they are shown.
#pragma once

#include <cstddef>
#include <string>

namespace driver {

inline namespace literals {

// In the trader's language, from whichever bundle has it. Throws when no English text has this id.
std::string operator""_text(const char* id, std::size_t length);

}  // namespace literals

}  // namespace driver

// The kind of value that a parameter holds. Saved charts and templates store the text names.
#pragma once

#include <array>
#include <string_view>

namespace indicators {

enum class ParameterType { VOID, STRING, INT, NUMBER, COLOR, URL, BOOLEAN, PASSWORD };

inline constexpr std::array<std::string_view, 8> parameterTypeNames{"void",  "string", "int",     "number",
                                                                    "color", "url",    "boolean", "password"};

constexpr std::string_view toString(ParameterType type) { return parameterTypeNames[static_cast<int>(type)]; }

// An unknown name gives VOID.
constexpr ParameterType parseParameterType(std::string_view text) {
    for (std::size_t code = 0; code < parameterTypeNames.size(); ++code)
        if (parameterTypeNames[code] == text) return static_cast<ParameterType>(code);
    return ParameterType::VOID;
}

}  // namespace indicators

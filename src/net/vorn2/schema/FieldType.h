// The data types of message fields, and whether a field must have a value.
#pragma once

#include <array>
#include <optional>
#include <string_view>

namespace net::vorn2 {

enum class FieldType {
    GROUP,            // the fields of a base type, inserted in place
    REPEATING_GROUP,  // a counted list of instances of another type
    STRING,
    INT,
    UINT,
    LONG_INT,
    BOOLEAN_INT,
    SCALED_NUMBER
};

inline constexpr std::array<std::string_view, 8> fieldTypeNames{"G",           "RG",   "string",  "int",
                                                                "unsignedInt", "long", "boolean", "decimal"};

constexpr std::string_view toString(FieldType type) { return fieldTypeNames[static_cast<std::size_t>(type)]; }

constexpr std::optional<FieldType> fieldTypeFromString(std::string_view text) {
    if (text == "double") return FieldType::SCALED_NUMBER;
    for (std::size_t i = 0; i < fieldTypeNames.size(); ++i) {
        if (fieldTypeNames[i] == text) return static_cast<FieldType>(i);
    }
    return std::nullopt;
}

constexpr bool isGroupFieldType(FieldType type) {
    return type == FieldType::GROUP || type == FieldType::REPEATING_GROUP;
}
constexpr bool isRegularFieldType(FieldType type) { return !isGroupFieldType(type); }

enum class FieldUse { MANDATORY, OPTIONAL };

constexpr std::string_view toString(FieldUse use) { return use == FieldUse::MANDATORY ? "required" : "optional"; }

constexpr std::optional<FieldUse> fieldUseFromString(std::string_view text) {
    for (const auto use : {FieldUse::MANDATORY, FieldUse::OPTIONAL}) {
        if (toString(use) == text) return use;
    }
    return std::nullopt;
}

}  // namespace net::vorn2

// What an axis tag is used for. It selects the tag's skin; a host may use further codes, which have none.
#pragma once

#include <string_view>

namespace chart {

enum class TagType { CURSOR_DATA = 0, PRICE_DATA = 1, LINE_DATA = 2 };

constexpr std::string_view toString(TagType type) {
    constexpr std::string_view names[] = {"CURSOR_DATA", "PRICE_DATA", "LINE_DATA"};
    const int code = static_cast<int>(type);
    return code >= 0 && code <= 2 ? names[code] : "UNKNOWN";
}

// A tag covers those of lower levels.
enum class TagLevel { LINE, PRICE, CURSOR };

constexpr TagLevel levelOf(TagType type) {
    if (type == TagType::CURSOR_DATA) return TagLevel::CURSOR;
    return type == TagType::PRICE_DATA ? TagLevel::PRICE : TagLevel::LINE;
}

}  // namespace chart

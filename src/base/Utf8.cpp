#include "base/Utf8.h"

#include <cstdint>

namespace base {
namespace {

bool isContinuation(char byte) { return (static_cast<std::uint8_t>(byte) & 0xC0) == 0x80; }

// The length of the character that the bytes begin with; 0 where they begin with none.
std::size_t characterLength(std::string_view bytes) {
    const auto at = [&](std::size_t i) { return static_cast<std::uint8_t>(bytes[i]); };
    const std::uint8_t first = at(0);
    if (first < 0x80) return 1;
    const std::size_t length = first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : 2;
    if (first < 0xC2 || first > 0xF4 || bytes.size() < length) return 0;
    for (std::size_t i = 1; i < length; ++i)
        if (!isContinuation(bytes[i])) return 0;
    // Longer than needed, a surrogate, or beyond the last character.
    const bool wrong = (first == 0xE0 && at(1) < 0xA0) || (first == 0xED && at(1) > 0x9F) ||
                       (first == 0xF0 && at(1) < 0x90) || (first == 0xF4 && at(1) > 0x8F);
    return wrong ? 0 : length;
}

// The length of the valid text at the front.
std::size_t validLength(std::string_view bytes) {
    std::size_t position = 0;
    while (position < bytes.size()) {
        if (static_cast<std::uint8_t>(bytes[position]) < 0x80) {
            ++position;
            continue;
        }
        const auto length = characterLength(bytes.substr(position));
        if (length == 0) break;
        position += length;
    }
    return position;
}

}  // namespace

bool isUtf8(std::string_view bytes) { return validLength(bytes) == bytes.size(); }

std::string toUtf8(std::string_view bytes) {
    std::string text;
    while (!bytes.empty()) {
        const auto valid = validLength(bytes);
        text += bytes.substr(0, valid);
        bytes.remove_prefix(valid);
        if (bytes.empty()) break;
        text += "\uFFFD";
        do bytes.remove_prefix(1);
        while (!bytes.empty() && isContinuation(bytes.front()));
    }
    return text;
}

std::size_t characterCount(std::string_view text) {
    std::size_t count = 0;
    for (const char byte : text) count += !isContinuation(byte);
    return count;
}

std::string_view characters(std::string_view text, std::size_t first, std::size_t count) {
    const auto offsetOf = [&](std::size_t from, std::size_t characters) {
        while (from < text.size() && characters > 0) {
            do ++from;
            while (from < text.size() && isContinuation(text[from]));
            --characters;
        }
        return from;
    };
    const auto begin = offsetOf(0, first);
    return text.substr(begin, offsetOf(begin, count) - begin);
}

void appendCharacter(std::string& text, char32_t character) {
    const auto add = [&](char32_t byte) { text += static_cast<char>(byte); };
    if (character < 0x80) {
        add(character);
    } else if (character < 0x800) {
        add(0xC0 | character >> 6);
        add(0x80 | (character & 0x3F));
    } else if (character < 0x10000) {
        add(0xE0 | character >> 12);
        add(0x80 | (character >> 6 & 0x3F));
        add(0x80 | (character & 0x3F));
    } else {
        add(0xF0 | character >> 18);
        add(0x80 | (character >> 12 & 0x3F));
        add(0x80 | (character >> 6 & 0x3F));
        add(0x80 | (character & 0x3F));
    }
}

}  // namespace base

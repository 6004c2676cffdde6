/*
 * Stateless text helpers that work on bytes; `trim` and `split` return views, so the caller's text
 * must outlive their results.
 */
#include "base/StringUtils.h"

#include <algorithm>

namespace base {

namespace {

std::string appendSeparated(std::string_view text, std::string_view separator, std::string_view addition) {
    // Only an empty text drops the separator; an empty addition still leaves it at the end.
    if (text.empty()) return std::string(addition);
    return std::string(text).append(separator).append(addition);
}

}  // namespace

std::string StringUtils::appendWithComma(std::string_view text, std::string_view addition) {
    return appendSeparated(text, ", ", addition);
}

std::string StringUtils::appendWithCommaOnNewLine(std::string_view text, std::string_view addition) {
    return appendSeparated(text, ",  \n", addition);
}

std::string StringUtils::removeAllPatterns(std::string_view text, std::string_view pattern) {
    if (pattern.empty()) return std::string(text);
    // One pass: what is kept so far never holds the pattern, so only its end can complete a new one.
    std::string kept;
    kept.reserve(text.size());
    for (char c : text) {
        kept.push_back(c);
        // For "aabb" without "ab", `kept` grows to "aab", shrinks to "a", grows to "ab" and ends
        // empty.
        if (kept.ends_with(pattern)) kept.resize(kept.size() - pattern.size());
    }
    return kept;
}

std::string StringUtils::replaceAll(std::string_view text, std::string_view search, std::string_view replacement) {
    // An empty search would match at `from` forever without advancing.
    if (search.empty()) return std::string(text);
    std::string result;
    std::size_t from = 0;
    for (std::size_t at; (at = text.find(search, from)) != std::string_view::npos; from = at + search.size()) {
        result.append(text.substr(from, at - from)).append(replacement);
    }
    return result.append(text.substr(from));
}

std::string StringUtils::convertToHTMLText(std::string_view text) {
    // The ampersand must go first, or the "&" of a fresh "&lt;" would be escaped again.
    return replaceAll(replaceAll(replaceAll(text, "&", "&amp;"), "<", "&lt;"), ">", "&gt;");
}

bool StringUtils::isAsciiString(std::string_view text) {
    // Where `char` is signed, bytes from 128 up are negative and would pass the comparison without
    // the cast.
    return std::ranges::all_of(text, [](char c) { return static_cast<unsigned char>(c) < 128; });
}

std::string_view StringUtils::trim(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n\f\v";
    const auto first = text.find_first_not_of(blanks);
    // Without this, `substr` would throw for a text of nothing but blanks.
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

std::vector<std::string_view> StringUtils::split(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    for (;;) {
        // For the last piece `end` is `npos`, so `substr` takes the rest. "a,,b" gives "a", "" and
        // "b".
        const std::size_t end = text.find(separator);
        pieces.push_back(text.substr(0, end));
        if (end == text.npos) return pieces;
        text.remove_prefix(end + 1);
    }
}

}  // namespace base

/*
 * Converts between UTF-8 and a named character set with iconv. Both directions lower-case the
 * name, check it against the known families, open a converter for this one call and run the same
 * loop. They differ in the replacement text and in how much input is skipped where iconv stops.
 */
#include "base/CharacterSet.h"

#include <algorithm>
#include <array>
#include <cerrno>
#include <cstddef>

#include <iconv.h>

#include "base/AsciiCase.h"

namespace base {

namespace {

// Names come from outside, so only the families that peers write are handed to the converter.
constexpr std::array<std::string_view, 11> characterSetFamilies{
    "utf-8", "utf8", "us-ascii", "iso-8859-", "windows-125", "cp125", "koi8-", "shift_jis", "euc-", "gb", "big5"};

// Expects lower case. The character check keeps out "/", with which iconv names carry options such
// as "//TRANSLIT". Only the beginning is compared with the families, so iconv_open still decides
// whether the full name exists.
bool isKnownCharacterSet(std::string_view lower) {
    const bool plain = std::ranges::all_of(
        lower, [](char c) { return (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '-' || c == '_'; });
    return plain &&
           std::ranges::any_of(characterSetFamilies, [&](auto family) { return lower.starts_with(family); });
}

// The length of the character that begins at the front, as far as its first byte tells.
std::size_t utf8Step(std::string_view text) {
    const auto first = static_cast<unsigned char>(text.front());
    // ASCII and stray continuation bytes count as 1, a first byte of 0xE2 as 3. The minimum below
    // covers a character cut off at the end of the text.
    const std::size_t length = first < 0xC0 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
    return std::min(length, text.size());
}

class CharacterConverter {
public:
    CharacterConverter(const char* to, const char* from) : mHandle(iconv_open(to, from)) {}
    ~CharacterConverter() {
        if (isOpen()) iconv_close(mHandle);
    }
    // A copy would close the same handle a second time.
    CharacterConverter(const CharacterConverter&) = delete;
    CharacterConverter& operator=(const CharacterConverter&) = delete;

    // iconv_open reports failure with the value -1, not with null; such a handle must not be
    // closed or used.
    bool isOpen() const { return mHandle != reinterpret_cast<iconv_t>(-1); }

    // What can't be converted is skipped by `step` and replaced.
    template <class Step>
    std::string convert(std::string_view input, std::string_view replacement, Step step) {
        std::string result;
        std::array<char, 4096> buffer;
        while (!input.empty()) {
            char* in = const_cast<char*>(input.data());  // iconv only reads it
            std::size_t inLeft = input.size();
            char* out = buffer.data();
            std::size_t outLeft = buffer.size();
            const bool failed = iconv(mHandle, &in, &inLeft, &out, &outLeft) == static_cast<std::size_t>(-1);
            // Saved at once, since the append below may allocate and change errno.
            const int reason = errno;
            result.append(buffer.data(), out);
            // iconv has lowered `inLeft` by what it consumed, also when it stopped early, so the
            // input now begins at the character that stopped it.
            input.remove_prefix(input.size() - inLeft);
            // E2BIG only means that the buffer is full: its content is already in the result, and
            // the next pass goes on with the rest.
            if (!failed || reason == E2BIG) continue;
            result += replacement;
            // `step` must return at least 1, or the loop would meet the same character forever,
            // and no more than the size of the input.
            input.remove_prefix(step(input));
        }
        return result;
    }

private:
    iconv_t mHandle;
};

}  // namespace

std::optional<std::string> decodeCharacterSet(std::string_view bytes, std::string_view name) {
    const std::string lower = toLower(name);
    if (!isKnownCharacterSet(lower)) return std::nullopt;
    CharacterConverter converter("UTF-8", lower.c_str());
    if (!converter.isOpen()) return std::nullopt;
    // Skips a single byte, so decoding tries again at the very next one.
    return converter.convert(bytes, "\xEF\xBF\xBD", [](std::string_view) { return std::size_t{1}; });
}

std::optional<std::string> encodeCharacterSet(std::string_view text, std::string_view name) {
    const std::string lower = toLower(name);
    if (!isKnownCharacterSet(lower)) return std::nullopt;
    CharacterConverter converter(lower.c_str(), "UTF-8");
    if (!converter.isOpen()) return std::nullopt;
    // Skips the whole character, so a three-byte one becomes one "?" and not three.
    return converter.convert(text, "?", utf8Step);
}

}  // namespace base

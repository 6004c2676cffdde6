/*
 * Peels the wrapping off a message from the outside in. decodeText looks for the Base64 marker
 * first and, if it is there, has decodeBinaryLayers inflate the bytes and convert them from their
 * character set; only then does it look for the HTML marker. A missing marker skips its layer,
 * whereas a layer that is present but unreadable ends the work with false.
 * replaceSpecialCharacters is a separate step for the decoded text.
 */
#include "model/message/MessageDecoder.h"

#include <algorithm>
#include <optional>

#include "base/AsciiCase.h"
#include "base/Base64.h"
#include "base/CharacterSet.h"
#include "base/Zlib.h"

namespace model {

namespace {

constexpr std::size_t maxMessageSize = 4 * 1024 * 1024;

bool equalIgnoringCase(std::string_view a, std::string_view b) {
    const auto lower = [](char c) { return base::toLower(c); };
    return std::ranges::equal(a, b, {}, lower, lower);
}

enum class LengthUnit { bytes, characters };

// In UTF-8 the bytes of the form 10xxxxxx continue a character, so counting the others counts
// characters: a two-byte letter has length 1. Packed data must be measured in bytes, since any of
// its bytes may look like a continuation.
std::size_t lengthOf(std::string_view text, LengthUnit unit) {
    if (unit == LengthUnit::bytes) return text.size();
    return std::ranges::count_if(text, [](char c) { return (c & 0xC0) != 0x80; });
}

std::string_view withoutLast(std::string_view text, std::size_t count, LengthUnit unit) {
    while (count > 0 && !text.empty()) {
        // Continuation bytes are removed without being counted, so the cut does not end inside a
        // character.
        if (unit == LengthUnit::bytes || (text.back() & 0xC0) != 0x80) --count;
        text.remove_suffix(1);
    }
    return text;
}

// The text between "<MARKER>" and "</MARKER>". Some senders close with another tag of that length, so
// without the right one as many characters are cut as it has.
std::optional<std::string_view> unwrapFormat(std::string_view text, std::string_view marker, LengthUnit unit) {
    const std::string opening = "<" + std::string(marker) + ">";
    const std::string closing = "</" + std::string(marker) + ">";
    if (!equalIgnoringCase(text.substr(0, opening.size()), opening)) return std::nullopt;
    // Both markers must fit without overlapping; for BASE64-DATA that takes 13 + 14 = 27
    // characters.
    if (lengthOf(text, unit) < opening.size() + closing.size()) return std::nullopt;
    const std::string_view inner = text.substr(opening.size());
    const std::string_view trimmed = inner.substr(0, inner.find_last_not_of(" \t\r\n") + 1);
    if (trimmed.size() >= closing.size() &&
        equalIgnoringCase(trimmed.substr(trimmed.size() - closing.size()), closing)) {
        return trimmed.substr(0, trimmed.size() - closing.size());
    }
    // The cut starts from the untrimmed text, so trailing blanks count towards it. For HTML-DATA
    // twelve characters go, and "abc" followed by a wrong tag of twelve characters gives "abc".
    return withoutLast(inner, closing.size(), unit);
}

std::string_view getCharset(std::string_view text) {
    constexpr std::string_view opening = "<!--charset=";
    const std::size_t found = text.find(opening);
    if (found == text.npos) return {};
    const std::size_t start = found + opening.size();
    const std::size_t end = text.find("-->", start);
    // An unfinished comment counts as none, and the caller then takes UTF-8.
    return end == text.npos ? std::string_view{} : text.substr(start, end - start);
}

int hexDigit(char c) {
    const char lower = base::toLower(c);
    if (lower >= '0' && lower <= '9') return lower - '0';
    return lower >= 'a' && lower <= 'f' ? lower - 'a' + 10 : -1;
}

// The byte written as "0x41" at the front of a text.
std::optional<unsigned char> leadingCharacterCode(std::string_view text, bool anyCase) {
    if (text.size() < 4 || text[0] != '0' || (text[1] != 'x' && !(anyCase && text[1] == 'X'))) return std::nullopt;
    const int high = hexDigit(text[2]);
    const int low = hexDigit(text[3]);
    if (high < 0 || low < 0) return std::nullopt;
    return static_cast<unsigned char>(high * 16 + low);
}

// A subject may carry bytes of the message's character set as codes among ordinary characters.
std::optional<std::string> decodeSubject(std::string_view subject, std::string_view characterSet) {
    std::string bytes;
    std::size_t plain = 0;
    // Ordinary characters are turned into the message's character set, so that they and the coded
    // bytes form one byte string. That is decoded in one go at the end, because one character may
    // be spread over several codes.
    const auto encodeUpTo = [&](std::size_t end) {
        const auto encoded = base::encodeCharacterSet(subject.substr(plain, end - plain), characterSet);
        bytes += encoded.value_or("");
        return encoded.has_value();
    };
    for (std::size_t i = 0; i < subject.size(); ++i) {
        const auto code = leadingCharacterCode(subject.substr(i), true);
        if (!code) continue;
        if (!encodeUpTo(i)) return std::nullopt;
        bytes += static_cast<char>(*code);
        i += 3;
        plain = i + 1;
    }
    if (!encodeUpTo(subject.size())) return std::nullopt;
    return base::decodeCharacterSet(bytes, characterSet);
}

bool decodeBinaryLayers(MessageContent& content, std::string_view payload) {
    auto bytes = base::fromBase64(payload);
    if (!bytes) return false;
    if (const auto packed = unwrapFormat(*bytes, "DEFLATE-DATA", LengthUnit::bytes)) {
        // The packed view points into the old bytes; inflate has read them before the assignment
        // replaces them.
        bytes = base::inflate(*packed, maxMessageSize);
        if (!bytes) return false;
    }
    const std::string characterSet(getCharset(*bytes));
    auto text = base::decodeCharacterSet(*bytes, characterSet.empty() ? "UTF-8" : characterSet);
    if (!text) return false;
    content.text = std::move(*text);
    // Codes in the subject stand for bytes of a named character set, so without a name the subject
    // is left alone.
    if (characterSet.empty()) return true;
    auto subject = decodeSubject(content.subject, characterSet);
    if (subject) content.subject = std::move(*subject);
    return subject.has_value();
}

}  // namespace

bool decodeText(MessageContent& content) {
    content.isHtml = false;
    if (const auto payload = unwrapFormat(content.text, "BASE64-DATA", LengthUnit::characters)) {
        if (!decodeBinaryLayers(content, *payload)) return false;
    }
    if (const auto html = unwrapFormat(content.text, "HTML-DATA", LengthUnit::characters)) {
        content.text = std::string(*html);
        content.isHtml = true;
    }
    return true;
}

std::string replaceSpecialCharacters(std::string_view text) {
    std::string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); ++i) {
        const auto code = leadingCharacterCode(text.substr(i), false);
        if (!code) {
            result += text[i];
            continue;
        }
        if (*code < 0x80) {
            result += static_cast<char>(*code);
        } else {
            // Codes from 0x80 to 0xFF take two bytes in UTF-8: 0xE9 becomes 0xC3 0xA9.
            result += static_cast<char>(0xC0 | *code >> 6);
            result += static_cast<char>(0x80 | (*code & 0x3F));
        }
        i += 3;
    }
    return result;
}

}  // namespace model

/*
 * Walks the text character by character, copying plain ones and escaping special ones, until the
 * limit is reached. Characters are counted, not bytes.
 */
#include "net/quil/trading/MailText.h"

#include "base/Digests.h"
#include "base/Utf8.h"

namespace net::quil {

std::string encodeMailText(std::string_view text, std::size_t limit) {
    constexpr std::string_view escaped = ";?&%\n\r";
    constexpr std::size_t escapedLength = 4;  // "0x3b"
    const auto whole = base::toUtf8(text);
    std::string result;
    std::size_t length = 0;  // in characters
    for (std::size_t at = 0; at < whole.size() && length < limit;) {
        const auto character = base::characters(std::string_view(whole).substr(at), 0, 1);
        at += character.size();
        // Testing the first byte is enough, as no byte of a longer UTF-8 character equals an ASCII
        // one.
        if (escaped.find(character.front()) == std::string_view::npos) {
            result += character;
            ++length;
            continue;
        }
        // A carriage return leaves room for the line feed behind it.
        const auto needed = character == "\r" ? 2 * escapedLength : escapedLength;
        // Ends the text here: "ab;c" gives "ab0x3b" for limit 6, but "ab" for 5.
        if (length + needed > limit) break;
        result += "0x" + base::toHex(character);
        length += escapedLength;
    }
    return result;
}

}  // namespace net::quil

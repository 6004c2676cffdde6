/*
 * Turns the markup of a feed field into one line of plain text, in a single pass from left to
 * right. plainTextOfHtml looks at the front of what remains and drops a tag, decodes an entity,
 * folds white space or copies one byte, then moves on by as much as it used. Entities are looked
 * up by number or in two tables of names, and one that isn't recognised stays in the text as
 * written.
 */
#include "mobile/feeds/sources/HtmlText.h"

#include <algorithm>
#include <array>
#include <optional>
#include <utility>

#include "base/CharacterSet.h"
#include "base/NumberText.h"
#include "base/Utf8.h"

namespace mobile {
namespace {

// The characters from U+00A0 to U+00FF, in their order.
constexpr std::array<std::string_view, 96> latinEntities{
    "nbsp",   "iexcl",  "cent",   "pound",  "curren", "yen",    "brvbar", "sect",   "uml",    "copy",   "ordf",
    "laquo",  "not",    "shy",    "reg",    "macr",   "deg",    "plusmn", "sup2",   "sup3",   "acute",  "micro",
    "para",   "middot", "cedil",  "sup1",   "ordm",   "raquo",  "frac14", "frac12", "frac34", "iquest", "Agrave",
    "Aacute", "Acirc",  "Atilde", "Auml",   "Aring",  "AElig",  "Ccedil", "Egrave", "Eacute", "Ecirc",  "Euml",
    "Igrave", "Iacute", "Icirc",  "Iuml",   "ETH",    "Ntilde", "Ograve", "Oacute", "Ocirc",  "Otilde", "Ouml",
    "times",  "Oslash", "Ugrave", "Uacute", "Ucirc",  "Uuml",   "Yacute", "THORN",  "szlig",  "agrave", "aacute",
    "acirc",  "atilde", "auml",   "aring",  "aelig",  "ccedil", "egrave", "eacute", "ecirc",  "euml",   "igrave",
    "iacute", "icirc",  "iuml",   "eth",    "ntilde", "ograve", "oacute", "ocirc",  "otilde", "ouml",   "divide",
    "oslash", "ugrave", "uacute", "ucirc",  "uuml",   "yacute", "thorn",  "yuml"};

// Names are matched with their case, as in the table above, where "Auml" and "auml" are different
// letters. A name can have at most eight characters, or plainTextOfHtml won't find its semicolon.
constexpr std::pair<std::string_view, char32_t> otherEntities[] = {
    {"amp", U'&'},         {"lt", U'<'},          {"gt", U'>'},         {"quot", U'"'},       {"apos", U'\''},
    {"ndash", U'\u2013'},  {"mdash", U'\u2014'},  {"lsquo", U'\u2018'}, {"rsquo", U'\u2019'}, {"sbquo", U'\u201A'},
    {"ldquo", U'\u201C'},  {"rdquo", U'\u201D'},  {"bdquo", U'\u201E'}, {"bull", U'\u2022'},  {"hellip", U'\u2026'},
    {"lsaquo", U'\u2039'}, {"rsaquo", U'\u203A'}, {"euro", U'\u20AC'},  {"trade", U'\u2122'}, {"minus", U'\u2212'}};

// Reads what follows "&#": both "65" and "x41" give U+0041.
std::optional<char32_t> numberedCharacter(std::string_view digits) {
    const bool isHex = digits.starts_with('x') || digits.starts_with('X');
    if (isHex) digits.remove_prefix(1);
    char32_t code = 0;
    for (const char each : digits) {
        // Setting the bit 0x20 makes letters lower case and leaves digits as they are. A character
        // that isn't found gives npos, which is above both bases and so is refused below.
        const auto digit = std::string_view("0123456789abcdef").find(static_cast<char>(each | 0x20));
        // Checking the code before it grows again keeps the product within 32 bits, however many
        // digits follow.
        if (digit >= (isHex ? 16u : 10u) || code > 0x10FFFF) return std::nullopt;
        code = code * (isHex ? 16 : 10) + static_cast<char32_t>(digit);
    }
    // Surrogates are refused because they are no characters by themselves and have no valid UTF-8
    // form.
    if (digits.empty() || code == 0 || code > 0x10FFFF || (code >= 0xD800 && code < 0xE000)) return std::nullopt;
    return code;
}

// Appends the character that the text between "&" and ";" names. False if there is none.
bool appendEntity(std::string& text, std::string_view name) {
    if (name.starts_with('#')) {
        const auto code = numberedCharacter(name.substr(1));
        if (!code) return false;
        if (*code >= 0x80 && *code < 0xA0)  // browsers take these for Windows' characters
            text += base::decodeCharacterSet(std::string(1, static_cast<char>(*code)), "windows-1252").value_or("");
        else
            base::appendCharacter(text, *code);
        return true;
    }
    if (const auto* found = std::ranges::find(latinEntities, name); found != latinEntities.end()) {
        // The position gives the character: "copy" is at 9, so it is U+00A9.
        base::appendCharacter(text, static_cast<char32_t>(0xA0 + (found - latinEntities.begin())));
        return true;
    }
    const auto* found = std::ranges::find(otherEntities, name, [](auto& each) { return each.first; });
    if (found == std::end(otherEntities)) return false;
    base::appendCharacter(text, found->second);
    return true;
}

// Tells a tag from a lone "<", so that "a < b" and "<3" stay text.
bool opensTag(std::string_view rest) {
    if (rest.size() < 2) return false;
    const char next = static_cast<char>(rest[1] | 0x20);
    return (next >= 'a' && next <= 'z') || rest[1] == '/' || rest[1] == '!' || rest[1] == '?';
}

}  // namespace

std::string plainTextOfHtml(std::string_view html) {
    // Counts the "&" and the ";" too, and just fits "&#x10FFFF;".
    constexpr std::size_t longestEntity = 10;
    std::string text;
    // Adds nothing at the start or after another space, so a run of white space and line breaks
    // shrinks to one space.
    const auto blank = [&text] {
        if (!text.empty() && text.back() != ' ') text += ' ';
    };
    while (!html.empty()) {
        const char next = html.front();
        std::size_t used = 1;
        if (next == '<' && opensTag(html)) {
            // Without a ">" the search gives npos, and adding 1 wraps it to 0.
            used = html.find('>') + 1;
            if (used == 0) break;  // an unfinished tag
            if (html.starts_with("<br") || html.starts_with("<p") || html.starts_with("</p")) blank();
        } else if (const auto end = next == '&' ? html.substr(0, longestEntity).find(';') : std::string_view::npos;
                   end != std::string_view::npos && appendEntity(text, html.substr(1, end - 1))) {
            // Skips the whole entity, so its result is not decoded again: an encoded ampersand
            // followed by "lt;" doesn't turn into "<".
            used = end + 1;
        } else if (std::string_view(" \t\r\n").find(next) != std::string_view::npos) {
            blank();
        } else {
            text += next;
        }
        html.remove_prefix(used);
    }
    while (text.ends_with(' ')) text.pop_back();
    return text;
}

}  // namespace mobile

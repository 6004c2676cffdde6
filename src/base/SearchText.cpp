#include "base/SearchText.h"

#include "base/AsciiCase.h"
#include "base/Utf8.h"

namespace base {
namespace {

struct CapitalRange {
    char32_t first, last, distance;  // to the small letters
};
constexpr CapitalRange capitalRanges[] = {
    {U'À', U'Ö', 32}, {U'Ø', U'Þ', 32}, {U'Α', U'Ω', 32}, {U'Ѐ', U'Џ', 80}, {U'А', U'Я', 32}};

// Each letter of the first text is searched as the letter at its position in the second.
constexpr std::u32string_view irregularLetters = U"İıĞŞŒςάέήίϊΐόύϋΰώΆΈΉΊΪΌΎΫΏ";
constexpr std::u32string_view searchedLetters = U"iiğşœσαεηιιιουυυωαεηιιουυω";
static_assert(irregularLetters.size() == searchedLetters.size());

char32_t searchedLetter(char32_t letter) {
    if (const auto at = irregularLetters.find(letter); at != irregularLetters.npos) return searchedLetters[at];
    for (const auto& range : capitalRanges)
        if (letter >= range.first && letter <= range.last) return letter + range.distance;
    return letter;
}

}  // namespace

std::string searchText(std::string_view text) {
    std::string result;
    for (std::size_t at = 0; at < text.size(); ++at) {
        // All letters above take two bytes.
        const bool startsTwoBytes = (text[at] & 0xE0) == 0xC0 && at + 1 < text.size();
        if (!startsTwoBytes) {
            result += toLower(text[at]);
            continue;
        }
        appendCharacter(result,
                        searchedLetter(static_cast<char32_t>((text[at] & 0x1F) << 6 | (text[at + 1] & 0x3F))));
        ++at;
    }
    return result;
}

}  // namespace base

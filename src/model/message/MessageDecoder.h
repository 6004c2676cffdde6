// Takes the text of a message out of the layers in which servers wrap it. From outside in these are Base64,
// zlib, a character set named in a comment, and HTML; each may be missing.
#pragma once

#include <string>

namespace model {

struct MessageContent {
    std::string text;
    std::string subject;
    bool isHtml = false;
};

// If a layer cannot be read, the text stays as it was before that layer and the result is false.
bool decodeText(MessageContent& content);

// Replaces each "0x" with two hexadecimal digits by the character of that code.
std::string replaceSpecialCharacters(std::string_view text);

}  // namespace model

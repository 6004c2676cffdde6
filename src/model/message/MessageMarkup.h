// Prepares the HTML of a message for display. The display knows font tags but no style sheets, so rules for
// classes and ids become attributes; links open in a new window and look like links.
#pragma once

#include <string>
#include <string_view>

namespace model {

struct MessagePreview {
    std::string text;
    bool isShort = false;  // only the beginning of the message

    friend bool operator==(const MessagePreview&, const MessagePreview&) = default;
};

// The text of the title tag; empty when there is none.
std::string getHtmlTitle(std::string_view html);

std::string extendStyles(std::string_view html, double dotsPerInch);

// The text without its tags, up to the first line break.
MessagePreview buildHTMLPreview(std::string_view html);

}  // namespace model

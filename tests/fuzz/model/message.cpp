// Messages come from outside in four layers, and their HTML is rewritten by hand.
#include <cstddef>
#include <cstdint>
#include <string>

#include "model/message/MessageDecoder.h"
#include "model/message/MessageMarkup.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string text(reinterpret_cast<const char*>(data), size);
    model::MessageContent content{text, text.substr(0, 40), false};
    model::decodeText(content);
    const std::string html = model::replaceSpecialCharacters(content.text);
    model::getHtmlTitle(html);
    model::buildHTMLPreview(model::extendStyles(html, 160));
    return 0;
}

/*
 * Searches the attributes of a tag from the back, so the first match is the one put last.
 */
#include "net/quil/encoding/SaxTag.h"

namespace net::quil {

std::optional<std::string_view> SaxTag::findAttribute(std::string_view name) const {
    for (auto attribute = mAttributes.rbegin(); attribute != mAttributes.rend(); ++attribute) {
        if (attribute->name == name) return attribute->value;
    }
    return std::nullopt;
}

}  // namespace net::quil

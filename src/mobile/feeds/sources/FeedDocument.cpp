#include "mobile/feeds/sources/FeedDocument.h"

#include "base/AsciiCase.h"
#include "base/CharacterSet.h"
#include "base/StringUtils.h"
#include "base/Utf8.h"

namespace mobile {

namespace {

// In lower case; empty where none is declared.
std::string declaredEncoding(std::string_view document) {
    if (!document.starts_with("<?xml")) return {};
    const auto declaration = document.substr(0, document.find("?>"));
    const auto quote = declaration.find_first_of("\"'", declaration.find("encoding"));
    if (quote == std::string_view::npos) return {};
    const auto value = declaration.substr(quote + 1);
    return base::toLower(value.substr(0, value.find(declaration[quote])));
}

}  // namespace

base::Result<base::XmlNodeRef> parseFeedDocument(std::string_view bytes) {
    const auto document = base::StringUtils::trim(bytes);
    if (const auto encoding = declaredEncoding(document); !encoding.empty() && encoding != "utf-8") {
        if (const auto text = base::decodeCharacterSet(document, encoding)) return base::XmlNode::parse(*text);
    }
    return base::isUtf8(document) ? base::XmlNode::parse(document) : base::XmlNode::parse(base::toUtf8(document));
}

std::string feedField(const base::XmlNode& parent, std::string_view name) {
    return feedField(parent, parent.namespaceUri(), name);
}

std::string feedField(const base::XmlNode& parent, std::string_view namespaceUri, std::string_view name) {
    const auto child = parent.child(namespaceUri, name);
    return child ? std::string(base::StringUtils::trim(child->text())) : std::string();
}

}  // namespace mobile

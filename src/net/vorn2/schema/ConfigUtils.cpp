#include "net/vorn2/schema/ConfigUtils.h"

#include "base/StringUtils.h"
#include "net/vorn2/schema/LogFailure.h"

namespace net::vorn2 {

std::vector<base::XmlNodeRef> ConfigUtils::validateXMLExactChildren(std::string_view parent, std::string_view child,
                                                                    const base::XmlNode& element) {
    if (element.name() != parent) {
        failElement(parent, "xml name is invalid.");
        return {};
    }
    auto children = element.elements(child);
    if (element.elements().empty()) {
        failElement(parent, "no child element found.");
    } else if (children.empty()) {
        failElement(parent, "no \"" + std::string(child) + "\" element found.");
    }
    return children;
}

bool ConfigUtils::failElement(std::string_view element, std::string_view reason) {
    return logFailure("Failed to process \"", element, "\" element. Reason: ", reason);
}

std::optional<std::string> ConfigUtils::removeNamespacePrefixes(std::string_view document) {
    constexpr std::string_view declaration = "xmlns:";
    const auto fail = [](std::string_view reason) {
        logFailure("Failed to remove namespace prefixes. Reason: ", reason);
        return std::nullopt;
    };
    if (document.empty()) return fail("specified xml string is empty.");
    const auto at = document.find(declaration);
    if (at == document.npos) return std::string(document);

    const auto rest = document.substr(at + declaration.size());
    if (rest.find(declaration) != rest.npos) return fail("multiple namespaces are specified.");
    const auto length = rest.find('=');
    if (length == rest.npos) return fail("namespace definition is invalid.");
    if (length == 0) return fail("namespace prefix is empty.");
    return base::StringUtils::replaceAll(document, std::string(rest.substr(0, length)) + ":", "");
}

}  // namespace net::vorn2

// The elements of XML Schema that the schema loader understands.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/XmlNode.h"

namespace net::vorn2 {

struct ConfigUtils {
    static constexpr std::string_view CONFIG = "schema";
    static constexpr std::string_view MESSAGE = "complexType";
    static constexpr std::string_view COMPLEX = "complexContent";
    static constexpr std::string_view EXTENSION = "extension";
    static constexpr std::string_view RG_LIST = "sequence";
    static constexpr std::string_view RG_FIELD = "element";
    static constexpr std::string_view REG_FIELD = "attribute";
    static constexpr std::string_view G_FIELD = "base";

    // The element's children of that name. Empty, after a log line, if it has none or is not the named parent.
    static std::vector<base::XmlNodeRef> validateXMLExactChildren(std::string_view parent, std::string_view child,
                                                                  const base::XmlNode& element);

    // Logs why an element could not be processed, and returns false.
    static bool failElement(std::string_view element, std::string_view reason);

    // Removes the document's one namespace prefix from names and values: "xs:long" becomes "long".
    static std::optional<std::string> removeNamespacePrefixes(std::string_view document);
};

}  // namespace net::vorn2

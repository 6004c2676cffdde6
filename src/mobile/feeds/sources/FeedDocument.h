// Reads the XML of feeds, which publishers write in any encoding.
#pragma once

#include <string>
#include <string_view>

#include "base/XmlNode.h"

namespace mobile {

// The root element. A byte-order mark wins over the declared encoding; invalid bytes become U+FFFD.
base::Result<base::XmlNodeRef> parseFeedDocument(std::string_view bytes);

// The trimmed text of a child; empty where there is none. Without a namespace, the child must be in that of its
// parent, so that an extension such as "media:title" is not taken for "title".
std::string feedField(const base::XmlNode& parent, std::string_view name);
std::string feedField(const base::XmlNode& parent, std::string_view namespaceUri, std::string_view name);

}  // namespace mobile

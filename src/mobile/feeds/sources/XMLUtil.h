// Helpers for readers of feed documents.
#pragma once

#include <string_view>

#include "base/XmlNode.h"

namespace mobile::XMLUtil {

// The names of the kinds of nodes. The parser keeps only texts and elements as nodes.
inline constexpr std::string_view TEXT = "text", COMMENT = "comment",
                                  PROCESSING_INSTRUCTION = "processing-instruction", ATTRIBUTE = "attribute",
                                  ELEMENT = "element";

bool isValidXML(std::string_view text);  // well-formed, with an element as its root

// Nodes don't know their parent, so the caller passes it. Null at the ends, and if `node` is not a child of it.
base::XmlNodeRef getNextSibling(const base::XmlNode& parent, const base::XmlNode& node);
base::XmlNodeRef getPreviousSibling(const base::XmlNode& parent, const base::XmlNode& node);

}  // namespace mobile::XMLUtil

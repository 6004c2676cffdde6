// Writes a command as the XML document that the back office reads.
#pragma once

#include <string>
#include <string_view>

#include "base/XmlNode.h"
#include "mobile/deposits/ws/DSCommand.h"

namespace mobile {

struct WSXMLSerializer {
    static std::string serializeCommand(const DSCommand& command, std::string_view dataNamespace);
    static base::XmlNodeRef serializeParam(const DSCommandParam& param);
};

}  // namespace mobile

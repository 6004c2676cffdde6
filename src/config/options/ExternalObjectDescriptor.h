// Names one stored object of a host application: an option profile, a layout or a template.
// It gives the key under which the object is stored, and the bytes that carry it with its value elsewhere.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "base/Value.h"

namespace config {

enum class ExternalObjectType { PROFILE = 0, LAYOUT = 1, TEMPLATE = 2 };

struct ExternalObjectDescriptor {
    ExternalObjectType type = ExternalObjectType::PROFILE;
    std::string name;
    // Only profiles have these. In the key, a profile's name and description are cut at the first ";".
    std::string description;
    bool saveOptions = false;

    base::Value value;  // what is stored for the object, where the descriptor carries it

    std::string toKey() const;
    static ExternalObjectDescriptor fromKey(ExternalObjectType type, std::string_view key);

    // The length and text of the key in ISO-8859-1, then the value as AMF3. Nullopt, and a log line, if the value
    // or the bytes cannot be converted.
    std::optional<std::string> toByteArray() const;
    static std::optional<ExternalObjectDescriptor> fromByteArray(ExternalObjectType type, std::string_view bytes);
};

}  // namespace config

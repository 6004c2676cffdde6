// The kinds of value that an option can hold, and how an options descriptor writes them.
#pragma once

#include <optional>
#include <string_view>

#include "base/Value.h"

namespace base {
class XmlNode;
}

namespace config {

enum class OptionDataType { Object, Int, Uint, Number, Boolean, String, Array, XML, Map };

std::string_view toText(OptionDataType type);                                 // as descriptors name it: "int"
std::optional<OptionDataType> optionDataTypeFromText(std::string_view name);  // letter case counts

// Whether the value has that type without conversion: 5.0 is an int, 5.5 and "5" are not.
bool isOptionValueDataTypeValid(const base::Value& value, OptionDataType type);

// The content of a `defaultValue` or `data` element, or none where a part of it is of no known type.
std::optional<base::Value> getTypedValue(const base::XmlNode& node, OptionDataType type);

}  // namespace config

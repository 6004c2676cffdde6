/*
 * Turns the typed elements of an options descriptor into values, and checks values against the
 * type of an option. Type names are matched through one table whose positions are the numbers of
 * the enumeration. Simple types are parsed from the trimmed text of an element, while Object,
 * Array and Map recurse through their `data` children, where one failing child makes the whole
 * container fail.
 */
#include "config/options/OptionDataType.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

#include "base/Map.h"
#include "base/NumberText.h"
#include "base/Record.h"
#include "base/StringUtils.h"
#include "base/XmlNode.h"

namespace config {

namespace {

// In the order of the enumeration.
constexpr std::array<std::string_view, 9> typeNames{"Object", "int",   "uint", "Number", "Boolean",
                                                    "String", "Array", "XML",  "Map"};

// A value that is no number becomes not-a-number, for which each of these comparisons is false.
// Infinity fails the bounds, and 5.5 fails because its floor is 5. Both bounds are included.
bool isWholeBetween(const base::Value& value, double least, double most) {
    const double number = value.isNumber() ? value.toNumber() : std::numeric_limits<double>::quiet_NaN();
    return number >= least && number <= most && number == std::floor(number);
}

// Numbers up to 2147483647 stay signed integers; larger ones become doubles, because the signed
// type cannot hold them: 3000000000 gives 3000000000.0.
base::Value uintValue(std::uint32_t number) {
    if (number <= std::uint32_t{std::numeric_limits<std::int32_t>::max()}) return static_cast<std::int32_t>(number);
    return static_cast<double>(number);
}

// Calls `take(name, value)` for each `data` child; false when one is of no known type.
template <class Take>
bool readTypedChildren(const base::XmlNode& node, Take take) {
    // Stops at the first child that fails, when `take` has already received those before it, so
    // callers must drop the partly filled container. Without `data` children the result is true
    // and the container stays empty.
    return std::ranges::all_of(node.elements("data"), [&](const base::XmlNodeRef& child) {
        const auto type = optionDataTypeFromText(child->attribute("dataType"));
        auto value = type ? getTypedValue(*child, *type) : std::nullopt;
        if (value) take(child->attribute("name"), std::move(*value));
        return value.has_value();
    });
}

std::optional<base::Value> readTypedMembers(const base::XmlNode& node, OptionDataType type) {
    if (type == OptionDataType::Array) {
        auto list = std::make_shared<base::ValueList>();
        if (!readTypedChildren(node, [&](auto&, base::Value value) { list->items.push_back(std::move(value)); }))
            return std::nullopt;
        return list;
    }
    if (type == OptionDataType::Map) {
        auto map = std::make_shared<base::Map>();
        if (!readTypedChildren(node, [&](auto& name, base::Value value) { map->setValue(name, std::move(value)); }))
            return std::nullopt;
        return map;
    }
    // Only Object gets this far, since getTypedValue sends just the three container types here.
    auto record = std::make_shared<base::Record>();
    if (!readTypedChildren(node, [&](auto& name, base::Value value) { record->set(name, std::move(value)); }))
        return std::nullopt;
    return record;
}

}  // namespace

std::string_view toText(OptionDataType type) { return typeNames[static_cast<std::size_t>(type)]; }

std::optional<OptionDataType> optionDataTypeFromText(std::string_view name) {
    const auto found = std::ranges::find(typeNames, name);
    if (found == typeNames.end()) return std::nullopt;
    // The position is the enumeration value: "uint" is found at 2, which is Uint.
    return static_cast<OptionDataType>(found - typeNames.begin());
}

bool isOptionValueDataTypeValid(const base::Value& value, OptionDataType type) {
    switch (type) {
        case OptionDataType::Int:
            return isWholeBetween(value, -2147483648.0, 2147483647.0);
        case OptionDataType::Uint:
            return isWholeBetween(value, 0, 4294967295.0);
        case OptionDataType::Number:
            return value.isNumber();
        case OptionDataType::Boolean:
            return value.boolean() != nullptr;
        case OptionDataType::String:
            return value.isText();
        case OptionDataType::Array:
            return value.object<base::ValueList>() != nullptr;
        case OptionDataType::XML:
            return value.object<base::XmlNode>() != nullptr;
        case OptionDataType::Map:
            return value.object<base::Map>() != nullptr;
        case OptionDataType::Object:
            // A plain number or text passes as well, as long as there is a value.
            return value.hasValue();
    }
    return false;
}

std::optional<base::Value> getTypedValue(const base::XmlNode& node, OptionDataType type) {
    const auto whole = node.text();
    const auto text = base::StringUtils::trim(whole);
    switch (type) {
        case OptionDataType::Int:
            return base::toInt32(base::toNumber(text));
        case OptionDataType::Uint:
            return uintValue(base::toUint32(base::toNumber(text)));
        case OptionDataType::Number:
            return base::toNumber(text);
        case OptionDataType::Boolean:
            // Only "1" is true; "true" is read as false, just like "0".
            return text == "1";
        case OptionDataType::String:
            return text;
        case OptionDataType::XML:
            // Takes the first child only, as a clone, so that the value has a tree apart from the
            // descriptor's. An empty element gives an empty text node, not a missing value.
            return node.children().empty() ? base::XmlNode::textNode("") : node.children().front()->clone();
        default:
            return readTypedMembers(node, type);
    }
}

}  // namespace config

/*
 * Saves, loads, compares and copies settings by walking the list that a subclass returns from
 * fields(). Each entry pairs an attribute name with a pointer into the object itself, so writing
 * through the list changes the members, and the list must not outlive its object. std::visit picks
 * the helper for the type of the member: text for XML, base::Value for the options. Two objects
 * are matched by attribute name, so a name must occur once in a list.
 */
#include "chart/elements/settings/ElementSettings.h"

#include <algorithm>
#include <type_traits>

#include "base/NumberText.h"
#include "base/Value.h"
#include "base/XmlNode.h"
#include "chart/elements/settings/StoredDate.h"
#include "config/options/Options.h"

namespace chart {

namespace {

using indicators::LineStyle;

// Dates become milliseconds and enums their number, the forms that assignSetting takes back.
template <class T>
std::string settingText(const T& value) {
    if constexpr (std::is_same_v<T, bool>)
        return value ? "true" : "false";
    else if constexpr (std::is_same_v<T, std::string>)
        return value;
    else if constexpr (std::is_same_v<T, base::CivilTime>)
        return base::toText(value.milliseconds());
    else if constexpr (std::is_enum_v<T>)
        return base::toText(static_cast<int>(value));
    else
        return base::toText(value);
}

// Attributes and options both hold these types as numbers.
void assignSetting(double& value, double number) { value = number; }
void assignSetting(base::Colour& value, double number) { value = base::toUint32(number); }
void assignSetting(base::CivilTime& value, double number) { value = dateOfMilliseconds(number); }
void assignSetting(LineStyle& value, double number) {
    value = indicators::lineStyleFromCode(base::toInt32(number));
}
// A code outside 1 to 5 becomes CLOSE, so a stored 9 loads as CLOSE.
void assignSetting(OHLCRectangleType& value, double number) {
    value = ohlcRectangleTypeFromCode(base::toInt32(number));
}

// Levels ignore the attribute name here: writeLevels always calls its element "levels".
// readSetting looks the child up by the attribute, so a field of levels must be named "levels" to
// be found again.
template <class T>
void writeSetting(base::XmlNode& node, std::string_view attribute, const T& value) {
    if constexpr (std::is_same_v<T, ElementLevels>)
        node.add(writeLevels(value));
    else
        node.setAttribute(attribute, settingText(value));
}

template <class T>
void readSetting(const base::XmlNode& node, std::string_view attribute, bool trueWhenAbsent, T& value) {
    const auto& text = node.attribute(attribute);
    // For flags, unexpected text falls to the side that trueWhenAbsent names: "1" loads as true
    // with it and as false without it.
    if constexpr (std::is_same_v<T, ElementLevels>)
        value = readLevels(node.child(attribute).get());
    else if constexpr (std::is_same_v<T, bool>)
        value = trueWhenAbsent ? text != "false" : text == "true";
    else if constexpr (std::is_same_v<T, std::string>)
        value = text;
    else
        assignSetting(value, base::toNumber(text));
}

// A flag is set only by a value equal to true, and an option that is not a number counts as 0. A
// string matches no branch and keeps its value.
template <class T>
void takeOptionValue(const base::Value& option, T& value) {
    if constexpr (std::is_same_v<T, ElementLevels>)
        value = readLevels(option.object<base::XmlNode>().get());
    else if constexpr (std::is_same_v<T, bool>)
        value = option == base::Value(true);
    else if constexpr (!std::is_same_v<T, std::string>)
        assignSetting(value, option.isNumber() ? option.toNumber() : 0);
}

template <class T>
base::Value optionValueOf(const T& value) {
    // A whole number is stored as an integer and the rest as they are: 2.0 becomes 2, while 1.5
    // stays a double.
    if constexpr (std::is_same_v<T, ElementLevels>)
        return writeLevels(value);
    else if constexpr (std::is_same_v<T, double>)  // some widths are integer options
        return value == base::toInt32(value) ? base::Value(base::toInt32(value)) : base::Value(value);
    else if constexpr (std::is_same_v<T, base::Colour> || std::is_enum_v<T>)
        return static_cast<std::int32_t>(value);
    else
        return value;
}

// std::visit compiles this for every pair of field types, so unlike types need a branch of their
// own. Levels may differ in order. Both directions are checked because {a, b} has all of {a, a},
// but not the reverse.
template <class A, class B>
bool equalSettings(const A& a, const B& b) {
    if constexpr (!std::is_same_v<A, B>)
        return false;
    else if constexpr (std::is_same_v<A, ElementLevels>)
        return a.size() == b.size() && hasLevels(a, b) && hasLevels(b, a);
    else
        return a == b;
}

}  // namespace

// The test runs one way. Retracement settings can match expansion settings with the same values,
// but the reverse fails, since waveDate has no counterpart there.
bool ElementSettings::compare(const IChartElementSettings& other) const {
    const auto* settings = dynamic_cast<const ElementSettings*>(&other);
    if (!settings || settings->name != name) return false;
    const auto theirs = settings->fieldsToRead();
    return std::ranges::all_of(fieldsToRead(), [&](const Field& field) {
        const auto match = std::ranges::find(theirs, field.attribute, &Field::attribute);
        return match != theirs.end() &&
               std::visit([](auto* a, auto* b) { return equalSettings(*a, *b); }, field.value, match->value);
    });
}

// Works between different kinds of settings. A field that the other object lacks, or holds as
// another type, keeps its value: a Fibonacci tool that copies from a trend line takes the points
// and showLabel but keeps its levels.
void ElementSettings::copyFrom(const ElementSettings& other) {
    name = other.name;
    const auto theirs = other.fieldsToRead();
    for (const auto& field : fields()) {
        const auto match = std::ranges::find(theirs, field.attribute, &Field::attribute);
        if (match == theirs.end()) continue;
        std::visit(
            []<class A, class B>(A* to, const B* from) {
                if constexpr (std::is_same_v<A, B>) *to = *from;
            },
            field.value, match->value);
    }
}

void ElementSettings::saveToXml(base::XmlNode& node) const {
    for (const auto& field : fieldsToRead())
        std::visit([&](auto* value) { writeSetting(node, field.attribute, *value); }, field.value);
}

// Overwrites every listed field, whether or not the node has it, so no earlier value of these
// survives. The result is always true.
bool ElementSettings::loadFromXml(const base::XmlNode& node) {
    for (const auto& field : fields())
        std::visit([&](auto* value) { readSetting(node, field.attribute, field.trueWhenAbsent, *value); },
                   field.value);
    return true;
}

void ElementSettings::loadFactoryDefaults() { loadOptions(&config::Options::getDefaultValue); }

void ElementSettings::loadDefaults() { loadOptions(&config::Options::getValue); }

void ElementSettings::loadOptions(base::Value (*read)(std::string_view)) {
    for (const auto& field : fields()) {
        // Positions have no suffix and are passed over, so loading defaults does not move a
        // drawing.
        if (field.optionSuffix.empty()) continue;
        const auto option = read(getOptionId(field.optionSuffix));
        std::visit([&](auto* value) { takeOptionValue(option, *value); }, field.value);
    }
}

// Kinds that build the same option id share the default, so saving from one changes what the
// others load next.
void ElementSettings::saveDefaults() const {
    for (const auto& field : fieldsToRead()) {
        if (field.optionSuffix.empty()) continue;
        config::Options::setValue(getOptionId(field.optionSuffix),
                                  std::visit([](auto* value) { return optionValueOf(*value); }, field.value));
    }
}

// Inherited entries come first, which also puts them first in the XML.
ElementSettings::Fields ElementSettings::joined(Fields inherited, const Fields& own) {
    inherited.insert(inherited.end(), own.begin(), own.end());
    return inherited;
}

}  // namespace chart

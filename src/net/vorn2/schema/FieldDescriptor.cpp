#include "net/vorn2/schema/FieldDescriptor.h"

#include <utility>

#include "base/NumberText.h"
#include "net/vorn2/schema/ConfigUtils.h"
#include "net/vorn2/schema/LogFailure.h"

namespace net::vorn2 {

namespace {

std::uint32_t maxCountOf(const base::XmlNode& element) {
    if (!element.hasAttribute("maxOccurs")) return 1;
    const auto& text = element.attribute("maxOccurs");
    return text == "unbounded" ? FieldDescriptor::UNBOUNDED : base::toUint32(base::toNumber(text));
}

// Logs what is wrong with the declaration of a field of this kind.
std::nullopt_t invalidField(const base::XmlNode& element, const std::string& kind) {
    const auto& name = element.attribute("name");
    ConfigUtils::failElement(element.name(),
                             name.empty() ? "no name is specified for the " + kind + " field.\""
                                          : "configuration of the " + kind + " field \"" + name + "\" is invalid.");
    return std::nullopt;
}

}  // namespace

FieldDescriptor::FieldDescriptor(std::string_view name, FieldType dataType, FieldUse fieldUse,
                                 std::string fieldGroupName, std::uint32_t groupMaxCount)
    : Entry(name),
      mDataType(dataType),
      mFieldUse(fieldUse),
      mFieldGroupName(std::move(fieldGroupName)),
      mGroupMaxCount(groupMaxCount) {}

std::optional<FieldDescriptor> FieldDescriptor::fromAttributeXML(const base::XmlNode& element) {
    const auto type = fieldTypeFromString(element.attribute("type"));
    if (!type) return invalidField(element, "regular");
    FieldDescriptor field(element.attribute("name"), *type,
                          fieldUseFromString(element.attribute("use")).value_or(FieldUse::OPTIONAL));
    if (field.isValid()) return invalidField(element, "regular");
    return field;
}

std::optional<FieldDescriptor> FieldDescriptor::fromElementXML(const base::XmlNode& element) {
    FieldDescriptor field(element.attribute("name"), FieldType::REPEATING_GROUP, FieldUse::OPTIONAL,
                          element.attribute("type"), maxCountOf(element));
    if (field.isValid()) return invalidField(element, "repeating group");
    return field;
}

std::optional<FieldDescriptor> FieldDescriptor::fromExtensionXML(const base::XmlNode& element) {
    const auto& base = element.attribute(ConfigUtils::G_FIELD);
    if (!base.empty()) return FieldDescriptor(base + "Fields", FieldType::GROUP, FieldUse::OPTIONAL, base);
    logFailure("Failed to process \"base\" attribute of \"extension\" element. Reason: no base is specified.\"");
    return std::nullopt;
}

Entry::Problem FieldDescriptor::isValid() const {
    if (const auto problem = Entry::isValid()) return problem;
    if (isGroupFieldType(mDataType) && mFieldGroupName.empty())
        return "No group name is specified for the group type field.";
    if (mDataType == FieldType::REPEATING_GROUP && mGroupMaxCount == 0) {
        return "Maximum occurance of group for the repeating group field is invalid.";
    }
    return std::nullopt;
}

}  // namespace net::vorn2

/*
 * Turns one complex type element into an ordered field list. `fillFromComplexTypeXML` accepts two
 * shapes: attributes and sequences directly below the type, or a single complexContent whose
 * extension names a base type and holds them. Both end in `readAttributesAndSequences`, and every
 * field goes through `addField` into `mFields`. A step may fail after some fields were added, and
 * nothing here removes them, so drop the descriptor on false, as the registry does.
 */
#include "net/vorn2/schema/MessageDescriptor.h"

#include <algorithm>
#include <string_view>

#include "net/vorn2/schema/ConfigUtils.h"
#include "net/vorn2/schema/LogFailure.h"
#include "net/vorn2/schema/MessageDescriptorRegistry.h"

namespace net::vorn2 {

bool MessageDescriptor::fillFromComplexTypeXML(const base::XmlNode& element) {
    const auto fail = [](std::string_view reason) {
        return ConfigUtils::failElement(ConfigUtils::MESSAGE, reason);
    };
    if (element.name() != ConfigUtils::MESSAGE) return fail("xml name is invalid.");
    const auto childCount = element.elements().size();
    if (childCount == 0) return fail("no child element found.");

    const auto contents = element.elements(ConfigUtils::COMPLEX);
    if (contents.empty()) {
        // The right side runs only when reading failed, so its line follows those of the inner
        // steps: the log goes from the detail to the whole.
        return readAttributesAndSequences(element) ||
               fail("failed to process \"attribute\" and/or \"sequence\" elements.");
    }
    if (contents.size() > 1) return fail("more than one \"complexContent\" element found.");
    // Exactly one complexContent is left at this point, so a count of 2 means that, say, an
    // attribute stands beside it.
    if (childCount > 1) return fail("other than \"complexContent\" elements found.");
    return readComplexContent(*contents.front()) || fail("failed to process \"complexContent\" element.");
}

bool MessageDescriptor::readComplexContent(const base::XmlNode& content) {
    const auto extensions =
        ConfigUtils::validateXMLExactChildren(ConfigUtils::COMPLEX, ConfigUtils::EXTENSION, content);
    if (extensions.empty()) return false;
    if (extensions.size() > 1) {
        return logFailure(
            "Failed to process \"complexContent\" xml. Reason: more than one \"extension\" element found.");
    }
    // Has to come before the children are read, because `fields()` promises the base type as the
    // first field.
    if (!addField(FieldDescriptor::fromExtensionXML(*extensions.front()))) {
        return ConfigUtils::failElement(ConfigUtils::EXTENSION, "failed to process \"base\" attribute.");
    }
    return readAttributesAndSequences(*extensions.front());
}

bool MessageDescriptor::readAttributesAndSequences(const base::XmlNode& parent) {
    const auto children = parent.elements();
    if (children.empty()) return ConfigUtils::failElement(parent.name(), "no child element found.");
    for (const auto& child : children) {
        if (child->name() == ConfigUtils::REG_FIELD) {
            if (!addField(FieldDescriptor::fromAttributeXML(*child)))
                return logFailure("Failed to read attribute from xml");
        } else if (child->name() == ConfigUtils::RG_LIST) {
            if (!readSequence(*child)) return logFailure("Failed to read sequence from xml");
        } else {
            return ConfigUtils::failElement(parent.name(),
                                            "other than \"attribute\" or \"sequence\" elements found.");
        }
    }
    return true;
}

bool MessageDescriptor::readSequence(const base::XmlNode& sequence) {
    const auto elements =
        ConfigUtils::validateXMLExactChildren(ConfigUtils::RG_LIST, ConfigUtils::RG_FIELD, sequence);
    // `all_of` is true for an empty list, so emptiness needs its own check. Reading stops at the
    // first element that fails.
    return !elements.empty() && std::ranges::all_of(elements, [this](const auto& element) {
        return addField(FieldDescriptor::fromElementXML(*element));
    });
}

bool MessageDescriptor::addField(std::optional<FieldDescriptor> field) {
    if (!field) return false;
    // Registers a copy, because the message below still needs the name and data type of `field`.
    if (mFields.registerEntry(FieldDescriptor(*field))) return true;
    const bool repeats = field->dataType() == FieldType::REPEATING_GROUP;
    const std::string kind = repeats ? "repeating group" : "regular";
    return ConfigUtils::failElement(repeats ? ConfigUtils::RG_FIELD : ConfigUtils::REG_FIELD,
                                    "failed to register " + kind + " field \"" + field->name() + "\".");
}

Entry::Problem MessageDescriptor::isValid() const {
    if (const auto problem = Entry::isValid()) return problem;
    return mFields.entryCount() == 0 ? Problem("No field is specified.") : std::nullopt;
}

// Call this once all types are registered: a field may name a group that stands later in the
// document, so `loadType` does not check it. It stops at the first missing group.
bool MessageDescriptor::validateGroupTypeFields(const MessageDescriptorRegistry& registry) const {
    for (const auto& field : mFields) {
        if (isGroupFieldType(field.dataType()) && !registry.getMessageByName(field.fieldGroupName())) {
            return logFailure("No group was specified for the field \"", field.name(), "\".");
        }
    }
    return true;
}

}  // namespace net::vorn2

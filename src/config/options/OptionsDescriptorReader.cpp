#include "config/options/OptionsDescriptorReader.h"

#include "base/Log.h"
#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "base/XmlNode.h"
#include "config/options/ListOptionConstraints.h"
#include "config/options/NumberOptionConstraints.h"

namespace config {

namespace {

using base::Log;

bool isShown(const base::XmlNode& node) { return node.attribute("visible") == "1"; }

std::string trimmedChild(const base::XmlNode& node, std::string_view name) {
    return std::string(base::StringUtils::trim(node.childText(name)));
}

void reportMissing(const base::XmlNode& option, const std::string& what) {
    Log::debug("Options Error: Failed register option (skipping this option). Reason: \nIncorrect attribute " +
               what + " in the option's XML descriptor:\n" + option.toText());
}

void reportFaulty(const std::string& name, const std::string& reason) {
    Log::debug("Options Error: Failed register option \"" + name + "\" (skipping this option). Reason:\n" + reason);
}

// What is missing for an option to be read at all; empty when nothing is.
std::string missingPart(const base::XmlNode& option) {
    for (const char* attribute : {"name", "dataType", "profile"}) {
        if (!option.hasAttribute(attribute)) return attribute;
    }
    return option.elements("defaultValue").size() == 1 ? "" : "element \"defaultValue\"";
}

std::shared_ptr<IOptionConstraints> readConstraints(const base::XmlNode& option, const std::string& name) {
    if (const auto values = option.child("values"); values && values->child("value")) {
        auto list = std::make_shared<ListOptionConstraints>();
        for (const auto& value : values->elements("value")) {
            auto resourceId = value->attribute("resourceId");
            if (resourceId.empty()) resourceId = "OL" + name + base::toText(list->valueCount());
            list->addValue(value->attribute("label"), value->attribute("data"), std::move(resourceId));
        }
        return list;
    }
    const auto& restriction = option.attribute("restriction");
    if (restriction.empty()) return nullptr;
    return std::make_shared<NumberOptionConstraints>(restriction, base::toNumber(option.attribute("min")),
                                                     base::toNumber(option.attribute("max")));
}

}  // namespace

std::shared_ptr<OptionGroupDescriptor> OptionsDescriptorReader::readGroup(const base::XmlNode& group) const {
    auto result =
        std::make_shared<OptionGroupDescriptor>(group.attribute("name"), group.attribute("label"), isShown(group));
    for (const auto& category : group.elements("category")) result->registerCategory(readCategory(*category));
    return result;
}

std::shared_ptr<OptionCategoryDescriptor> OptionsDescriptorReader::readCategory(
    const base::XmlNode& category) const {
    auto result = std::make_shared<OptionCategoryDescriptor>(
        category.attribute("name"), category.attribute("label"), isShown(category),
        trimmedChild(category, "description"), category.attribute("view"));
    for (const auto& node : category.elements("option")) {
        const auto option = readOption(*node);
        if (!option) continue;
        if (mTake(option))
            result->registerOption(option);
        else
            reportFaulty(option->name(), "Duplicate option name.");
    }
    return result;
}

std::shared_ptr<OptionDescriptor> OptionsDescriptorReader::readOption(const base::XmlNode& option) const {
    if (const auto missing = missingPart(option); !missing.empty()) {
        reportMissing(option, missing);
        return nullptr;
    }
    const auto& name = option.attribute("name");
    const auto& typeName = option.attribute("dataType");
    const auto& profileName = option.attribute("profile");

    const auto type = optionDataTypeFromText(typeName);
    const auto profile = type ? mFindProfile(profileName) : nullptr;
    const auto defaultValue = profile ? getTypedValue(*option.child("defaultValue"), *type) : std::nullopt;
    if (!defaultValue) {
        reportFaulty(name, !type      ? "Unknown data type " + typeName
                           : !profile ? "Unknown profile " + profileName
                                      : "Invalid data type " + typeName);
        return nullptr;
    }

    auto result = std::make_shared<OptionDescriptor>(name, *type, profile, *defaultValue, isShown(option),
                                                     option.attribute("control"), option.attribute("label"),
                                                     trimmedChild(option, "description"));
    result->setConstraints(readConstraints(option, name));
    return result;
}

}  // namespace config

/*
 * Builds an option and decides when a new value counts as a change. The constructor leaves the
 * option's own value absent, so value() reads the default until setValue stores another. The
 * result of setValue tells Options::setValue whether to raise an event.
 */
#include "config/options/OptionDescriptor.h"

#include "base/XmlNode.h"

namespace config {

namespace {

// As scripts compare, but XML by its content.
bool areOptionValuesEqual(const base::Value& a, const base::Value& b) {
    const auto nodeA = a.object<base::XmlNode>();
    const auto nodeB = b.object<base::XmlNode>();
    return nodeA && nodeB ? nodeA->equals(*nodeB) : a.looselyEquals(b);
}

}  // namespace

OptionDescriptor::OptionDescriptor(std::string name, OptionDataType dataType, std::shared_ptr<IProfile> profile,
                                   base::Value defaultValue, bool visible, std::string controlType,
                                   std::string label, std::string description)
    : OptionTreeItemDescriptor(std::move(name), std::move(label), visible, std::move(description)),
      mDataType(dataType),
      mProfile(std::move(profile)),
      mControlType(std::move(controlType)),
      mDefaultValue(std::move(defaultValue)) {}

bool OptionDescriptor::setValue(const base::Value& value) {
    // Compares with the value in effect, so giving an unset option its default leaves it unset:
    // with a default of 5, setValue(5) returns false, and a later default of 6 still shows
    // through.
    if (!value.hasValue() || areOptionValuesEqual(value, this->value())) return false;
    mValue = value;
    return true;
}

}  // namespace config

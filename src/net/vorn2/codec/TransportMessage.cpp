#include "net/vorn2/codec/TransportMessage.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>

#include "base/NumberText.h"

namespace net::vorn2 {

void TransportMessage::setField(std::string_view name, const base::Value& value) {
    if (auto* field = mFields.getEntryByName(name)) field->setValue(value);
}

const base::Value& TransportMessage::valueOf(std::string_view name) const {
    static const base::Value missing;
    const auto* field = getFieldByName(name);
    return field ? field->value() : missing;
}

double TransportMessage::getNumber(std::string_view name) const {
    const auto* field = getFieldByName(name);
    if (!field) return std::nan("");
    return field->value().isNumber() ? field->value().toNumber() : 0;
}

template <class Integer>
Integer TransportMessage::getWhole(std::string_view name) const {
    using Limits = std::numeric_limits<Integer>;
    const double number = getNumber(name);
    const bool fits = number >= Limits::min() && number <= Limits::max() && number == std::trunc(number);
    return fits ? static_cast<Integer>(number) : 0;
}

std::int32_t TransportMessage::getInt(std::string_view name) const { return getWhole<std::int32_t>(name); }

std::uint32_t TransportMessage::getUint(std::string_view name) const { return getWhole<std::uint32_t>(name); }

bool TransportMessage::validateMandatoryFields() const {
    return std::ranges::none_of(mFields, &Field::lacksMandatoryValue);
}

Entry::Problem TransportMessage::isValid() const {
    if (const auto problem = Entry::isValid()) return problem;
    return mFields.entryCount() == 0 ? Problem("No field is specified.") : std::nullopt;
}

std::string TransportMessage::toString() const {
    auto text = dumpFields("   ");
    for (const auto& group : mGroups) {
        text += "   " + group.toString() + ". Groups:\n";
        for (std::size_t i = 0; i < group.groupCount(); ++i) {
            text += "      [" + base::toText(i) + "] " + group.getGroup(i)->dumpFields("         ");
        }
    }
    return text;
}

// The header line, then a line for each field.
std::string TransportMessage::dumpFields(std::string_view indent) const {
    auto text = "******   Message \"" + name() + "\"";
    if (mNameId != MessageDescriptor::NO_ID) text += " nameId=" + base::toText(mNameId);
    text += " fieldCount=" + base::toText(mFields.entryCount()) +
            " repeatingGroupCount=" + base::toText(mGroups.entryCount()) + "\n";
    for (const auto& field : mFields) text.append(indent).append(field.toString()).append("\n");
    return text;
}

}  // namespace net::vorn2

/*
 * Turns the XML text of one message into field values and back, with mElement as a cursor on the
 * element in hand. A read starts in beginInMessage and a write in createOutMessage. The field and
 * group methods then work on whatever mElement points at, and the finish methods release it. The
 * group methods move the cursor to each child in turn and put it back after the last one.
 */
#include "net/vorn2/codec/XmlMessageDecoder.h"

#include <algorithm>
#include <cmath>

#include "base/NumberText.h"
#include "net/vorn2/schema/LogFailure.h"
#include "net/vorn2/schema/MessageTypeIds.h"

namespace net::vorn2 {

std::optional<std::uint32_t> XmlMessageDecoder::beginInMessage(std::string_view bytes) {
    const auto document = base::XmlNode::parseLeniently(bytes);
    if (!document) {
        // The text itself is not logged: it carries the session id.
        logFailure("Failed convert input message to xml. Message length = ", base::toText(bytes.size()));
        return std::nullopt;
    }
    mElement = *document;
    if (const auto nameId = MessageTypeIds::nameToId(mElement->name())) return *nameId;
    logFailure("Failed to read message \"", mElement->name(), "\". Reason: no message descriptor is specified.");
    return std::nullopt;
}

base::Result<base::Value> XmlMessageDecoder::readRegularFieldValue(const FieldDescriptor& field) {
    const auto& attributes = mElement->attributes();
    const auto found = std::ranges::find(attributes, field.name(), &base::XmlNode::Attribute::name);
    // An absent attribute is a null value, not a failure. It is the counterpart of
    // writeRegularFieldValue, which leaves out a field without a value.
    if (found == attributes.end()) return base::Value(nullptr);
    const auto& text = found->value;
    switch (field.dataType()) {
        case FieldType::STRING:
            return base::Value(text);
        case FieldType::INT:
            return base::Value(base::toInt32(base::toNumber(text)));
        case FieldType::UINT:
            // A value such as 3000000000 does not fit a signed 32-bit integer, while a double
            // holds it exactly.
            return base::Value(static_cast<double>(base::toUint32(base::toNumber(text))));
        case FieldType::BOOLEAN_INT:
            // Only the exact text 0 is false; an empty text or the word false gives true.
            return base::Value(text != "0");
        default:
            return base::Value(base::toNumber(text));
    }
}

bool XmlMessageDecoder::readRepeatingGroup(RepeatingGroup& group) {
    // The loop overwrites mElement with each child, so the parent is kept here for the fields that
    // are read after the group.
    const auto parent = mElement;
    for (auto& child : parent->elements(group.name())) {
        mElement = std::move(child);
        if (!readInstance(group)) return false;
    }
    mElement = parent;
    return true;
}

bool XmlMessageDecoder::createOutMessage(const TransportMessage& message) {
    mElement = base::XmlNode::element(message.name());
    return true;
}

bool XmlMessageDecoder::writeRegularFieldValue(const Field& field) {
    const auto& value = field.value();
    // NaN and the infinities are refused here, before they could become attribute text.
    if (value.isNumber() && !std::isfinite(value.toNumber())) {
        return logFailure("Failed to write regular field \"", field.name(), "\". Reason: the value is not Number.");
    }
    if (value.hasValue()) mElement->setAttribute(field.name(), value.toText());
    return true;
}

bool XmlMessageDecoder::writeRepeatingGroup(const RepeatingGroup& group) {
    const auto parent = mElement;
    for (std::size_t i = 0; i < group.groupCount(); ++i) {
        mElement = parent->add(group.name());
        if (!writeInstance(group, i)) return false;
    }
    mElement = parent;
    return true;
}

}  // namespace net::vorn2

#include "net/vorn2/codec/TransportMessageDecoderBase.h"

#include <algorithm>
#include <memory>

#include "base/NumberText.h"
#include "net/vorn2/schema/LogFailure.h"
#include "net/vorn2/schema/MessageTypeIds.h"

namespace net::vorn2 {

namespace {

Field fieldOf(const FieldDescriptor& field, base::Value&& value = nullptr) {
    return {field.name(), field.dataType(), field.fieldUse(), std::move(value)};
}

// A response that reports a failure ends after the fields of this base type.
bool endsAfterBase(const TransportMessage& message, const FieldDescriptor& field) {
    return field.dataType() == FieldType::GROUP && field.fieldGroupName() == "Response" &&
           message.getInt("Executed") == 0;
}

}  // namespace

MessageRef TransportMessageDecoderBase::createMessage(std::string_view type) const {
    const auto* descriptor = mRegistry ? mRegistry->getMessageByName(type) : nullptr;
    if (!descriptor) {
        logFailure("Failed to create message \"", type, "\". Reason: no message descriptor is specified.");
        return nullptr;
    }
    auto message = std::make_shared<TransportMessage>(descriptor->name(), descriptor->nameId());
    return addFields(*message, *descriptor, 0) ? message : nullptr;
}

bool TransportMessageDecoderBase::addFields(TransportMessage& message, const MessageDescriptor& type,
                                            int depth) const {
    for (const auto& field : type.fields()) {
        const auto fail = [&field](std::string_view what) {
            return logFailure("Failed to process field \"", field.name(), "\" of the ", what, ".");
        };
        if (field.dataType() != FieldType::GROUP) {
            if (message.addField(fieldOf(field))) continue;
            return fail(isRegularFieldType(field.dataType()) ? "regular type (failed to add field)"
                                                             : "repeating group type (failed to add field)");
        }
        const auto* base = mRegistry->getMessageByName(field.fieldGroupName());
        if (!base) {
            logFailure("Failed to add fields of the group \"", field.fieldGroupName(),
                       "\". Reason: no group descriptor is specified.");
        }
        if (!base || depth == MAX_DEPTH || !addFields(message, *base, depth + 1)) return fail("group type");
    }
    return true;
}

MessageRef TransportMessageDecoderBase::decodeMessage(std::string_view bytes) {
    if (!mRegistry || bytes.empty()) {
        logFailure("Failed to read message. Reason: ",
                   mRegistry ? "no data is specified." : "message decoder is not initialized.");
        return nullptr;
    }
    const auto nameId = beginInMessage(bytes);
    const auto* type = nameId ? mRegistry->getMessageByNameId(*nameId) : nullptr;
    auto message =
        nameId ? std::make_shared<TransportMessage>(*MessageTypeIds::idToName(*nameId), *nameId) : nullptr;
    mFieldsRead = 0;
    if (type && !readGroup(*message, type->name())) {
        logFailure("Failed to read message \"", type->name(), "\". Reason: invalid incoming data.");
        message.reset();
    }
    finishInMessage();
    return message;
}

bool TransportMessageDecoderBase::readGroup(TransportMessage& message, std::string_view typeName) {
    const auto fail = [typeName](std::string_view reason) {
        return logFailure("Failed to read \"", typeName, "\". Reason: ", reason);
    };
    const auto* type = mRegistry->getMessageByName(typeName);
    if (!type) return fail("no descriptor is specified.");
    mFieldsRead += type->fields().entryCount();
    if (mDepth == MAX_DEPTH || mFieldsRead > MAX_FIELDS) return fail("the message is too large.");

    message.reserveFields(message.fields().entryCount() + type->fields().entryCount());
    bool succeeded = true;
    ++mDepth;
    for (const auto& field : type->fields()) {
        succeeded = readField(message, *type, field);
        if (!succeeded || endsAfterBase(message, field)) break;
    }
    --mDepth;
    return succeeded;
}

bool TransportMessageDecoderBase::readField(TransportMessage& message, const MessageDescriptor& type,
                                            const FieldDescriptor& field) {
    const auto fail = [&](std::string_view what) {
        return logFailure("Failed to read \"", type.name(), "\" field \"", field.name(), "\" of the ", what, ".");
    };
    if (isRegularFieldType(field.dataType())) return readRegularField(message, field) || fail("regular type");
    if (field.dataType() == FieldType::GROUP)
        return readGroup(message, field.fieldGroupName()) || fail("group type");

    if (!message.addField(fieldOf(field))) return fail("repeating group type (failed to add field)");
    RepeatingGroup group(field.name(), field.fieldGroupName(), field.groupMaxCount());
    if (!readRepeatingGroup(group)) return fail("repeating group type (failed to read repeating group)");
    return message.addRepeatingGroup(std::move(group));
}

bool TransportMessageDecoderBase::readRegularField(TransportMessage& message, const FieldDescriptor& field) {
    const auto fail = [&field](std::string_view reason) {
        return logFailure("Failed to read regular field \"", field.name(), "\". Reason: ", reason);
    };
    auto value = readRegularFieldValue(field);
    if (!value) return fail(value.error().text);
    if (field.fieldUse() == FieldUse::MANDATORY && !value->hasValue())
        return fail("no value is specified for mandatory field.");
    return message.addField(fieldOf(field, std::move(*value))) || fail("failed to add field.");
}

bool TransportMessageDecoderBase::readInstance(RepeatingGroup& group) {
    const auto fail = [&group](std::string_view step) {
        return logFailure("Failed to read repeating group \"", group.name(), "\". Reason: failed to ", step,
                          " group #", base::toText(group.groupCount()), ".");
    };
    auto instance = std::make_shared<TransportMessage>(group.groupName());
    if (!readGroup(*instance, group.groupName())) return fail("read");
    return group.addGroup(std::move(instance)) || fail("add");
}

base::Value TransportMessageDecoderBase::encodeMessage(const TransportMessage& message) {
    if (!mRegistry || !message.validateMandatoryFields()) {
        logFailure("Failed to write message. Reason: ",
                   mRegistry ? "not all mandatory fields are specified." : "message decoder is not initialized.");
        return {};
    }
    const bool succeeded =
        createOutMessage(message) &&
        std::ranges::all_of(message.fields(), [&](const Field& field) { return writeField(message, field); });
    auto encoded = finishOutMessage();
    return succeeded ? encoded : base::Value();
}

bool TransportMessageDecoderBase::writeField(const TransportMessage& message, const Field& field) {
    const auto fail = [&](std::string_view what) {
        return logFailure("Failed to write message \"", message.name(), "\" field \"", field.name(), "\" of ", what,
                          ".");
    };
    if (isRegularFieldType(field.dataType())) return writeRegularField(field) || fail("the regular type");
    if (field.dataType() == FieldType::GROUP) return fail("unknown type");

    const RepeatingGroup empty(field.name(), {});
    const auto* group = message.getRepeatingGroupByName(field.name());
    return writeRepeatingGroup(group ? *group : empty) ||
           fail("the repeating group type (failed to write repeating group)");
}

bool TransportMessageDecoderBase::writeRegularField(const Field& field) {
    if (!field.lacksMandatoryValue()) return writeRegularFieldValue(field);
    return logFailure("Failed to write regular field \"", field.name(),
                      "\". Reason: no value is specified for mandatory field.");
}

bool TransportMessageDecoderBase::writeInstance(const RepeatingGroup& group, std::size_t index) {
    for (const auto& field : group.groups()[index]->fields()) {
        const bool isRegular = isRegularFieldType(field.dataType());
        if (isRegular && writeRegularField(field)) continue;
        return logFailure("Failed to write repeating group \"", group.name(), "\" group #", base::toText(index),
                          " field \"", field.name(), "\".",
                          isRegular ? "" : " Reason: invalid field type (group can have only regular fields).");
    }
    return true;
}

}  // namespace net::vorn2

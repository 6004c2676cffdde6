#include "net/vorn2/codec/ByteArrayMessageDecoder.h"

#include <memory>
#include <utility>

#include "base/ByteArray.h"
#include "base/NumberText.h"
#include "net/vorn2/codec/ByteArrayDecoder.h"
#include "net/vorn2/schema/LogFailure.h"
#include "net/vorn2/schema/MessageTypeIds.h"

namespace net::vorn2 {

namespace {

struct BinaryForm {
    base::Result<base::Value> (*read)(base::ByteReader&);
    base::Result<void> (*write)(const base::Value&, base::ByteWriter&);
};

// Of a regular type; the rows are in the order of the enumeration.
const BinaryForm& binaryFormOf(FieldType type) {
    static constexpr BinaryForm forms[] = {
        {ByteArrayDecoder::readText, ByteArrayDecoder::writeASCIIString},
        {ByteArrayDecoder::readSignedInteger, ByteArrayDecoder::writeSignedInteger},
        {ByteArrayDecoder::readUnsignedInteger, ByteArrayDecoder::writeUnsignedInteger},
        {ByteArrayDecoder::readLongInteger, ByteArrayDecoder::writeLongInteger},
        {ByteArrayDecoder::readBooleanInteger, ByteArrayDecoder::writeBooleanInteger},
        {ByteArrayDecoder::readScaledNumber, ByteArrayDecoder::writeScaledNumber},
    };
    return forms[static_cast<int>(type) - static_cast<int>(FieldType::STRING)];
}

}  // namespace

std::optional<std::uint32_t> ByteArrayMessageDecoder::beginInMessage(std::string_view bytes) {
    mIn = base::ByteReader(bytes);
    const auto id = ByteArrayDecoder::readUnsignedInteger(mIn);
    if (!id) {
        logFailure("Failed to read message nameId. Reason: ", id.error().text);
        return std::nullopt;
    }
    const auto nameId = base::toUint32(id->toNumber());
    if (MessageTypeIds::idToName(nameId)) return nameId;
    logFailure("Failed to read message with nameId = \"", base::toText(nameId),
               "\". Reason: no message descriptor is specified.");
    return std::nullopt;
}

base::Result<base::Value> ByteArrayMessageDecoder::readRegularFieldValue(const FieldDescriptor& field) {
    return binaryFormOf(field.dataType()).read(mIn);
}

bool ByteArrayMessageDecoder::readRepeatingGroup(RepeatingGroup& group) {
    const auto fail = [&group](const auto&... reason) {
        return logFailure("Failed to read repeating group \"", group.name(), "\". Reason: ", reason...);
    };
    const auto value = ByteArrayDecoder::readUnsignedInteger(mIn);
    if (!value) {
        return logFailure("Failed to read groups count in the repeating group \"", group.name(),
                          "\". Reason: ", value.error().text);
    }
    if (value->isNull()) return fail("no groups count is specified.");
    const auto count = base::toUint32(value->toNumber());
    if (count > group.groupMaxCount()) {
        return fail("exceeded maximum groups count (groups count = ", base::toText(count),
                    ",  max groups count = ", base::toText(group.groupMaxCount()), ").");
    }
    while (group.groupCount() < count) {
        if (!readInstance(group)) return false;
    }
    return true;
}

bool ByteArrayMessageDecoder::createOutMessage(const TransportMessage& message) {
    const auto written = ByteArrayDecoder::writeUnsignedInteger(static_cast<double>(message.nameId()), mOut);
    return written || logFailure("Failed to write message nameId. Reason: ", written.error().text);
}

bool ByteArrayMessageDecoder::writeRegularFieldValue(const Field& field) {
    const auto written = binaryFormOf(field.dataType()).write(field.value(), mOut);
    return written ||
           logFailure("Failed to write regular field \"", field.name(), "\". Reason: ", written.error().text);
}

bool ByteArrayMessageDecoder::writeRepeatingGroup(const RepeatingGroup& group) {
    const auto written = ByteArrayDecoder::writeUnsignedInteger(static_cast<double>(group.groupCount()), mOut);
    if (!written) {
        return logFailure("Failed to write groups count in the repeating group \"", group.name(),
                          "\". Reason: ", written.error().text);
    }
    for (std::size_t i = 0; i < group.groupCount(); ++i) {
        if (!writeInstance(group, i)) return false;
    }
    return true;
}

base::Value ByteArrayMessageDecoder::finishOutMessage() {
    return std::make_shared<base::ByteArray>(std::exchange(mOut, {}).bytes());
}

}  // namespace net::vorn2

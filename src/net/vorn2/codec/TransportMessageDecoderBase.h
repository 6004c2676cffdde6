// Walks the descriptors of a message type to create, read or write a message. What values and repeating groups look
// like on the wire is left to the subclass, which keeps its position in the data between the calls of its hooks.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <utility>

#include "base/Result.h"
#include "net/vorn2/codec/IMessageDecoder.h"
#include "net/vorn2/schema/MessageDescriptorRegistry.h"

namespace net::vorn2 {

class TransportMessageDecoderBase : public IMessageDecoder {
public:
    static constexpr int MAX_DEPTH = 32;                  // of base types and repeating groups within each other
    static constexpr std::size_t MAX_FIELDS = 1'000'000;  // of one arriving message, with all its instances

    explicit TransportMessageDecoderBase(
        MessageDescriptorRegistry::Ref registry = MessageDescriptorRegistry::embedded())
        : mRegistry(std::move(registry)) {}

    MessageRef createMessage(std::string_view type) const override;
    MessageRef decodeMessage(std::string_view bytes) override;
    base::Value encodeMessage(const TransportMessage& message) override;

protected:
    // Starts to read the data, and gives the id of its type (see MessageTypeIds), or nothing after a log line.
    virtual std::optional<std::uint32_t> beginInMessage(std::string_view bytes) = 0;
    virtual base::Result<base::Value> readRegularFieldValue(const FieldDescriptor& field) = 0;  // null for no value
    virtual bool readRepeatingGroup(RepeatingGroup& group) = 0;
    virtual void finishInMessage() = 0;

    virtual bool createOutMessage(const TransportMessage& message) = 0;
    virtual bool writeRegularFieldValue(const Field& field) = 0;
    virtual bool writeRepeatingGroup(const RepeatingGroup& group) = 0;
    virtual base::Value finishOutMessage() = 0;

    bool readInstance(RepeatingGroup& group);                            // reads one more and adds it
    bool writeInstance(const RepeatingGroup& group, std::size_t index);  // it may hold regular fields only

private:
    bool addFields(TransportMessage& message, const MessageDescriptor& type, int depth) const;
    bool readGroup(TransportMessage& message, std::string_view typeName);
    bool readField(TransportMessage& message, const MessageDescriptor& type, const FieldDescriptor& field);
    bool readRegularField(TransportMessage& message, const FieldDescriptor& field);
    bool writeField(const TransportMessage& message, const Field& field);
    bool writeRegularField(const Field& field);

    const MessageDescriptorRegistry::Ref mRegistry;  // null if the schema could not be loaded
    int mDepth = 0;
    std::size_t mFieldsRead = 0;
};

}  // namespace net::vorn2

// The binary wire form: the type id, then the values of all fields in schema order, without names or separators.
// A repeating group is its count followed by its instances.
#pragma once

#include <string_view>

#include "base/ByteReader.h"
#include "base/ByteWriter.h"
#include "net/vorn2/codec/TransportMessageDecoderBase.h"

namespace net::vorn2 {

class ByteArrayMessageDecoder final : public TransportMessageDecoderBase {
public:
    using TransportMessageDecoderBase::TransportMessageDecoderBase;

private:
    std::optional<std::uint32_t> beginInMessage(std::string_view bytes) override;
    base::Result<base::Value> readRegularFieldValue(const FieldDescriptor& field) override;
    bool readRepeatingGroup(RepeatingGroup& group) override;
    void finishInMessage() override { mIn = base::ByteReader({}); }

    bool createOutMessage(const TransportMessage& message) override;
    bool writeRegularFieldValue(const Field& field) override;
    bool writeRepeatingGroup(const RepeatingGroup& group) override;
    base::Value finishOutMessage() override;

    base::ByteReader mIn{{}};
    base::ByteWriter mOut;
};

}  // namespace net::vorn2

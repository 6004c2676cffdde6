// The XML wire form: one element named after the type, with the fields as attributes. Each instance of a repeating
// group is a child element named after the group's field.
#pragma once

#include <string_view>
#include <utility>

#include "base/XmlNode.h"
#include "net/vorn2/codec/TransportMessageDecoderBase.h"

namespace net::vorn2 {

class XmlMessageDecoder final : public TransportMessageDecoderBase {
public:
    using TransportMessageDecoderBase::TransportMessageDecoderBase;

private:
    std::optional<std::uint32_t> beginInMessage(std::string_view bytes) override;
    base::Result<base::Value> readRegularFieldValue(const FieldDescriptor& field) override;
    bool readRepeatingGroup(RepeatingGroup& group) override;
    void finishInMessage() override { mElement.reset(); }

    bool createOutMessage(const TransportMessage& message) override;
    bool writeRegularFieldValue(const Field& field) override;
    bool writeRepeatingGroup(const RepeatingGroup& group) override;
    base::Value finishOutMessage() override { return std::exchange(mElement, nullptr)->toText(); }

    base::XmlNodeRef mElement;  // of the message or the instance that is being read or written
};

}  // namespace net::vorn2

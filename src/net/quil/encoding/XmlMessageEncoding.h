// The batch as XML, both ways.
#pragma once

#include "net/quil/encoding/IMessageEncoding.h"

namespace net::quil {

class XmlMessageEncoding : public IMessageEncoding {
public:
    void encode(const MessageList& messages, std::string& buffer, std::string_view format) const override;
    base::Result<MessageList> decode(std::string bytes, std::string_view format) const override;
};

}  // namespace net::quil

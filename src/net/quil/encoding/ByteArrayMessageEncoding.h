// Requests as XML; answers in a small frame around an XML batch or around binary market data.
#pragma once

#include "net/quil/encoding/XmlMessageEncoding.h"

namespace net::quil {

class ByteArrayMessageEncoding final : public XmlMessageEncoding {
public:
    // Market data comes as one message of the type "MD.ByteArray". A frame of an unknown kind is an empty batch.
    base::Result<MessageList> decode(std::string bytes, std::string_view format) const override;
};

}  // namespace net::quil

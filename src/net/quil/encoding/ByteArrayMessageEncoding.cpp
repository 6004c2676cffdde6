/*
 * Unpacks a frame that begins with two 32-bit numbers: where the data starts and where the byte
 * with its kind is. XML goes on to the parser, while market data is wrapped unread.
 */
#include "net/quil/encoding/ByteArrayMessageEncoding.h"

#include "base/ByteReader.h"
#include "base/Log.h"
#include "net/quil/encoding/XmlMessageParser.h"
#include "net/quil/message/FixDefs.h"

namespace net::quil {
namespace {

constexpr char framedXml = 'x';
constexpr char framedMarketData = 'a';

MessageRef marketDataMessage(std::string bytes, std::size_t position) {
    auto message = std::make_shared<Message>(FixDefs::MSGTYPE_MDBYTEARRAY);
    message->setBytesValue(FixDefs::FLDTAG_BYTES,
                           std::make_shared<ByteBuffer>(ByteBuffer{std::move(bytes), position}));
    return message;
}

}  // namespace

base::Result<MessageList> ByteArrayMessageEncoding::decode(std::string bytes, std::string_view format) const {
    base::ByteReader reader(bytes);
    const std::size_t dataOffset = reader.readUint32();
    reader.setPosition(reader.readUint32());
    const auto kind = static_cast<char>(reader.readUint8());
    if (reader.failed()) return EncodingError{0, "The received frame is cut off"};
    // Comes before the check of the offset, so an unknown kind is never an error.
    if (kind != framedXml && kind != framedMarketData) return MessageList();
    // An offset equal to the size passes and means no data; a larger one would make substr()
    // throw.
    if (dataOffset > bytes.size()) return EncodingError{0, "The received frame names data behind its end"};

    // The whole frame moves along, so the offset stays valid.
    if (kind == framedMarketData) return MessageList{marketDataMessage(std::move(bytes), dataOffset)};
    base::Log::debug("Decode x-message");
    return XmlMessageParser().parse(std::string_view(bytes).substr(dataOffset), format);
}

}  // namespace net::quil

/*
 * Translates commands and data messages to and from a plain row of AMF values. A command is its
 * name, transaction, command object and arguments, in this order; a data message is its name and
 * arguments. Both directions share one pair of helpers, which are given the two message types that
 * fit.
 */
#include "net/rtmp/Command.h"

#include <iterator>
#include <span>

#include "base/ByteReader.h"
#include "base/ByteWriter.h"

namespace net::rtmp {
namespace {

std::optional<Message> encodeValues(std::span<const base::Value> values, ObjectEncoding encoding,
                                    std::uint32_t stream, MessageType amf0, MessageType amf3) {
    base::ByteWriter out;
    // This byte precedes the values in the AMF3 message types only; decodeValues() skips it again.
    if (encoding == ObjectEncoding::amf3) out.writeUint8(0);  // AMF0 with AMF3 inside
    Amf0Writer writer(out, encoding);
    for (const auto& value : values) writer.write(value);
    if (writer.failed()) return std::nullopt;
    return Message{encoding == ObjectEncoding::amf3 ? amf3 : amf0, stream, 0, std::move(out).bytes()};
}

std::optional<Values> decodeValues(const Message& message, MessageType amf0, MessageType amf3) {
    if (message.type != amf0 && message.type != amf3) return std::nullopt;
    base::ByteReader in(message.content);
    if (message.type == amf3) in.skip(1);
    Amf0Reader reader(in);
    Values values;
    while (!in.atEnd()) values.push_back(reader.read());
    // A message must start with its name as text. The decoders below rely on this when they
    // dereference text() without a check.
    if (in.failed() || values.empty() || !values.front().isText()) return std::nullopt;
    return values;
}

// The values after the first `count`.
Values behind(Values& values, std::size_t count) {
    if (values.size() <= count) return {};
    return {std::make_move_iterator(values.begin() + static_cast<std::ptrdiff_t>(count)),
            std::make_move_iterator(values.end())};
}

}  // namespace

std::optional<Message> encode(const Command& command, ObjectEncoding encoding) {
    Values values{command.name, command.transaction, command.object};
    values.insert(values.end(), command.arguments.begin(), command.arguments.end());
    return encodeValues(values, encoding, command.stream, MessageType::commandAmf0, MessageType::commandAmf3);
}

std::optional<Message> encode(const Data& data, ObjectEncoding encoding) {
    Values values{data.name};
    values.insert(values.end(), data.arguments.begin(), data.arguments.end());
    return encodeValues(values, encoding, data.stream, MessageType::dataAmf0, MessageType::dataAmf3);
}

std::optional<Command> decodeCommand(const Message& message) {
    auto values = decodeValues(message, MessageType::commandAmf0, MessageType::commandAmf3);
    // Name and transaction are required, but the command object may be absent and then stays null.
    if (!values || values->size() < 2) return std::nullopt;
    Command command{*(*values)[0].text(), (*values)[1].toNumber(), {}, {}, message.stream};
    if (values->size() > 2) command.object = (*values)[2];
    // A "_result" with transaction 1, null and an information object has four values, so its
    // arguments hold just the last.
    command.arguments = behind(*values, 3);
    return command;
}

std::optional<Data> decodeData(const Message& message) {
    auto values = decodeValues(message, MessageType::dataAmf0, MessageType::dataAmf3);
    if (!values) return std::nullopt;
    return Data{*values->front().text(), behind(*values, 1), message.stream};
}

}  // namespace net::rtmp

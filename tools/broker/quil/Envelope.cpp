/*
 * Unpacks the batch of messages from a request's header and packs answers into response bodies,
 * which may be framed and, from a certain size, are deflated.
 */
#include "broker/quil/Envelope.h"

#include "base/Base64.h"
#include "base/ByteWriter.h"
#include "base/Zlib.h"
#include "net/quil/encoding/XmlMessageEncoding.h"

namespace broker::quil {

namespace {

constexpr std::string_view dataFormat = "quil";
constexpr std::size_t deflatedFrom = 1024;

// Where the content begins, where its kind stands, the kind, the content.
std::string frame(char kind, std::string_view content) {
    base::ByteWriter writer;
    // The content starts at byte 9 and its kind stands at byte 8, after two numbers of four bytes
    // each. A further field would shift both.
    writer.writeUint32(9);
    writer.writeUint32(8);
    writer.writeUint8(static_cast<std::uint8_t>(kind));
    writer.writeBytes(content);
    return std::move(writer).bytes();
}

base::HttpResponse response(std::string body) {
    // The frame counts too and is packed along with the content: 1015 bytes of content make 1024
    // and are deflated, 1014 aren't.
    if (body.size() >= deflatedFrom) body = base::deflate(body);
    return {200, {{"Content-Type", "application/octet-stream"}, {"Cache-Control", "no-store"}}, std::move(body)};
}

}  // namespace

std::optional<net::quil::MessageList> readBatch(const base::HttpRequest& request) {
    auto text = headerOf(request, "QUIL_HEADER");
    // The plain header wins when both are there.
    const bool deflated = text.empty();
    if (deflated) text = headerOf(request, "QUIL_HEADER_DEFLATE");
    auto bytes = base::fromBase64(text);
    if (bytes && deflated) bytes = base::inflate(*bytes);
    // Missing headers, broken Base64 and empty content all end here without a batch.
    if (!bytes || bytes->empty()) return std::nullopt;
    auto messages = net::quil::XmlMessageEncoding().decode(std::move(*bytes), dataFormat);
    if (!messages) return std::nullopt;
    return std::move(*messages);
}

bool wantsFrames(const base::HttpRequest& request) { return headerOf(request, "nisk_serialization") == "c"; }

base::HttpResponse batchResponse(const net::quil::MessageList& answers, bool framed) {
    std::string body;
    net::quil::XmlMessageEncoding().encode(answers, body, dataFormat);
    return response(framed ? frame('x', body) : std::move(body));
}

// Quotes are framed in every case, so clients must have asked for frames.
base::HttpResponse marketDataResponse(std::string_view quotes) { return response(frame('a', quotes)); }

}  // namespace broker::quil

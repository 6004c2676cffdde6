#include "base/Zlib.h"

#include <zlib.h>

#include <array>
#include <limits>
#include <new>

namespace base {
namespace {

Bytef* zlibInput(std::string_view bytes) {
    return reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));  // zlib only reads it
}

}  // namespace

std::string deflate(std::string_view bytes) {
    uLongf size = compressBound(bytes.size());
    std::string packed(size, '\0');
    if (compress(reinterpret_cast<Bytef*>(packed.data()), &size, zlibInput(bytes), bytes.size()) != Z_OK)
        throw std::bad_alloc();  // the only way to fail with enough room
    packed.resize(size);
    return packed;
}

std::optional<std::string> inflate(std::string_view bytes, std::size_t maxSize) {
    z_stream stream{};
    // No stream is this long.
    if (bytes.size() > std::numeric_limits<uInt>::max() || inflateInit(&stream) != Z_OK) return std::nullopt;
    stream.next_in = zlibInput(bytes);
    stream.avail_in = static_cast<uInt>(bytes.size());

    std::string unpacked;
    std::array<char, 16384> piece;
    int state = Z_OK;
    while (state == Z_OK && unpacked.size() <= maxSize) {
        stream.next_out = reinterpret_cast<Bytef*>(piece.data());
        stream.avail_out = piece.size();
        state = ::inflate(&stream, Z_NO_FLUSH);
        unpacked.append(piece.data(), piece.size() - stream.avail_out);
    }
    inflateEnd(&stream);
    if (state != Z_STREAM_END || unpacked.size() > maxSize) return std::nullopt;
    return unpacked;
}

}  // namespace base

/*
 * Every read goes through readBytes, which alone checks the bounds and advances the position.
 */
#include "base/ByteReader.h"

#include <bit>

namespace base {

// After a failed read the view is empty, so the loop doesn't run and the result is 0.
std::uint64_t ByteReader::readNumber(std::size_t size) {
    std::uint64_t number = 0;
    for (const char byte : readBytes(size)) number = number << 8 | static_cast<std::uint8_t>(byte);
    return number;
}

double ByteReader::readDouble() { return std::bit_cast<double>(readUint64()); }

std::string_view ByteReader::readBytes(std::size_t count) {
    if (count > available()) {
        fail();
        return {};
    }
    const auto bytes = mBytes.substr(mPosition, count);
    mPosition += count;
    return bytes;
}

// A reader that has failed stays at the end, so a later jump back can't revive it.
void ByteReader::setPosition(std::size_t position) {
    if (position > mBytes.size())
        fail();
    else if (!mFailed)
        mPosition = position;
}

void ByteReader::fail() {
    mFailed = true;
    mPosition = mBytes.size();
}

}  // namespace base

/*
 * Splits a number into bytes by shifting, the highest byte first; a double is written as its
 * 64-bit pattern.
 */
#include "base/ByteWriter.h"

#include <bit>

namespace base {

// `size` is 1 to 8; 0x0102 in two bytes gives 01, then 02.
void ByteWriter::writeNumber(std::uint64_t value, int size) {
    for (int shift = 8 * (size - 1); shift >= 0; shift -= 8) mBytes.push_back(static_cast<char>(value >> shift));
}

void ByteWriter::writeDouble(double value) { writeUint64(std::bit_cast<std::uint64_t>(value)); }

}  // namespace base

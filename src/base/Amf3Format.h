// The constants that the AMF3 reader and writer share.
#pragma once

#include <cstdint>

namespace base::amf3 {

enum Marker : std::uint8_t {
    undefinedMarker = 0x00,
    nullMarker = 0x01,
    falseMarker = 0x02,
    trueMarker = 0x03,
    integerMarker = 0x04,
    realMarker = 0x05,
    textMarker = 0x06,
    oldXmlMarker = 0x07,
    timeMarker = 0x08,
    arrayMarker = 0x09,
    objectMarker = 0x0A,
    xmlMarker = 0x0B,
    byteArrayMarker = 0x0C,
};

// The low bits of an object's header, when neither the object nor its traits are a reference.
inline constexpr std::uint32_t inlineTraits = 3;
inline constexpr std::uint32_t externalizableTraits = 4;
inline constexpr std::uint32_t dynamicTraits = 8;

inline constexpr int maxDepth = 128;

}  // namespace base::amf3

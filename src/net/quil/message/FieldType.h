// What a field holds. Everything that was received is text, whatever it was when it was sent.
#pragma once

namespace net::quil {

enum class FieldType {
    Undefined = 0,  // never set
    Integer = 1,
    String = 2,
    List = 3,
    Double = 4,
    Long = 5,  // a whole number beyond 32 bits, held as a real
    Bytes = 6
};

constexpr int code(FieldType type) { return static_cast<int>(type); }

}  // namespace net::quil

// Values in the binary form AMF0, in which every remote call is written.
//
// If both ends have agreed on AMF3, lists, records and other objects are embedded in that form; byte arrays and
// maps exist in AMF3 only. All numbers are reals.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/Amf3.h"
#include "base/Value.h"

namespace base {
class ByteReader;
class ByteWriter;
}  // namespace base

namespace net::rtmp {

enum class ObjectEncoding { amf0 = 0, amf3 = 3 };

class Amf0Writer final {
public:
    Amf0Writer(base::ByteWriter& out, ObjectEncoding objects) : mOut(out), mObjects(objects) {}

    void write(const base::Value& value);

    // True once a value had no AMF form; the output is unusable then.
    bool failed() const { return mFailed; }

private:
    void writeText(std::string_view text);
    void writeObject(const std::shared_ptr<base::Object>& object);
    void writeAsAmf3(const base::Value& value);

    base::ByteWriter& mOut;
    ObjectEncoding mObjects;
    int mDepth = 0;
    bool mFailed = false;
};

// Reads values in both forms. It never throws and its memory use is bounded: the first error fails the byte reader,
// and all further values are absent.
class Amf0Reader final {
public:
    explicit Amf0Reader(base::ByteReader& in) : mIn(in) {}

    base::Value read();

private:
    base::Value readMarked(std::uint8_t marker);
    base::Value readRecord();
    base::Value readList();
    base::Value readXml();
    base::Value readReference();
    base::Value failure();

    base::ByteReader& mIn;
    // An entry is absent while it is being read, so that no object can contain itself.
    std::vector<base::Value> mObjects;
    // A value takes up much more memory than its bytes in a message, which may be of 16 MB.
    base::Amf3Limits mLeft{.values = 500'000};
    int mDepth = 0;
};

}  // namespace net::rtmp

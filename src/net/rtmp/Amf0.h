// Values in the binary form AMF0, in which every remote call is written.
//
// Where both ends have agreed on AMF3, lists, records and other objects stand inside in that form; byte arrays and
// maps have no other. All numbers are reals.
#pragma once

#include <string>
#include <string_view>
#include <vector>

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

    // Something had no form; what was written is worth nothing then.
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

// Reads values in both forms. Whatever the bytes say, it neither throws nor fills the memory: the first fault fails
// the byte reader, and all further values are absent.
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
    std::vector<base::Value> mObjects;  // absent while it is being read, since none may hold itself
    int mDepth = 0;
};

}  // namespace net::rtmp

// Values in the binary form AMF3, in which the servers' remote calls and the local store carry them.
//
// Lists, records, maps, XML nodes and byte arrays keep their identity: what was written twice is read as one
// object. An integer of more than 29 bits is read back as a real. Absent and null stay apart.
#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "base/Result.h"
#include "base/Value.h"

namespace base {

class Amf3Reader;
class Amf3Writer;
class ByteReader;
class ByteWriter;

// An object that serializes its own content; the reader finds its class by the alias. Amf3Reader.cpp lists the
// classes that can be read: no other alias in the input creates an object.
class Amf3Externalizable : public Object {
public:
    virtual std::string_view amf3Alias() const = 0;
    virtual void writeExternal(Amf3Writer& out) const = 0;
    virtual void readExternal(Amf3Reader& in) = 0;
};

// Serializes one value. Fails for objects that have no AMF3 form (rows, for instance) and for values that contain
// themselves.
Result<std::string> toAmf3(const Value& value);
Result<Value> fromAmf3(std::string_view bytes);

// Writes values that share their reference tables, as the members of one object do.
class Amf3Writer final {
public:
    explicit Amf3Writer(ByteWriter& out) : mOut(out) {}

    void write(const Value& value);

    // True once a value had no AMF3 form; the output is unusable then.
    bool failed() const { return !mProblem.empty(); }
    const std::string& problem() const { return mProblem; }

private:
    struct KnownObject {
        std::uint32_t index;
        bool open;  // its content is being written
    };

    void writeInteger(std::int32_t number);
    void writeObject(const std::shared_ptr<Object>& object);
    void writeText(std::string_view text);
    void writeContent(std::string_view bytes);
    void writeTraits(std::string_view alias, std::uint32_t kind);
    void writeUint29(std::uint32_t number);
    void fail(std::string_view problem);

    ByteWriter& mOut;
    std::unordered_map<std::string, std::uint32_t> mTexts;
    // Owns the objects, so that no address is reused while writing.
    std::unordered_map<std::shared_ptr<Object>, KnownObject> mObjects;
    std::unordered_map<std::string, std::uint32_t> mTraits;  // by class alias
    std::uint32_t mObjectCount = 0;                          // dates count as objects too
    int mDepth = 0;
    std::string mProblem;
};

// What the values of one input may take up. References are short, and may stand for long texts and objects, so a
// small input could fill the memory.
struct Amf3Limits {
    std::size_t values = SIZE_MAX;
    std::size_t copiedBytes = 64u << 20;  // of texts that are read again by reference
};

// Reads values that share their reference tables. It never throws and its memory use is bounded: the first error
// fails the byte reader, and all further values are absent. XML that is not well-formed is read as a text.
class Amf3Reader final {
public:
    explicit Amf3Reader(ByteReader& in) : mIn(in), mLeft(mOwnLimits) {}
    Amf3Reader(ByteReader& in, Amf3Limits& left) : mIn(in), mLeft(left) {}  // several readers may share them
    Amf3Reader(const Amf3Reader&) = delete;
    Amf3Reader& operator=(const Amf3Reader&) = delete;

    Value read();
    bool failed() const;
    void fail();

private:
    struct Traits {
        std::string alias;
        std::vector<std::string> members;
        bool externalizable = false;
        bool dynamic = false;
    };

    Value readMarked(std::uint8_t marker);
    Value readTime();
    Value readContent(std::uint8_t marker);
    Value readArray();
    Value readObject();
    Value readExternalizable(const std::string& alias);
    Value readMembers(const Traits& traits);
    std::shared_ptr<const Traits> readTraits(std::uint32_t header);
    std::string readText();
    std::uint32_t readUint29();
    Value referred(std::uint32_t index);
    Value failure();
    bool takeCopy(std::size_t bytes);  // false if that is too much

    ByteReader& mIn;
    Amf3Limits mOwnLimits;
    Amf3Limits& mLeft;
    std::vector<std::string> mTexts;
    std::vector<Value> mObjects;  // an entry is absent while it is being read, so that no object can contain itself
    std::vector<std::shared_ptr<const Traits>> mTraits;
    int mDepth = 0;
};

}  // namespace base

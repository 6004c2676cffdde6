// Values in the binary form AMF3, in which the servers' remote calls and the local store carry them.
//
// Lists, records, maps, XML nodes and byte arrays keep their identity: what was written twice is read as one object.
// A real that is a whole number of up to 29 bits is read back as an integer, and a larger integer as a real.
// Absent and null stay apart; texts are UTF-8.
#pragma once

#include <cstddef>
#include <functional>
#include <memory>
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

// An object that writes its content itself; others learn its class from an alias. Amf3.cpp lists the classes that
// can be read: no other text from outside makes an object.
class Amf3Externalizable : public Object {
public:
    virtual std::string_view amf3Alias() const = 0;
    virtual void writeExternal(Amf3Writer& out) const = 0;
    virtual void readExternal(Amf3Reader& in) = 0;
};

// One value as a whole. Fails on values nested deeper than a reader accepts and on objects without such a form.
Result<std::string> toAmf3(const Value& value);
Result<Value> fromAmf3(std::string_view bytes);

// Writes values that share their reference tables, as the members of one message do.
class Amf3Writer final {
public:
    explicit Amf3Writer(ByteWriter& out) : mOut(out) {}

    void write(const Value& value);

    // The first thing that had no form; everything written from then on is worth nothing.
    bool failed() const { return !mProblem.empty(); }
    const std::string& problem() const { return mProblem; }

private:
    void writeObject(const std::shared_ptr<Object>& object);
    bool writeReference(const Object& object);
    void writeText(std::string_view text);
    void writeContent(std::string_view bytes);
    void writeLength(std::size_t length);
    void writeUint29(std::uint32_t number);
    void writeTraits(std::string_view alias, std::uint32_t flags);
    void fail(std::string_view problem);

    ByteWriter& mOut;
    std::unordered_map<std::string, std::uint32_t> mTexts;
    std::unordered_map<const Object*, std::uint32_t> mObjects;
    std::unordered_map<std::string, std::uint32_t> mTraits;  // by class alias
    std::uint32_t mObjectCount = 0;                          // dates have a place among the objects too
    int mDepth = 0;
    std::string mProblem;
};

// Reads values that share their reference tables. Whatever the bytes say, it neither throws nor takes more memory
// than a small multiple of their size: the first fault fails the reader below it, and all further values are absent.
class Amf3Reader final {
public:
    explicit Amf3Reader(ByteReader& in);

    Value read();
    bool failed() const;

private:
    struct Traits {
        std::string alias;
        std::vector<std::string> members;
        bool dynamic = false;
        bool externalizable = false;
    };

    Value readMarked(std::uint8_t marker);
    Value readTime();
    Value readArray();
    Value readRecord();
    Value readXml();
    Value readByteArray();
    template <class T>
    Value readShared(std::function<std::shared_ptr<T>(std::uint32_t)> make);
    std::string readText();
    std::uint32_t readUint29();
    std::shared_ptr<const Traits> readTraits(std::uint32_t header);
    bool spend(std::size_t bytes);

    ByteReader& mIn;
    std::vector<std::string> mTexts;
    std::vector<Value> mObjects;  // absent while the object is being read: none may hold itself
    std::vector<std::shared_ptr<const Traits>> mTraits;
    std::size_t mBudget;  // of bytes that references may still copy
    int mDepth = 0;
};

}  // namespace base

/*
 * Turns a value into AMF3 bytes: write() chooses the form by the kind of value, and writeObject()
 * comes back to it for whatever lists and records hold. Texts, objects and traits are numbered as
 * they are first written, and a repeated one becomes a reference to its number. These numbers have
 * to follow the order in which the reader fills its tables. A problem doesn't stop the writing; it
 * is only noted, so the caller must ask failed() before using the bytes, as toAmf3() does.
 */
#include "base/Amf3.h"
#include "base/Amf3Format.h"
#include "base/ByteArray.h"
#include "base/ByteWriter.h"
#include "base/Record.h"
#include "base/XmlNode.h"

namespace base {

Result<std::string> toAmf3(const Value& value) {
    ByteWriter out;
    Amf3Writer writer(out);
    writer.write(value);
    if (writer.failed()) return Error{1, writer.problem()};
    return std::move(out).bytes();
}

void Amf3Writer::write(const Value& value) {
    switch (value.kind()) {
        case Value::Kind::absent:
            return mOut.writeUint8(amf3::undefinedMarker);
        case Value::Kind::null:
            return mOut.writeUint8(amf3::nullMarker);
        case Value::Kind::boolean:
            return mOut.writeUint8(value.toBoolean() ? amf3::trueMarker : amf3::falseMarker);
        case Value::Kind::integer:
            return writeInteger(value.toInt());
        case Value::Kind::real:
            mOut.writeUint8(amf3::realMarker);
            return mOut.writeDouble(value.toNumber());
        case Value::Kind::text:
            mOut.writeUint8(amf3::textMarker);
            return writeText(*value.text());
        case Value::Kind::time:
            mOut.writeUint8(amf3::timeMarker);
            // The 1 marks a time written in full. Times are never written as references, but the
            // reader gives each a place in its table, so they must be counted.
            writeUint29(1);
            ++mObjectCount;
            return mOut.writeDouble(static_cast<double>(value.time()->milliseconds()));
        case Value::Kind::object:
            return writeObject(value.object());
    }
}

void Amf3Writer::writeInteger(std::int32_t number) {
    // The range of 29 bits with a sign: 268435455 is still written as an integer, 268435456 as a
    // real.
    constexpr std::int32_t limit = 1 << 28;
    if (number >= -limit && number < limit) {
        mOut.writeUint8(amf3::integerMarker);
        // Cuts a negative number to its low 29 bits, so -1 becomes 0x1FFFFFFF; the reader restores
        // the sign.
        writeUint29(static_cast<std::uint32_t>(number) & 0x1FFFFFFF);
    } else {
        mOut.writeUint8(amf3::realMarker);
        mOut.writeDouble(number);
    }
}

void Amf3Writer::writeObject(const std::shared_ptr<Object>& object) {
    const auto list = std::dynamic_pointer_cast<ValueList>(object);
    const auto record = std::dynamic_pointer_cast<Record>(object);
    const auto external = std::dynamic_pointer_cast<Amf3Externalizable>(object);
    const auto xml = std::dynamic_pointer_cast<XmlNode>(object);
    const auto bytes = std::dynamic_pointer_cast<ByteArray>(object);
    if (!list && !record && !external && !xml && !bytes) return fail("an object of this kind cannot be stored");
    if (mDepth >= amf3::maxDepth) return fail("the value is nested too deep");

    mOut.writeUint8(list    ? amf3::arrayMarker
                    : xml   ? amf3::xmlMarker
                    : bytes ? amf3::byteArrayMarker
                            : amf3::objectMarker);
    // The index is the count of objects and not the size of the map, which has no times in it: in
    // a list of a time and a record, the list is 0, the time 1 and the record 2.
    const auto [known, isNew] = mObjects.try_emplace(object, KnownObject{mObjectCount, true});
    // Still open means that the object is being written further up, so it would contain itself;
    // the reader refuses such a reference as well.
    if (!isNew && known->second.open) return fail("a value holds itself");
    if (!isNew) return writeUint29(known->second.index << 1);
    ++mObjectCount;
    ++mDepth;
    if (list) {
        // The lowest bit marks a list written in full, so three items give the header 7.
        writeUint29(static_cast<std::uint32_t>(list->items.size()) << 1 | 1);
        writeText("");  // no named members
        for (const auto& item : list->items) write(item);
    } else if (record) {
        // All records share these traits, with an empty alias and no fixed members. The first one
        // writes them in full, later ones refer to them, and each carries its names itself.
        writeTraits("", amf3::dynamicTraits);
        for (const auto& [name, value] : record->fields()) {
            if (name.empty()) continue;  // would end the record
            writeText(name);
            write(value);
        }
        writeText("");
    } else if (external) {
        writeTraits(external->amf3Alias(), amf3::externalizableTraits);
        external->writeExternal(*this);
    } else {
        writeContent(xml ? xml->toText() : bytes->bytes);
    }
    // Looked up again because the content may have added objects to the map, and a rehash makes
    // the earlier iterator invalid.
    mObjects[object].open = false;
    --mDepth;
}

void Amf3Writer::writeText(std::string_view text) {
    // A header of 1 is a text of length 0. It stays out of the table, as it does in the reader.
    if (text.empty()) return writeUint29(1);
    // The size is taken before the insertion, so the first text gets 0, the next one 1.
    const auto [known, isNew] = mTexts.try_emplace(std::string(text), static_cast<std::uint32_t>(mTexts.size()));
    if (isNew)
        writeContent(text);
    else
        writeUint29(known->second << 1);
}

void Amf3Writer::writeContent(std::string_view bytes) {
    // One of the 29 bits marks content written in full, which leaves 28 for the length.
    if (bytes.size() >= 1u << 28) return fail("a text is too long");
    writeUint29(static_cast<std::uint32_t>(bytes.size()) << 1 | 1);
    mOut.writeBytes(bytes);
}

void Amf3Writer::writeTraits(std::string_view alias, std::uint32_t kind) {
    const auto [known, isNew] = mTraits.try_emplace(std::string(alias), static_cast<std::uint32_t>(mTraits.size()));
    // The low bits 01 say that the object is written in full but its traits are a reference:
    // traits 1 give 5.
    if (!isNew) return writeUint29(known->second << 2 | 1);
    writeUint29(amf3::inlineTraits | kind);
    writeText(alias);
}

// Seven bits a byte, the highest first and marked as going on; a fourth byte has eight.
void Amf3Writer::writeUint29(std::uint32_t number) {
    const auto writePart = [&](int shift) {
        mOut.writeUint8(static_cast<std::uint8_t>(0x80 | (number >> shift & 0x7F)));
    };
    // From 2097152 on four bytes are needed, and the shifts make room for the eight bits of the
    // last: that number gives 0x80 0xC0 0x80 0x00.
    if (number >= 1u << 21) {
        writePart(22);
        writePart(15);
        writePart(8);
        return mOut.writeUint8(static_cast<std::uint8_t>(number));
    }
    // Smaller numbers leave out the leading parts: 300 is written as 0x82 0x2C, that is 2 * 128 +
    // 44.
    if (number >= 1u << 14) writePart(14);
    if (number >= 1u << 7) writePart(7);
    mOut.writeUint8(static_cast<std::uint8_t>(number & 0x7F));
}

void Amf3Writer::fail(std::string_view problem) {
    // Keeps the first problem, since writing goes on and later ones may only follow from it.
    if (mProblem.empty()) mProblem = problem;
}

}  // namespace base

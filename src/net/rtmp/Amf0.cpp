/*
 * Converts between base::Value and AMF0 bytes, one marker byte and then the content for each
 * value. Both directions recurse through their general write or read for nested values and limit
 * the depth. Errors are sticky: the writer sets a flag that its caller has to check at the end,
 * and the reader fails the shared byte reader, which ends its loops. The reader also numbers the
 * objects it meets, so that later references can find them.
 */
#include "net/rtmp/Amf0.h"

#include <cmath>

#include "base/ByteReader.h"
#include "base/ByteWriter.h"
#include "base/Record.h"
#include "base/Utf8.h"
#include "base/XmlNode.h"

namespace net::rtmp {
namespace {

enum Amf0Marker : std::uint8_t {
    realMarker = 0x00,
    booleanMarker = 0x01,
    textMarker = 0x02,
    recordMarker = 0x03,
    nullMarker = 0x05,
    undefinedMarker = 0x06,
    referenceMarker = 0x07,
    namedArrayMarker = 0x08,
    endMarker = 0x09,
    listMarker = 0x0A,
    timeMarker = 0x0B,
    longTextMarker = 0x0C,
    unsupportedMarker = 0x0D,
    xmlMarker = 0x0F,
    classMarker = 0x10,
    amf3Marker = 0x11,
};

// Bounds the recursion, and with it the call stack, for nested input and for objects that contain
// themselves.
constexpr int maxAmf0Depth = 128;
// The largest length that fits the 16-bit field of short texts and of field names.
constexpr std::size_t maxShortText = 0xFFFF;

}  // namespace

void Amf0Writer::write(const base::Value& value) {
    switch (value.kind()) {
        case base::Value::Kind::absent:
            return mOut.writeUint8(undefinedMarker);
        case base::Value::Kind::null:
            return mOut.writeUint8(nullMarker);
        case base::Value::Kind::boolean:
            mOut.writeUint8(booleanMarker);
            return mOut.writeUint8(value.toBoolean());
        // AMF0 has no integer type, so both kinds go out as a double.
        case base::Value::Kind::integer:
        case base::Value::Kind::real:
            mOut.writeUint8(realMarker);
            return mOut.writeDouble(value.toNumber());
        case base::Value::Kind::text:
            return writeText(*value.text());
        case base::Value::Kind::time:
            mOut.writeUint8(timeMarker);
            mOut.writeDouble(static_cast<double>(value.time()->milliseconds()));
            return mOut.writeUint16(0);  // the time zone field, which is unused
        case base::Value::Kind::object:
            return mObjects == ObjectEncoding::amf3 ? writeAsAmf3(value) : writeObject(value.object());
    }
}

void Amf0Writer::writeText(std::string_view text) {
    // A text of 65535 bytes still takes the short form; one of 65536 takes the long form with a
    // 32-bit length.
    if (text.size() > maxShortText) {
        mOut.writeUint8(longTextMarker);
        mOut.writeUint32(static_cast<std::uint32_t>(text.size()));
    } else {
        mOut.writeUint8(textMarker);
        mOut.writeUint16(static_cast<std::uint16_t>(text.size()));
    }
    mOut.writeBytes(text);
}

// Chooses the form by the object's dynamic type; a type outside these three sets the failure flag.
// Items and fields go back through write, so mDepth counts every level of nesting.
void Amf0Writer::writeObject(const std::shared_ptr<base::Object>& object) {
    if (mDepth >= maxAmf0Depth) {
        mFailed = true;
        return;
    }
    ++mDepth;
    if (const auto list = std::dynamic_pointer_cast<base::ValueList>(object)) {
        mOut.writeUint8(listMarker);
        mOut.writeUint32(static_cast<std::uint32_t>(list->items.size()));
        for (const auto& item : list->items) write(item);
    } else if (const auto record = std::dynamic_pointer_cast<base::Record>(object)) {
        mOut.writeUint8(recordMarker);
        for (const auto& [name, value] : record->fields()) {
            // An empty name would look like the begin of the end mark, and a longer one would not
            // fit its length field. The field is left out with its value, and the rest of the
            // record stays readable.
            if (name.empty() || name.size() > maxShortText) continue;  // has no form
            mOut.writeUint16(static_cast<std::uint16_t>(name.size()));
            mOut.writeBytes(name);
            write(value);
        }
        // A name of length zero followed by the end marker closes the record.
        mOut.writeUint16(0);
        mOut.writeUint8(endMarker);
    } else if (const auto xml = std::dynamic_pointer_cast<base::XmlNode>(object)) {
        const auto text = xml->toText();
        mOut.writeUint8(xmlMarker);
        mOut.writeUint32(static_cast<std::uint32_t>(text.size()));
        mOut.writeBytes(text);
    } else {
        mFailed = true;
    }
    --mDepth;
}

void Amf0Writer::writeAsAmf3(const base::Value& value) {
    mOut.writeUint8(amf3Marker);
    base::Amf3Writer writer(mOut);
    writer.write(value);
    // Keeps an earlier failure even if this value was written well.
    mFailed = mFailed || writer.failed();
}

base::Value Amf0Reader::failure() {
    mIn.fail();
    return {};
}

base::Value Amf0Reader::read() {
    // The count of values is limited for the whole reader, not for each call, and is charged
    // before the value is read.
    if (mDepth >= maxAmf0Depth || mIn.atEnd() || mLeft.values == 0) return failure();
    --mLeft.values;
    ++mDepth;
    auto value = readMarked(mIn.readUint8());
    --mDepth;
    // Something may have failed halfway through, so a partial value is thrown away.
    if (mIn.failed()) return {};
    return value;
}

base::Value Amf0Reader::readMarked(std::uint8_t marker) {
    switch (marker) {
        case realMarker:
            return mIn.readDouble();
        case booleanMarker:
            return mIn.readUint8() != 0;
        case textMarker:
            return base::toUtf8(mIn.readBytes(mIn.readUint16()));
        case longTextMarker:
            return base::toUtf8(mIn.readBytes(mIn.readUint32()));
        case nullMarker:
            return nullptr;
        case undefinedMarker:
        case unsupportedMarker:
            return {};
        case classMarker:
            mIn.skip(mIn.readUint16());  // the name of the class: its objects are records to us
            return readRecord();
        case namedArrayMarker:
            mIn.skip(4);  // a count that many writers leave wrong
            return readRecord();
        case recordMarker:
            return readRecord();
        case listMarker:
            return readList();
        case referenceMarker:
            return readReference();
        case timeMarker: {
            const double milliseconds = mIn.readDouble();
            mIn.skip(2);  // the zone
            constexpr double farthest = 8.64e15;
            // Written as a negation so that NaN, for which each comparison is false, gives null
            // too. It also keeps the cast below within the range of int64.
            if (!(std::abs(milliseconds) <= farthest)) return nullptr;
            return base::CivilTime(static_cast<std::int64_t>(milliseconds));
        }
        case xmlMarker:
            return readXml();
        case amf3Marker:
            return base::Amf3Reader(mIn, mLeft).read();
        default:
            return failure();
    }
}

base::Value Amf0Reader::readRecord() {
    // Takes the number before reading the fields, because references count objects in the order in
    // which they begin: a record that holds a list is 0 and the list is 1. The entry is reached by
    // index later, since nested reads may move the vector's storage.
    const auto place = mObjects.size();
    mObjects.emplace_back();
    std::vector<base::Record::Field> fields;
    while (!mIn.failed()) {
        const auto name = mIn.readBytes(mIn.readUint16());
        // An empty name ends the record only if the end marker follows; otherwise it is an
        // ordinary field name.
        if (name.empty() && mIn.peek() == endMarker) {
            mIn.skip(1);
            return mObjects[place] = std::make_shared<base::Record>(std::move(fields));
        }
        fields.emplace_back(base::toUtf8(name), read());
    }
    return {};
}

base::Value Amf0Reader::readList() {
    const auto place = mObjects.size();
    mObjects.emplace_back();
    auto list = std::make_shared<base::ValueList>();
    // No memory is reserved from the count, which may be far larger than the message. The loop
    // stops once the input has failed.
    for (auto count = mIn.readUint32(); count > 0 && !mIn.failed(); --count) list->items.push_back(read());
    if (mIn.failed()) return {};
    return mObjects[place] = std::move(list);
}

base::Value Amf0Reader::readXml() {
    const auto text = mIn.readBytes(mIn.readUint32());
    // Text that does not parse as XML is kept as plain text rather than failing the message.
    if (auto document = base::XmlNode::parse(text)) return *document;
    return base::toUtf8(text);
}

base::Value Amf0Reader::readReference() {
    const auto index = mIn.readUint16();
    // An absent entry belongs to an object that is still being read, so a reference to it would
    // close a cycle. Other references return the object already built, shared rather than read
    // again.
    if (index >= mObjects.size() || mObjects[index].isAbsent()) return failure();
    return mObjects[index];
}

}  // namespace net::rtmp
